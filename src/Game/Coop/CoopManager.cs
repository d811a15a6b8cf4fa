using System.Globalization;
using Kinloft.Client.Services;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Manages the co-op event, in which teams of two collect tokens: its schedule, progress, invitations and prizes. It keeps checking for the next event, because
/// the game may stay open for weeks.
public partial class CoopManager : Component, ILoadable, ICoopEvent
{
    const string LastPlayed = SaveKeys.CoopFlags.LastEventPlayedId, LastWelcome = SaveKeys.CoopFlags.WelcomePopupSeenId,
        TeamCount = SaveKeys.CoopFlags.LastTeamCount, Current = SaveKeys.CoopFlags.CurrentCoop, Completion = SaveKeys.CoopFlags.CurrentCoopCompletion,
        LastPrize = SaveKeys.CoopFlags.LastPrizeSeenId, OldTitle = SaveKeys.CoopFlags.HasOldTitle;

    /// Seconds between two checks for a new event, and the minimum between the status requests that they send.
    const int EventCheckInterval = 5, MinRequestInterval = 60;

    readonly CoopData coopData = new();

    int alertedEventId, endedEventId;
    long nextEventCheck, lastFetch;
    bool hasLoaded;

    public Task? Loadable { get; private set; }

    /// Flags of the event. They share a file with the friends' flags, and therefore the instance.
    ReadWriteServerData Flags => field ??= Engine.Get<FriendsManager>()?.Flags ?? new(SaveKeys.CoopFlags.FileName);

    public override void OnCreate()
    {
        Engine.Get<DesignManager>()?.CoopEvent = this;
        if (!IsFeatureEnabled) return;
        Loadable = Load();
        this.Listen(UIEvent.OnProfileImageChanged, UpdateMyProfile);
        this.Listen(UIEvent.OnUsernameChanged, UpdateMyProfile);
        this.Listen(UIEvent.OnScreenTransitionComplete, ShowPendingPopups);
        this.Listen(EngineEvent.OnGameLoaded, () => hasLoaded = true);
        this.Listen(GameEvent.OnPlayerLevelUp, RefreshEvent);
        this.Listen(GameEvent.OnCoopNewInvitationReceived, CheckNewInvitations);
        this.Listen(GameEvent.OnInventoryChanged, SetMaxTokens);
        this.Listen(GameEvent.OnCoopStateUpdated, SetMaxTokens);
        this.Listen<UserChannelJoinedEvent>(joined => RefreshEvent());
        this.Listen<CoopProgressEvent>(Handle);
        this.Listen<CoopInviteRequestEvent>(Handle);
        this.Listen<CoopInviteAcceptEvent>(Handle);
        Loop.PauseChanged += OnPause;
        if (BuildSettings.IsDebugBuild) new CoopDebugTools(this, coopData).Add();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    async Task Load()
    {
        bool isNewcomer = GlobalData.Level <= 1;
        // Newcomers skip the event, unless they came by an invitation to it: their welcome popup mentions the event.
        if (isNewcomer && Engine.Get<LinkManager>() is not { InviteLinkData.IsForCoop: true }) return;
        await FetchProgress();
        // Preloads the event's banner, which that welcome popup shows.
        if (isNewcomer && coopData.CMSData is { } row) Engine.Get<AssetManager>()?.GetImageAsset(AssetManager.GetPath(row.BannerImage));
        await CheckWaitingInvites();
        SetMaxTokens();
    }

    async void RefreshEvent()
    {
        if (GlobalData.Level < MinLevel) return;
        await FetchProgress();
        if (this.Exists()) await CheckWaitingInvites();
    }

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = FetchProgress();
    }

    // ---- current event ----

    public static bool IsFeatureEnabled => Configs.Coop.FeatureEnabled;
    public static int MinLevel => Configs.Coop.MinLevel;

    public CoopData? Data => IsFeatureEnabled && coopData.IsValid ? coopData : null;

    /// Whether the player has the level for the event, be it running or over.
    public bool IsVisible => Data is not null && GlobalData.Level >= MinLevel;

    public bool IsCurrentEventEnded => Data?.IsEnded ?? true;
    public bool IsEventLive => IsVisible && !IsCurrentEventEnded;

    /// Whether the event has ended and its rewards can still be claimed.
    public bool IsInEndedGracePeriod =>
        IsVisible && IsCurrentEventEnded && Time.ToTimeSpan(Time.Now - coopData.EndTime).Days <= Configs.Coop.EventEndedGracePeriodDays;

    public bool IsUsable => IsEventLive || IsInEndedGracePeriod;

    /// Whether the event has begun and its welcome popup has not been shown yet.
    public bool IsEventStarted => Data?.CMSData is { } row && row.Start < Time.Now && Flags.GetFlag(LastWelcome, 0) != row.Id;

    public bool HasNewTeam => Data is { } coop && LastTeamCount < coop.TeamCount;
    public int LastTeamCount { get => Flags.GetFlag(TeamCount, coopData.TeamCount); set => Flags.SaveFlag(TeamCount, value); }
    public int LastPlayedEventId => Flags.GetFlag(LastPlayed, 0);

    bool ICoopEvent.IsLive => IsEventLive;
    int ICoopEvent.CurrencyId => coopData.CMSData?.CurrencyId ?? 0;

