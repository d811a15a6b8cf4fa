using System.Globalization;
using Kinloft.Client.Services;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows the event that the player plays in teams: whether there is one, how long it runs, and how far everybody is.
/// Whoever leaves the game open for weeks meets each new one, and is told of each end.
public partial class CoopManager : Component, ILoadable, ICoopEvent
{
    const string LastPlayed = SaveKeys.CoopFlags.LastEventPlayedId, LastWelcome = SaveKeys.CoopFlags.WelcomePopupSeenId,
        TeamCount = SaveKeys.CoopFlags.LastTeamCount, Current = SaveKeys.CoopFlags.CurrentCoop, Completion = SaveKeys.CoopFlags.CurrentCoopCompletion,
        LastPrize = SaveKeys.CoopFlags.LastPrizeSeenId, OldTitle = SaveKeys.CoopFlags.HasOldTitle;

    /// Seconds between looks for the next event, and between questions that nobody has asked for.
    const int BetweenLooks = 5, BetweenQuestions = 60;

    readonly CoopData coopData = new();

    int alertedId, endedId;
    long nextLook, lastFetch;
    bool hasLoaded;

    public Task? Loadable { get; private set; }

    /// Friends have theirs in the same file.
    ReadWriteServerData Flags => field ??= Engine.Get<FriendsManager>()?.Flags ?? new(SaveKeys.CoopFlags.FileName);

    public override void OnCreate()
    {
        Engine.Get<DesignManager>()?.CoopEvent = this;
        if (!IsFeatureEnabled) return;
        Loadable = Load();
        this.Listen(UIEvent.OnProfileImageChanged, ShowMyself);
        this.Listen(UIEvent.OnUsernameChanged, ShowMyself);
        this.Listen(UIEvent.OnScreenTransitionComplete, CheckScreen);
        this.Listen(EngineEvent.OnGameLoaded, () => hasLoaded = true);
        this.Listen(GameEvent.OnPlayerLevelUp, LookAgain);
        this.Listen(GameEvent.OnCoopNewInvitationReceived, CheckNewInvitations);
        this.Listen(GameEvent.OnInventoryChanged, SetMaxTokens);
        this.Listen(GameEvent.OnCoopStateUpdated, SetMaxTokens);
        this.Listen<PushesBeginEvent>(joined => LookAgain());
        this.Listen<CoopProgressEvent>(Handle);
        this.Listen<CoopInviteRequestEvent>(Handle);
        this.Listen<CoopInviteAcceptEvent>(Handle);
        Loop.PauseChanged += OnPause;
        if (BuildSettings.IsDebugBuild) new CoopTools(this, coopData).Add();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    async Task Load()
    {
        bool isNewcomer = GlobalData.Level <= 1;
        // They have other things to do, except those whose greeting speaks of the event.
        if (isNewcomer && Engine.Get<LinkManager>() is not { InviteLinkData.IsForCoop: true }) return;
        await FetchProgress();
        // It shows a picture of it, too.
        if (isNewcomer && coopData.CMSData is { } row) Engine.Get<AssetManager>()?.GetImageAsset(AssetManager.GetPath(row.BannerImage));
        await CheckWaitingInvites();
        SetMaxTokens();
    }

    async void LookAgain()
    {
        if (GlobalData.Level < MinLevel) return;
        await FetchProgress();
        if (this.Exists()) await CheckWaitingInvites();
    }

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = FetchProgress();
    }

    // ---- what there is ----

    public static bool IsFeatureEnabled => Configs.Coop.FeatureEnabled;
    public static int MinLevel => Configs.Coop.MinLevel;

    public CoopData? Data => IsFeatureEnabled && coopData.IsValid ? coopData : null;

    /// Also before the player has had a look at it, and for a while after the end.
    public bool IsVisible => Data is not null && GlobalData.Level >= MinLevel;

    public bool IsCurrentEventEnded => Data?.IsEnded ?? true;
    public bool IsEventLive => IsVisible && !IsCurrentEventEnded;

