using System.Collections;
using Aldervane.Ads;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

/// Manages the game's ads: rewarded videos, the offer wall, and interstitials after submitted gardens. Tells the player if none are available.
public partial class AdsManager : Component
{
    const string File = SaveKeys.Ads.Filename;
    const string Configuration = "AdsConfiguration", IsDebugAdsFlag = "IsDebugAds";

    /// Tutorial challenge after which the ads SDK is initialised.
    const string FirstChallengeWithAds = "NUF3";

    /// Delay in seconds after the daily reset, so that the day is over on the server, too.
    const int SecondsAfterReset = 2;

    /// Time-out in seconds for the offer wall to load.
    const double OfferWallTimeoutSeconds = 5;

    const string LimitReachedMessage = "Not showing Ads because max daily watch limit reached.";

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

    /// The ads SDK outlives a restart of the game, so its callbacks have to be removed. The next manager sets its own.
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
        if (completed is ChallengeData garden && NUFManager.GetChallengeKey(garden.Id) == FirstChallengeWithAds) Start();
    }

    async Task Initialize()
    {
        try
        {
            Note("Start Initialization");
            LoadRewardedAdsConfig();
            if (Api?.IsInitialized() != true && !NUFManager.IsOver && !NUFManager.GetFlag(SaveKeys.NUFFlags.ChallengeCompleted(FirstChallengeWithAds), false))
            {
                Note($"Not Initializing due to {SaveKeys.NUFFlags.ChallengeCompleted(FirstChallengeWithAds)} - {FirstChallengeWithAds}");
                return;
            }
            await Wait.Until(() => !this.Exists() || GlobalData.HasData && GlobalData.UserData is not null);
            if (!this.Exists()) return;
            await CheckPostSubmitAdsActive();
            if (!this.Exists() || Api is not { } api) return;
            if (api.IsInitialized())
            {
                // After a restart of the game, ads that were loaded before are no longer valid.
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
        callbacks.OnOfferWallFinished = OnOfferWallClosed;
        callbacks.OnOfferWallShowFailed = reason =>
        {
            Note($"Offer Wall Show Failed with error: {reason}");
            ShowNoOffersMessage();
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
        // Interstitials are only loaded for players who can see them, which most can't.
        if (PostSubmitAdsActiveCache) Api.LoadInterstitial();
    }

    /// Tells an open store to list the ads that are available at the moment.
    static void RefreshStore() => EventManager.Invoke(GameEvent.OnStoreBadgeCountSet);

    /// Whether the ads SDK starts in debug mode.
    public static bool IsDebugAds => EnvironmentSettings.Environment != EnvironmentSettings.Environments.Prod && AdsConfigurationFlag;

    public static bool AdsConfigurationFlag
    {
        get => LocalStorage.GetFlag(Configuration, IsDebugAdsFlag, true);
        set => LocalStorage.SaveFlag(Configuration, IsDebugAdsFlag, value);
    }

    // ---- rewards ----

    /// Fetches the rewards and today's watch counts: when the game starts, when the store opens, after the daily reset, and after a failed claim.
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
        ResetCountOnNewDay(end);
        reset?.Stop();
        reset = Run(FetchAfterReset(end));
        EventManager.Invoke(GameEvent.OnAdsVideoAdsConfigurationLoaded, StoreVideoData);
        foreach (var (token, placement) in claims.Unsent) _ = Claim(new(placement) { VideoData = GetVideoData(placement) }, token);
    }

    /// Counts videos whose reward hasn't been paid yet as watched.
    void SetWatchCounts(Dictionary<string, int>? counts)
    {
        foreach (var (name, video) in videos) video.WatchCount = (counts?.GetValueOrDefault(name) ?? 0) + VideoClaims.CountOf(name);
    }

    /// Fetches the configuration after the daily reset, or when the device's clock is set back. If the reset is already past by the device's clock, the
    /// server's clock may be behind, so the next request waits a minute.
    IEnumerator FetchAfterReset(long end)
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

    // ---- placements ----

    public VideoData GetVideoData(string placement = ConstAdsPlacements.StoreVideo) =>
        (videos.GetValueOrDefault(placement) ?? (videos[placement] = new(placement))).Set(Configs.Ads.GetPlacement(placement));

    public VideoData StoreVideoData => GetVideoData();
    public VideoData InboxVideoData => GetVideoData(ConstAdsPlacements.InboxRV);
    public VideoData PostChallengeVideoData => GetVideoData(ConstAdsPlacements.ChallengeBonus);

    /// Whether the server has sent the rewards of this placement. A video that is watched earlier might not be paid.
    public bool IsVideoAdsConfigurationLoaded(string placement) => videos.GetValueOrDefault(placement)?.IsPaid == true;

    /// Whether the ads SDK allows this player another video in the store, even if none is loaded at the moment.
    public static bool HasVideos => Api?.IsInitialized() == true && !IsClosed(ConstAdsPlacements.StoreVideo);

    /// Whether the ads SDK blocks this player or this placement, permanently or for a while. False until it is initialised.
    static bool IsClosed(string placement) => Api?.IsInitialized() == true && (Api.AreAdsBlocked || !Api.IsRewardedEligible(At(placement)));

    /// Whether a video is loaded, which takes a moment after each one. Ignores the daily limit.
    public bool IsAdsReady(string placement) =>
        IsVideoAdsConfigurationLoaded(placement) && Api?.IsInitialized() == true && Api.IsRewardedAvailable(At(placement));

    /// Whether a video is loaded and the daily limit isn't reached.
    public bool IsAdsAvailable(string placement) => IsAdsReady(placement) && !GetVideoData(placement).IsUsedUp;

    /// Whether to offer a video at this placement, even if it is still loading.
    public bool IsRVAvailable(string placement)
    {
        var video = GetVideoData(placement);
        if (video.IsUsedUp) Note(LimitReachedMessage);
        return !video.IsUsedUp && IsPaid(placement);
    }

    /// Whether a video at this placement pays now: it is enabled, past its cooldown, unlocked at the player's level, and not blocked by the ads SDK.
    bool IsPaid(string placement) => GetVideoData(placement) is { Enabled: true } video && cooldowns.HasCooldownFinished(placement)
        && GlobalData.Level >= video.MinLevel && !IsClosed(placement);

    public bool IsAdsCooldownFinished(string placement) => cooldowns.HasCooldownFinished(placement);
    public static void StartAdsCooldown(string placement) => AdsCooldownManager.SetLastActionTime(placement);

    static void Tell(string title, string body) => CanvasManager.Instance?.Message(title, body, StringConstants.Ok);

    static void ShowUnavailable(string title, string screen)
    {
        Tell(title, StringConstants.Ads.NotAvailableBody);
        EventManager.Invoke(AnalyticsEvent.TrackUI, AnalyticsUtils.AdsErrorUIData with { ScreenId = screen, ScreenName = screen });
    }

    static void Show(string screen, UIAnalyticsEnums.UIScreenType type, string category = "iap_store") =>
        EventManager.Invoke(AnalyticsEvent.TrackUI,
            new UIAnalyticsData { ScreenId = screen, ScreenName = screen, ScreenType = type, ScreenCategory = category });

    // ---- offer wall ----

    public static bool IsOfferReady(string placement) => Api?.IsInitialized() == true && Api.IsOfferWallAvailable(At(placement));

    /// Whether the server has no offers for the player today. Set by Noticeboard, which fetches them.
    public bool IsOfferWallEmpty { get; set; }

    /// Whether there is no point in waiting for the offer wall: it is empty, or the ads SDK blocks it for this player.
    bool HasNoOffers => IsOfferWallEmpty
        || Api?.IsInitialized() == true && (Api.AreAdsBlocked || !Api.IsOfferWallEligible(At(ConstAdsPlacements.StoreOfferWall)));

    /// Opens the offer wall. Waits while the ads SDK starts, because a link may have launched the game, and while a previous wall is closing. Does nothing if
    /// the player has changed screens meanwhile.
    public async void TryShowOfferWall()
    {
        var screen = CanvasManager.Instance?.TopScreen;
        await Wait.While(() => this.Exists() && starting is { IsCompleted: false });
        Note("Show Offer Wall Ad");
        double end = Loop.Now + OfferWallTimeoutSeconds;
        await Wait.While(() => this.Exists() && Loop.Now < end
            && (IsOfferWallClosing || !IsOfferReady(ConstAdsPlacements.StoreOfferWall) && !HasNoOffers));
        if (!this.Exists() || IsOfferWallShowing || CanvasManager.Instance?.TopScreen != screen) return;
        if (!IsOfferReady(ConstAdsPlacements.StoreOfferWall))
        {
            ShowNoOffersMessage();
            return;
        }
        Api!.ShowOfferWall(At(ConstAdsPlacements.StoreOfferWall));
        Show("launch_offerwall", UIAnalyticsEnums.UIScreenType.Screen);
    }

    static bool IsOfferWallShowing => Api?.IsInitialized() == true && Api.IsOfferWallShowing();
    static bool IsOfferWallClosing => IsOfferWallShowing && CanvasManager.Instance?.HasOpenPopupOfType<NoticeboardPopup>() == false;

    void ShowNoOffersMessage()
    {
        Refuse("Offer Wall is not available yet.");
        ShowUnavailable(StringConstants.Ads.OfferNotAvailableTitle, "offers_not_available");
    }

    /// Whether to tell the player that the reward of a completed offer is on its way. Set by Noticeboard when it closes; false if the player follows one of its
    /// links.
    public bool IsOfferRewardPending { get; set; }

    void OnOfferWallClosed()
    {
        Note("Offer Wall Finished");
        if (!IsOfferReady(ConstAdsPlacements.StoreOfferWall)) RefreshStore();
        if (!IsOfferRewardPending) return;
        IsOfferRewardPending = false;
        ShowOfferWallRewardPopup();
        // The server puts the reward into the inbox when the game asks for its count.
        _ = Engine.Get<MailManager>()?.GetCount();
    }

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

    public int BadgeCount => GetRewardedVideoBadgeCount() + GetOfferWallCount();

    public int GetRewardedVideoBadgeCount() => StoreVideoData.IsFirstWatch && !StoreUtils.IsStoreItemViewed(StoreUtils.Video) ? 1 : 0;
    public static int GetOfferWallCount() => StoreUtils.OfferWallSaleKey is { } sale && !StoreUtils.IsStoreItemViewed(sale) ? 1 : 0;

    public bool ShouldShowBadge() => ShouldShowVideoBadge() || ShouldShowOfferWallBadge();
    public bool ShouldShowVideoBadge() => StoreVideoData.IsFirstWatch && IsAdsAvailable(ConstAdsPlacements.StoreVideo);
    public static bool ShouldShowOfferWallBadge() => Configs.Ads.OfferwallSaleBanner.IsActive(Time.Now) && IsOfferReady(ConstAdsPlacements.StoreOfferWall);
}