    /// Data of the event whose end the player was told of last, with the latest progress from the server.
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

    /// Whether the player already owned the event's title before this run. Events recur after some weeks, and their title can be won only once.
    public bool HasOldTitle => Flags.GetFlag(OldTitle, false);

    // ---- tokens ----

    int maxTokens;
    readonly Queue<int> pendingTokens = [];

    public static int CurrentCoopTokens => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.CoopToken1) ?? 0;

    /// Tokens in requests that are still pending.
    public int CurrentPendingTokens => pendingTokens.Sum();
    public int CurrentAvailableTokens => maxTokens - CurrentPendingTokens;
    public bool HasTokensAvailable => CurrentAvailableTokens > 0;

    void SetMaxTokens() => maxTokens = CurrentCoopTokens;

    // ---- updates from the server ----

    public void SetCoopData(CoopProgressDto? progress)
    {
        if (progress is null) return;
        _ = int.TryParse(progress.Id, CultureInfo.InvariantCulture, out int id);
        // Invitations to the previous event have expired.
        if (coopData.Id != 0 && coopData.Id != id)
        {
            pushInvites.Clear();
            queuedInviters.Clear();
        }
        coopData.Set(progress);
        coopData.Set(GetCoopDataWithId(id));
        SaveProgressFlags();
    }

    /// Saves the event's id, partners and completion, so that each change is reported only once, even across restarts.
    void SaveProgressFlags()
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
        // Once the grand prize is claimed, a title in the inventory may come from it.
        if (coopData.IsGrandPrizeClaimed || GlobalData.UserData?.Inventory is not { } owned) return;
        bool hasTitle = coopData.CMSData?.GrandPrize.Exists(prize => prize.IsTitle() && owned.GetCount(prize) > 0) == true;
        if (HasOldTitle != hasTitle) Flags.SaveFlag(OldTitle, hasTitle);
    }

    void RaiseStateUpdated() => EventManager.Invoke(GameEvent.OnCoopStateUpdated, Data);

    void UpdateMyProfile()
    {
        if (!IsVisible || GlobalData.UserData?.Profile is not { } me) return;
        foreach (var team in coopData.ActiveTeams) team.MyUser?.UpdateProfileData(me);
    }

    void UpdateUserItemDatabase()
    {
        if (Data is { } coop) GlobalData.UserData?.Inventory?.UpdateItemDatabaseActiveCoop((coop.Id, coop.AllRewards));
    }

    /// Preloads images, so that popups open complete: the current ones at once, those of later levels through the background queue.
    void PreloadImages()
    {
        if (!IsEventLive || coopData is not { CMSData: { } row, CurrencyData: { } currency }) return;
        IEnumerable<int> current = coopData.ActiveTeams.Select(static team => team.CurrentImageId);
        foreach (string? image in row.Images.Concat(current).Where(static id => id != 0).Select(AssetManager.GetPath).Concat(currency.GetImagePaths()))
            if (!string.IsNullOrEmpty(image)) ImageLoader.Request(default, image, "");
        IEnumerable<int> later = [.. row.GoalImages.SelectMany(static levels => levels), Images.CoopGrandPrizeLogoId, Images.CoopLevelUpLogoId];
        Engine.Get<AssetManager>()?.AddToBackgroundQueue(later.Distinct());
    }

    // ---- timers ----

    public override void OnUpdate()
    {
        if (!Engine.IsRunning || !IsFeatureEnabled) return;
        if (Time.Now >= nextEventCheck) LookForNextEvent();
        // Popups must not open above the loading screen.
        if (!IsVisible || !hasLoaded) return;
        CheckExpiry();
        if (!IsCurrentEventEnded || endedEventId == coopData.Id) return;
        endedEventId = coopData.Id;
        EndEvent();
    }

    void LookForNextEvent()
    {
        nextEventCheck = Time.Now + EventCheckInterval;
        if (GlobalData.Level >= MinLevel && LineItemUtils.CurrentCoop is { } running && running.Id != coopData.Id && Time.Now >= lastFetch + MinRequestInterval)
            _ = FetchProgress();
    }

    void CheckExpiry()
    {
        long left = coopData.EndTime - Time.Now;
        if (left < 1 || left > Configs.Coop.ExpiryTimeAlertMin * 60 || alertedEventId == coopData.Id || coopData.IsGrandPrizeClaimed) return;
        alertedEventId = coopData.Id;
        OpenExpiryAlertPopup();
    }

    /// Lets OnUpdate handle the end of the event once more.
    internal void ResetEndedEvent() => endedEventId = 0;

    void ShowPendingPopups()
    {
        if (IsEventStarted) ShowWelcomePopup();
        CheckPushInvites();
        CheckGrandPrize();
    }

    // ---- errors ----

    internal static void HandleError(Kinloft.Common.Error? error)
    {
        Log.LogError($"{error}\n{GlobalData.CoopData}");
        if (error is null || ErrorUtils.Bans.Contains(error.ErrorCode)) return;
        string message = error.Code == VerrowErrors.Coop.NoActiveEvent.Code ? "Not active Coop Event available" : $"{error}";
        CanvasManager.Instance?.DebugMessage($"{error.Code}", message);
    }
}