    /// What was reached can still be taken.
    public bool IsInEndedGracePeriod =>
        IsVisible && IsCurrentEventEnded && Time.ToTimeSpan(Time.Now - coopData.EndTime).Days <= Configs.Coop.EventEndedGracePeriodDays;

    public bool IsUsable => IsEventLive || IsInEndedGracePeriod;

    /// It runs, and the player hasn't been welcomed.
    public bool IsEventStarted => Data?.CMSData is { } row && row.Start < Time.Now && Flags.GetFlag(LastWelcome, 0) != row.Id;

    public bool HasNewTeam => Data is { } coop && LastTeamCount < coop.TeamCount;
    public int LastTeamCount { get => Flags.GetFlag(TeamCount, coopData.TeamCount); set => Flags.SaveFlag(TeamCount, value); }
    public int LastPlayedEventId => Flags.GetFlag(LastPlayed, 0);

    bool ICoopEvent.IsLive => IsEventLive;
    int ICoopEvent.CurrencyId => coopData.CMSData?.CurrencyId ?? 0;

    /// The content of the event whose end the player was told of last, with what the server knows now.
    public CoopData CreateLastEventCoopData()
    {
        var last = new CoopData();
        last.Set(GetCoopDataWithId(LastPlayedEventId));
        last.Set(coopData.ProgressDto);
        return last;
    }

    public static CoopCMSData? GetCoopDataWithId(int id) => GlobalData.GameData?.CoopDatas[id];

    public bool IsItemCurrentCoopReward(ItemData? item) =>
        item is not null && Data?.AllRewards.Exists(reward => reward.IsItem() && reward.id == item.Id) == true;

    /// Each event comes back after some weeks. Whoever has won its title then doesn't win it again.
    public bool HasOldTitle => Flags.GetFlag(OldTitle, false);

    // ---- tokens ----

    int maxTokens;
    readonly Queue<int> pendingTokens = [];

