using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Claims the levels that the player's experience has reached, and announces each one after the next change of screen.
public partial class UserLevelManager : Component
{
    /// Rewards are marked as new only above this level, once the player knows the first ones.
    const int MaxLevelWithoutMarks = 3;

    static readonly Backoff pause = new(1, 60);

    readonly List<LevelUpPopupData> levelUpDatas = [];

    PlayerXpService<VerrowXpLevelDto> service = null!;
    List<LevelTierData> userLevels = [];

    /// Cache key: the level table that userLevels was built from.
    PlayerXpLevelManifestResponse<VerrowXpLevelDto>? table;

    bool isClaiming;

    /// The last level whose rewards have come.
    int granted;

    /// Experience and level before the next change, to find the levels that it brings.
    IPlayerXpState oldPlayerXpState = null!;

    /// Race condition: true while the server is asked for a level. Its rewards may be in the wallet before the response arrives.
    public bool IsGranting { get; private set; }

    /// Whether a gained level waits to be announced.
    public bool CanLevelUp => levelUpDatas.Count > 0;

    /// Returns how much of a currency was granted with levels that aren't announced yet or whose popup is open.
    public long GetUnannouncedAmount(int currency) => levelUpDatas.Concat(CanvasManager.Instance?.PopupData<LevelUpPopupData>() ?? [])
        .Where(gained => gained.LevelTierData.Level <= granted)
        .SelectMany(static gained => gained.LevelTierData.Rewards).Where(new LineItem(Table.Currency, currency, 0).IsSame).Sum(static reward => reward.c);

    public override void OnCreate()
    {
        oldPlayerXpState = Copy(GlobalData.UserData?.Profile?.PlayerXpState);
        granted = oldPlayerXpState.Level;
        this.Listen<PlayerXpChangedEvent>(OnXpChanged);
        this.Listen<PlayerXpLevelUpEvent>(OnLevelUp);
        this.Listen<XpChangedEvent>(OnServerXpChanged);
        this.Listen<LevelUpEvent>(gained => _ = CheckForOtherClaim(gained.CurrentLevel));
        this.Listen<UserChannelJoinedEvent>(joined => _ = RefreshUserLevel());
        this.Listen(UIEvent.OnScreenTransitionComplete, CheckForLevelUp);
        service = CommonServiceFactory.GetService<PlayerXpService<VerrowXpLevelDto>>();
        service.Initialize(new() { AutomaticLevelUp = false });
        AddDebug();
        ClaimLevels();
    }

    public override void OnDestroy() => service.Shutdown();

    static PlayerXpDto Copy(IPlayerXpState? state) => new() { Level = state?.Level ?? 1, Xp = state?.Xp ?? 0 };

    public IPlayerXpState? GetState() => service.GetState();

    /// Returns all levels, the lowest first, or an empty list until the level table is loaded. The cache is rebuilt when the server's table replaces the one on
    /// the device.
    public List<LevelTierData> GetUserLevels()
    {
        if (table != service.CurrentManifest)
            (table, userLevels) = (service.CurrentManifest, [.. (service.GetLevels() ?? []).Select(LevelTierData.Of).OrderBy(static level => level.Level)]);
        return userLevels;
    }

    // ---- experience ----

    /// Takes the experience from the response of another feature.
    public void HandleExpChange(PlayerXpDto? state) => service.UpdateStateFromServer(state);

    /// Null when there was no answer.
    public Task<PlayerXpDto?> RefreshUserLevel()
    {
        var answered = new TaskCompletionSource<PlayerXpDto?>();
        service.LoadState(answer => answered.TrySetResult(answer.Data));
        return answered.Task;
    }

    /// Fetches experience that came from elsewhere, such as from a friend or the support. The event also reports changes that the game usually knows already.
    void OnServerXpChanged(XpChangedEvent changed)
    {
        if (changed.CurrentXP != GetState()?.Xp) _ = RefreshUserLevel();
    }

    void OnXpChanged(PlayerXpChangedEvent changed)
    {
        Log.LogChannel($"New xp: {changed.NewXp}", Log.Channel.UserUpdates);
        if (GetState() is not { } state) return;
        GlobalData.UserData?.Profile?.UpdatePlayerState(state);
        levelUpDatas.AddRange(CreateLevelUpPopupData(oldPlayerXpState, state));
        oldPlayerXpState = new PlayerXpDto { Level = UserLevelUtils.GetLevel(state.Xp), Xp = state.Xp };
        ClaimLevels();
        EventManager.Invoke(GameEvent.OnPlayerXpChanged);
    }

    public List<LevelUpPopupData> CreateLevelUpPopupData(IPlayerXpState oldState, IPlayerXpState newState)
    {
        int reached = UserLevelUtils.GetLevel(newState.Xp);
        return [.. GetUserLevels().Where(level => level.Level > oldState.Level && level.Level <= reached)
            .Select(static level => new LevelUpPopupData(GlobalData.UserData?.Profile, level))];
    }

    // ---- levels ----

