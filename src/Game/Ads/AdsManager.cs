using System.Collections;
using Aldervane.Ads;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// Stands between the game and its ads: whether there is a video somewhere just now, what it brings, and what to tell whoever asks in vain.
public partial class AdsManager : Component
{
    const string File = SaveKeys.Ads.Filename;
    const string Configuration = "AdsConfiguration", IsDebugAdsFlag = "IsDebugAds";

    /// The tutorial's garden after which there may be ads.
    const string FirstWithAds = "NUF3";

    /// The player's day is over by then, also for the server.
    const int SecondsAfterReset = 2;

    /// Nobody waits longer for the offers of others, once there are ads.
    const double MostSecondsForOffers = 5;

    const string UsedUp = "Not showing Ads because max daily watch limit reached.";

    readonly Dictionary<string, VideoData> videos = [];
    AdsCooldownManager cooldowns = null!;
    VideoClaims claims = null!;
    Task? loading, starting;
    Routine? reset;

    static IAdsApi? Api => AdsPackage.AdsApi;
    static void Note(string step) => Log.LogChannel(step, Log.Channel.Ads);
    static void Refuse(string reason) => Log.LogError(reason, Log.Channel.Ads);
    static Placement At(string placement) => new(placement, null);

    public override void OnCreate()
    {
        (cooldowns, claims) = (new(this), new(this));
        this.Listen(EngineEvent.OnGameLoaded, Start);
        this.Listen(DesignEvent.OnChallengeCompleted, OnChallengeCompleted);
        this.Listen(UIEvent.OnStoreOpened, LoadRewardedAdsConfig);
        this.Listen(GameEvent.OnIAPSuccess, OnPaid);
        this.Listen(GameEvent.OnShowOfferWall, TryShowOfferWall);
        this.Listen(GameEvent.OnDesignSubmitted, UpdateChallengeCount);
        AddDebug();
    }

    /// What the next game's manager sets is its own.
    public override void OnDestroy() => AdsPackage.AdsExperimentalApi?.ClearListeners();

    // ---- the start ----

    void Start()
    {
        if (starting is { IsCompleted: false }) return;
        starting = Initialize();
    }

    void OnChallengeCompleted(object? completed)
    {
        if (Api?.IsInitialized() != false || NUFManager.IsOver) return;
        if (completed is ChallengeData garden && NUFManager.GetChallengeKey(garden.Id) == FirstWithAds) Start();
    }