    public static int CurrentCoopTokens => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.CoopToken1) ?? 0;

    /// Sent, and not yet answered.
    public int CurrentPendingTokens => pendingTokens.Sum();
    public int CurrentAvailableTokens => maxTokens - CurrentPendingTokens;
    public bool HasTokensAvailable => CurrentAvailableTokens > 0;

    void SetMaxTokens() => maxTokens = CurrentCoopTokens;

    // ---- what the server says ----

    public void SetCoopData(CoopProgressDto? progress)
    {
        if (progress is null) return;
        _ = int.TryParse(progress.Id, CultureInfo.InvariantCulture, out int id);
        // Nobody can accept any more what was said at the last one.
        if (coopData.Id != 0 && coopData.Id != id)
        {
            pushInvites.Clear();
            known.Clear();
        }
        coopData.Set(progress);
        coopData.Set(GetCoopDataWithId(id));
        NoteChanges();
    }

    /// Partners and success are remembered, so that each is told once.
    void NoteChanges()
    {
        if (Flags.GetFlag(Current, 0) != coopData.Id)
        {
            Flags.SaveFlag(Current, coopData.Id);
            Flags.SaveFlag(Completion, false);
            Flags.SaveFlag(LastPrize, 0);
            for (int slot = 0; slot < coopData.MaxCount; slot++) Flags.SaveFlag(SaveKeys.CoopFlags.CurrentCoopPartner(slot), 0);
            EventManager.Invoke(GameEvent.OnNewCoopEvent, coopData);
        }
        for (int slot = 0; slot < coopData.MaxCount; slot++)
        {
            int partner = coopData[slot]?.MyPartnerProfile?.UserId ?? 0;
            if (Flags.GetFlag(SaveKeys.CoopFlags.CurrentCoopPartner(slot), 0) == partner) continue;
            Flags.SaveFlag(SaveKeys.CoopFlags.CurrentCoopPartner(slot), partner);
            EventManager.Invoke(AnalyticsEvent.OnCoopTeamStarted, (coopData, slot));
        }
        if (Flags.GetFlag(Completion, false) != coopData.IsCompleted) Flags.SaveFlag(Completion, coopData.IsCompleted);
        // What the prize itself has brought is new.
        if (coopData.IsGrandPrizeClaimed || GlobalData.UserData?.Inventory is not { } owned) return;
        bool hasTitle = coopData.CMSData?.GrandPrize.Exists(prize => prize.IsTitle() && owned.GetCount(prize) > 0) == true;
        if (HasOldTitle != hasTitle) Flags.SaveFlag(OldTitle, hasTitle);
    }

    void TellChange() => EventManager.Invoke(GameEvent.OnCoopStateUpdated, Data);

    void ShowMyself()
    {
        if (!IsVisible || GlobalData.UserData?.Profile is not { } me) return;
        foreach (var team in coopData.ActiveTeams) team.MyUser?.UpdateProfileData(me);
    }

    void UpdateUserItemDatabase()
    {
        if (Data is { } coop) GlobalData.UserData?.Inventory?.UpdateItemDatabaseActiveCoop((coop.Id, coop.AllRewards));
    }

    /// The popups show them at once: first what is to be seen now, and one after the other what will be.
    void PreloadImages()
    {
        if (!IsEventLive || coopData is not { CMSData: { } row, CurrencyData: { } currency }) return;
        IEnumerable<int> current = coopData.ActiveTeams.Select(static team => team.CurrentImageId);
        foreach (string? image in row.Images.Concat(current).Where(static id => id != 0).Select(AssetManager.GetPath).Concat(currency.GetImagePaths()))
            if (!string.IsNullOrEmpty(image)) ImageLoader.Request(default, image, "");
        IEnumerable<int> later = [.. row.GoalImages.SelectMany(static levels => levels), Images.CoopGrandPrizeLogoId, Images.CoopLevelUpLogoId];
        Engine.Get<AssetManager>()?.AddToBackgroundQueue(later.Distinct());
    }

    // ---- time passes ----

    public override void OnUpdate()
    {
        if (!Engine.IsRunning || !IsFeatureEnabled) return;
        if (Time.Now >= nextLook) LookForNextEvent();
        // Nothing lies over the loading screen.
        if (!IsVisible || !hasLoaded) return;
        CheckExpiry();
        if (!IsCurrentEventEnded || endedId == coopData.Id) return;
        endedId = coopData.Id;
        EndEvent();
    }

    void LookForNextEvent()
    {
        nextLook = Time.Now + BetweenLooks;
        if (GlobalData.Level >= MinLevel && LineItemUtils.CurrentCoop is { } running && running.Id != coopData.Id && Time.Now >= lastFetch + BetweenQuestions)
            _ = FetchProgress();
    }

    void CheckExpiry()
    {
        long left = coopData.EndTime - Time.Now;
        if (left < 1 || left > Configs.Coop.ExpiryTimeAlertMin * 60 || alertedId == coopData.Id || coopData.IsGrandPrizeClaimed) return;
        alertedId = coopData.Id;
        OpenExpiryAlertPopup();
    }

    /// Its end is told once more.
    internal void ForgetEnd() => endedId = 0;

    void CheckScreen()
    {
        if (!IsVisible && !IsOnFeed) return;
        if (IsEventStarted) ShowWelcomePopup();
        CheckPushInvites();
        CheckGrandPrize();
    }

    static bool IsOnFeed => CanvasManager.Instance?.IsTopScreen(Screens.LandingScreen) == true;

    // ---- when something goes wrong ----

    internal static void HandleError(Kinloft.Common.Error? error)
    {
        Log.LogError($"{error}\n{GlobalData.CoopData}");
        if (error is null || ErrorUtils.Bans.Contains(error.ErrorCode)) return;
        string message = error.Code == VerrowErrors.Coop.NoActiveEvent.Code ? "Not active Coop Event available" : $"{error}";
        CanvasManager.Instance?.DebugMessage($"{error.Code}", message);
    }
}