    /// Claims levels until the server has granted all that are reached; one response may grant several. After a failure, the state is fetched again with
    /// backoff, since the level may have been granted anyway, or claimed by another device.
    async void ClaimLevels()
    {
        if (isClaiming) return;
        isClaiming = true;
        try
        {
            int tries = 0;
            await Wait.Until(() => !this.Exists() || service.IsLoaded);
            while (this.Exists() && GetState() is { } state && state.Level < UserLevelUtils.GetLevel(state.Xp))
            {
                int before = state.Level;
                IsGranting = true;
                var answer = await LevelUp();
                if (answer is { IsSuccess: true, Data: { Status: { } status } data }) Tell(before, status.Level, data.Inventory);
                else
                {
                    IsGranting = false;
                    do await Wait.Seconds(pause.After(tries++));
                    while (this.Exists() && await RefreshUserLevel() is null);
                    if (!this.Exists()) break;
                    if (Engine.Get<UserManager>() is { } user) await user.ReconcileWallet();
                    if (GetState() is not { } now) break;
                    if (now.Level > granted) Tell(before, now.Level, rewards: null);
                    // The server has refused the level and nothing has changed since, so a retry would fail again.
                    else if (RetriedRequests.IsFinalResponse(answer) && now.Xp == state.Xp) break;
                }
            }
        }
        finally { isClaiming = IsGranting = false; }
    }

    /// Fetches the rewards of a level that another device has claimed. The server reports the claims of this one, too.
    async Task CheckForOtherClaim(int level)
    {
        await Wait.While(() => this.Exists() && isClaiming);
        if (!this.Exists() || level <= granted) return;
        if (Engine.Get<UserManager>() is { } user) await user.ReconcileWallet();
        if (this.Exists() && level > granted) Tell(granted, level, rewards: null);
    }

    static void Tell(int before, int now, InventoryTransactionResponse? rewards) =>
        DomainEvents.RaisePooled<PlayerXpLevelUpEvent>(gained => (gained.OldLevel, gained.NewLevel, gained.Rewards) = (before, now, rewards));

    Task<Response<PlayerXpLevelUpResponse>> LevelUp()
    {
        var answered = new TaskCompletionSource<Response<PlayerXpLevelUpResponse>>();
        service.LevelUp(answer => answered.TrySetResult(answer));
        return answered.Task;
    }

    void OnLevelUp(PlayerXpLevelUpEvent gained)
    {
        Log.LogChannel($"New lvl: {gained.NewLevel}", Log.Channel.UserUpdates);
        granted = gained.NewLevel;
        GlobalData.UserData?.Inventory?.ApplyTransaction(gained.Rewards, raiseEvent: false, saveFlags: gained.NewLevel > MaxLevelWithoutMarks);
        EventManager.Invoke(GameEvent.OnPlayerLevelUp, gained.NewLevel);
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, gained);
        if (!CanLevelUp && CanvasManager.Instance?.PopupData<LevelUpPopupData>().Any() == false) _ = DeliverRewards();
    }

    /// Delivers the rewards of a level whose popup the player closed before they were granted. Boxes are opened once no other popup is open or queued.
    async Task DeliverRewards()
    {
        EventManager.Invoke(GameEvent.SyncWithInventory);
        await Wait.While(static () => CanvasManager.Instance is { HasOpenOrQueuedPopup: true });
        if (this.Exists()) await RewardOpener.Open(RewardOpener.GetUnopened(GlobalData.UserData?.Inventory));
    }

    /// Shows the levels that wait, the lowest first: of popups that are queued together, the last one opens before the others.
    public void CheckForLevelUp()
    {
        while (levelUpDatas.PopLast() is { } level) CanvasManager.Instance?.QueuePopup<LevelUpPopup>(level);
    }

    /// Opens the list of all levels at the player's own.
    public static void ShowProgressionPopup() => ShowProgressionPopup(true, null);

    /// Opens the list of all levels and scrolls to the one that something requires.
    public static void ShowProgressionPopup(int requiredLevel) =>
        ShowProgressionPopup(false, popup => popup.ScrollToLevel(requiredLevel, seconds: 1));

    static void ShowProgressionPopup(bool scrollToCurrentLevel, Action<ProgressionPopup>? onFirstOpen)
    {
        if (Engine.Get<UserLevelManager>() is not { } manager) return;
        var levels = new ProgressionPopupData(GlobalData.UserData?.Profile?.PlayerXpState, manager.GetUserLevels(), scrollToCurrentLevel);
        CanvasManager.Instance?.OpenPopup<ProgressionPopup>(levels, opened =>
        {
            if (levels.Place is null && opened?.Get<ProgressionPopup>() is { } popup) onFirstOpen?.Invoke(popup);
        });
    }

    // ---- for developers ----

    void AddDebug()
    {
        DebugMenu.AddButton("User/XP/ShowLevelUpPopup(int)", ShowMockLevelUpPopup);
        DebugMenu.AddButton("User/XP/AddXp(int)", static () => Grant(DebugMenu.InputInt));
        DebugMenu.AddButton("User/XP/SetXp(int)", () => Grant(DebugMenu.InputInt - (int)(GetState()?.Xp ?? 0)));
        DebugMenu.AddButton("User/XP/SetLevel(int)", SetLevel);
    }

    public void ShowMockLevelUpPopup()
    {
        int level = DebugMenu.InputInt > 1 ? DebugMenu.InputInt : GlobalData.Level;
        if (GetUserLevels().Find(one => one.Level == level) is { } tier)
            CanvasManager.Instance?.OpenPopup<LevelUpPopup>(new LevelUpPopupData(GlobalData.UserData?.Profile, tier));
    }

    /// Sets the level without granting its rewards. Listeners are told as for any other level.
    static async void SetLevel()
    {
        int before = GlobalData.Level;
        if ((await UserServices.SetLevel(DebugMenu.InputInt)).Data is not { } reached) return;
        Engine.Get<UserLevelManager>()?.HandleExpChange(reached);
        if (reached.Level != before) EventManager.Invoke(GameEvent.OnPlayerLevelUp, reached.Level);
    }

    static async void Grant(int xp) => Engine.Get<UserLevelManager>()?.HandleExpChange((await UserServices.GrantXP(xp)).Data);
}