    async Task Initialize()
    {
        try
        {
            Note("Start Initialization");
            LoadRewardedAdsConfig();
            if (Api?.IsInitialized() != true && !NUFManager.IsOver && !NUFManager.GetFlag(SaveKeys.NUFFlags.ChallengeCompleted(FirstWithAds), false))
            {
                Note($"Not Initializing due to {SaveKeys.NUFFlags.ChallengeCompleted(FirstWithAds)} - {FirstWithAds}");
                return;
            }
            await Wait.Until(() => !this.Exists() || GlobalData.HasData && GlobalData.UserData is not null);
            if (!this.Exists()) return;
            await CheckPostSubmitAdsActive();
            if (!this.Exists() || Api is not { } api) return;
            if (api.IsInitialized())
            {
                // The game has begun anew, and what was ready was for the one before.
                OnInitialized();
                api.LoadRewarded();
                api.LoadOfferWall();
            }
            else
            {
                api.Callbacks.OnInitializationFinished = OnInitialized;
                api.Init(IsDebugAds);
            }
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    void OnInitialized()
    {
        Note("Initialization Finished");
        var callbacks = Api!.Callbacks;
        callbacks.OnRewardedWillShow = static (network, name) => Note($"Rewarded Will Show ({network}, {name})");
        callbacks.OnRewardedShown = static () => Note("Rewarded Shown");
        callbacks.OnRewardedShowFailed = static reason =>
        {
            Note($"Rewarded Show Failed with error: {reason}");
            Api?.LoadRewarded();
        };
        RefreshStore();
        callbacks.OnRewardedAvailable = static () => EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);
        callbacks.OnOfferWallAvailable = RefreshStore;
        callbacks.OnOfferWallShown = static () => Note("Offer Wall Shown");
        callbacks.OnOfferWallFinished = OnOfferWallLeft;
        callbacks.OnOfferWallShowFailed = reason =>
        {
            Note($"Offer Wall Show Failed with error: {reason}");
            TellNoOffers();
        };
        callbacks.OnInterstitialWillShow = static (network, name) => Note($"Interstitial Will Show ({network}, {name})");
        callbacks.OnInterstitialShown = static () => Note("Interstitial Shown");
        callbacks.OnInterstitialFinished = static () =>
        {
            Note("Interstitial Finished");
            Show("start_interstitial", UIAnalyticsEnums.UIScreenType.Screen, "challenge");
        };
        callbacks.OnInterstitialShowFailed = static reason =>
        {
            Refuse($"Interstitial Failed: {reason}");
            Api?.LoadInterstitial();
        };
        // Most players never see one, so it isn't loaded before.
        if (PostSubmitAdsActiveCache) Api.LoadInterstitial();
    }

    /// Whoever is in the store already finds what is new on its shelf, and nothing that has gone.
    static void RefreshStore() => EventManager.Invoke(GameEvent.OnStoreBadgeCountSet);

    /// Ads that are only for trying them out.
    public static bool IsDebugAds => EnvironmentSettings.Environment != EnvironmentSettings.Environments.Prod && AdsConfigurationFlag;

    public static bool AdsConfigurationFlag
    {
        get => LocalStorage.GetFlag(Configuration, IsDebugAdsFlag, true);
        set => LocalStorage.SaveFlag(Configuration, IsDebugAdsFlag, value);
    }

    // ---- what the server pays ----

    /// Asked whenever the player may have a look at it, and once a day is over.
    public void LoadRewardedAdsConfig()
    {
        if (loading is not { IsCompleted: false }) loading = this.Ask(AdsServices.GetRewardedAdsConfig, answer => Take(answer.Data));
    }

    void Take(VerrowRewardedAdsResponse? answer)
    {
        if (answer is null)
        {
            Output.Error("Can't get video rewards configuration.");
            return;
        }
        foreach (var place in answer.Placements ?? [])
        {
            if (place.PlacementName is not { } name) continue;
            var video = videos.GetValueOrDefault(name) ?? (videos[name] = new(name));
            video.FirstWatch = answer.WatchedFirstDaily && place.FirstDailyRewards is not null;
            video.Set(place).Set(Configs.Ads.GetPlacement(name));
        }
        SetWatchCounts(answer.WatchCountsByPlacement);
        var zone = Time.GetPacificTimeZone();
        long end = Time.ToLong(Time.ConvertPSTtoUTC(answer.WatchCountReset, zone));
        Note($"pstZone: {zone}, seconds: {end - Time.Now}");
        BeginDay(end);
        reset?.Stop();
        reset = Run(LoadAfter(end));
        EventManager.Invoke(GameEvent.OnAdsVideoAdsConfigurationLoaded, StoreVideoData);
        foreach (var (token, placement) in claims.Forgotten) _ = Claim(new(placement) { VideoData = GetVideoData(placement) }, token);
    }

    /// What is still owed was watched, too.
    void SetWatchCounts(Dictionary<string, int>? counts)
    {
        foreach (var (name, video) in videos) video.WatchCount = (counts?.GetValueOrDefault(name) ?? 0) + VideoClaims.CountOf(name);
    }

    /// The day also ends when the clock, which was ahead, goes back to another.
    /// One that is over by this clock may not be by the server's, which is asked again after a while.
    IEnumerator LoadAfter(long end)
    {
        long begun = Time.Now, due = end + SecondsAfterReset;
        if (due <= begun)
        {
            Refuse($"a problem occurred with the reset time {end} {due - begun}");
            due = begun + Time.Minute;
        }
        yield return Wait.Until(() => Time.Now >= due || Time.Now < begun - Time.Minute);
        LoadRewardedAdsConfig();
    }

    // ---- each place ----

    public VideoData GetVideoData(string placement = ConstAdsPlacements.StoreVideo) =>
        (videos.GetValueOrDefault(placement) ?? (videos[placement] = new(placement))).Set(Configs.Ads.GetPlacement(placement));

    public VideoData StoreVideoData => GetVideoData();
    public VideoData InboxVideoData => GetVideoData(ConstAdsPlacements.InboxRV);
    public VideoData PostChallengeVideoData => GetVideoData(ConstAdsPlacements.ChallengeBonus);

    /// What is watched before could go unpaid.
    public bool IsVideoAdsConfigurationLoaded(string placement) => videos.GetValueOrDefault(placement)?.IsPaid == true;

    /// Some day: whether or not there is one just now.
    public static bool HasVideos => Api?.IsInitialized() == true && !IsClosed(ConstAdsPlacements.StoreVideo);

    /// To this player, or for a while. Not known before the publisher's part has begun.
    static bool IsClosed(string placement) => Api?.IsInitialized() == true && (Api.IsPlayerSpared || !Api.IsRewardedEligible(At(placement)));

    /// There is one. That takes a moment to find out.
    public bool IsAdsReady(string placement) =>
        IsVideoAdsConfigurationLoaded(placement) && Api?.IsInitialized() == true && Api.IsRewardedAvailable(At(placement));

    /// And the player may still watch it today.
    public bool IsAdsAvailable(string placement) => IsAdsReady(placement) && !GetVideoData(placement).IsUsedUp;

    /// Whether to offer one here, as soon as there is one.
    public bool IsRVAvailable(string placement)
    {
        var video = GetVideoData(placement);
        if (video.IsUsedUp) Note(UsedUp);
        return !video.IsUsedUp && IsPaid(placement);
    }

    /// Whether the server pays one here just now.
    bool IsPaid(string placement) => GetVideoData(placement) is { Enabled: true } video && cooldowns.HasCooldownFinished(placement)
        && GlobalData.Level >= video.MinLevel && !IsClosed(placement);

    public bool IsAdsCooldownFinished(string placement) => cooldowns.HasCooldownFinished(placement);
    public static void StartAdsCooldown(string placement) => AdsCooldownManager.SetLastActionTime(placement);

    static void Tell(string title, string body) => CanvasManager.Instance?.Message(title, body, StringConstants.Ok);

    static void TellMissing(string title, string screen)
    {
        Tell(title, StringConstants.Ads.NotAvailableBody);
        EventManager.Invoke(AnalyticsEvent.TrackUI, AnalyticsUtils.AdsErrorUIData with { ScreenId = screen, ScreenName = screen });
    }

    static void Show(string screen, UIAnalyticsEnums.UIScreenType type, string category = "iap_store") =>
        EventManager.Invoke(AnalyticsEvent.TrackUI,
            new UIAnalyticsData { ScreenId = screen, ScreenName = screen, ScreenType = type, ScreenCategory = category });

    // ---- offers of others ----

    public static bool IsOfferReady(string placement) => Api?.IsInitialized() == true && Api.IsOfferWallAvailable(At(placement));

    /// Only the network knows.
    public bool IsOfferWallEmpty { get; set; }

    /// That is known, or none are for this player.
    bool HasNoOffers => IsOfferWallEmpty
        || Api?.IsInitialized() == true && (Api.IsPlayerSpared || !Api.IsOfferWallEligible(At(ConstAdsPlacements.StoreOfferWall)));

    /// The link that leads here may have started the game, and whoever has just left the wall may want it back.
    /// Who has gone to another screen meanwhile has something else to do.
    public async void TryShowOfferWall()
    {
        var screen = CanvasManager.Instance?.TopScreen;
        await Wait.While(() => this.Exists() && starting is { IsCompleted: false });
        Note("Show Offer Wall Ad");
        double end = Loop.Now + MostSecondsForOffers;
        await Wait.While(() => this.Exists() && Loop.Now < end
            && (IsOfferWallLeaving || !IsOfferReady(ConstAdsPlacements.StoreOfferWall) && !HasNoOffers));
        if (!this.Exists() || IsOfferWallShowing || CanvasManager.Instance?.TopScreen != screen) return;
        if (!IsOfferReady(ConstAdsPlacements.StoreOfferWall))
        {
            TellNoOffers();
            return;
        }
        Api!.ShowOfferWall(At(ConstAdsPlacements.StoreOfferWall));
        Show("launch_offerwall", UIAnalyticsEnums.UIScreenType.Screen);
    }

    static bool IsOfferWallShowing => Api?.IsInitialized() == true && Api.IsOfferWallShowing();
    static bool IsOfferWallLeaving => IsOfferWallShowing && CanvasManager.Instance?.HasOpenPopupOfType<NoticeboardPopup>() == false;

    void TellNoOffers()
    {
        Refuse("Offer Wall is not available yet.");
        TellMissing(StringConstants.Ads.OfferNotAvailableTitle, "offers_not_available");
    }

    /// Whether the wall has just shown the player something that he did, and that is still to be paid. Only its network knows.
    public bool IsOfferOwed { get; set; }

    void OnOfferWallLeft()
    {
        Note("Offer Wall Finished");
        if (!IsOfferReady(ConstAdsPlacements.StoreOfferWall)) RefreshStore();
        if (!IsOfferOwed) return;
        IsOfferOwed = false;
        ShowOfferWallRewardPopup();
        // It comes as soon as somebody looks.
        _ = Engine.Get<MailManager>()?.GetCount();
    }

    /// What they bring comes from the server some time.
    static void ShowOfferWallRewardPopup()
    {
        Show("diamonds_on_the_way", UIAnalyticsEnums.UIScreenType.Popup);
        CanvasManager.Instance?.Message(new MessageData
        {
            Title = StringConstants.Ads.OfferWallEarnedTitle,
            Body = StringConstants.Ads.OfferWallEarnedBody,
            ButtonDatas = [new() { Label = StringConstants.Ok, Color = Colors.TextDefaultDarkBlue }],
        });
    }

    // ---- what the store's badges count ----

    /// So much is new there.
    public int BadgeCount => GetRewardedVideoBadgeCount() + GetOfferWallCount();

    public int GetRewardedVideoBadgeCount() => StoreVideoData.IsFirstWatch && !StoreUtils.IsStoreItemViewed(StoreUtils.Video) ? 1 : 0;
    public static int GetOfferWallCount() => StoreUtils.OfferWallSaleKey is { } sale && !StoreUtils.IsStoreItemViewed(sale) ? 1 : 0;

    public bool ShouldShowBadge() => ShouldShowVideoBadge() || ShouldShowOfferWallBadge();
    public bool ShouldShowVideoBadge() => StoreVideoData.IsFirstWatch && IsAdsAvailable(ConstAdsPlacements.StoreVideo);
    public static bool ShouldShowOfferWallBadge() => Configs.Ads.OfferwallSaleBanner.IsActive(Time.Now) && IsOfferReady(ConstAdsPlacements.StoreOfferWall);
}
