using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Takes the levels that the player's experience leads to, and shows each at the next change of screen.
public partial class UserLevelManager : Component
{
    /// Later rewards are marked as new, once a player knows the first ones.
    const int LastWithoutMarks = 3;

    static readonly DoublingPause pause = new(1, 60);

    readonly List<LevelUpPopupData> levelUpDatas = [];

    PlayerXpService<VerrowXpLevelDto> service = null!;
    List<LevelTierData> userLevels = [];

    /// The table that they come from.
    PlayerXpLevelManifestResponse<VerrowXpLevelDto>? table;

    bool isTaking;

    /// The last level whose rewards have come.
    int granted;

    /// What the next change is compared with.
    IPlayerXpState oldPlayerXpState = null!;

    /// What a level brings may be in the purse already, and the answer that tells of it still on its way.
    public bool IsGranting { get; private set; }

    /// A level waits to be shown.
    public bool CanLevelUp => levelUpDatas.Count > 0;

    /// How much of a currency has come with levels that the player is still to hear of, or hears of right now.
    public long GetUnannounced(int currency) => levelUpDatas.Concat(CanvasManager.Instance?.PopupData<LevelUpPopupData>() ?? [])
        .Where(gained => gained.LevelTierData.Level <= granted)
        .SelectMany(static gained => gained.LevelTierData.Rewards).Where(new LineItem(Table.Currency, currency, 0).IsSame).Sum(static reward => reward.c);

    public override void OnCreate()
    {
        oldPlayerXpState = Copy(GlobalData.UserData?.Profile?.PlayerXpState);
        this.Listen<PlayerXpChangedEvent>(OnXpChanged);
        this.Listen<PlayerXpLevelUpEvent>(OnLevelUp);
        this.Listen<XpChangedEvent>(OnServerSaysXp);
        this.Listen<PushesBeginEvent>(joined => _ = RefreshUserLevel());
        this.Listen(UIEvent.OnScreenTransitionComplete, CheckForLevelUp);
        service = CommonServiceFactory.GetService<PlayerXpService<VerrowXpLevelDto>>();
        service.Initialize(new() { AutomaticLevelUp = false });
        AddDebug();
        TakeLevels();
    }

    public override void OnDestroy() => service.Shutdown();

    static PlayerXpDto Copy(IPlayerXpState? state) => new() { Level = state?.Level ?? 1, Xp = state?.Xp ?? 0 };

    public IPlayerXpState? GetState() => service.GetState();

    /// The lowest first; none until the table is here. After an update, the server's takes the place of the one that the device has kept.
    public List<LevelTierData> GetUserLevels()
    {
        if (table != service.CurrentManifest)
            (table, userLevels) = (service.CurrentManifest, [.. (service.GetLevels() ?? []).Select(LevelTierData.Of).OrderBy(static level => level.Level)]);
        return userLevels;
    }

    // ---- experience ----

    /// For features whose answers say how experienced the player is now.
    public void HandleExpChange(PlayerXpDto? state) => service.UpdateStateFromServer(state);

    /// Null when there was no answer.
    public Task<PlayerXpDto?> RefreshUserLevel()
    {
        var answered = new TaskCompletionSource<PlayerXpDto?>();
        service.LoadState(answer => answered.TrySetResult(answer.Data));
        return answered.Task;
    }

    /// Somebody else has given it: a friend, the support.
    void OnServerSaysXp(XpChangedEvent changed)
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
        TakeLevels();
        EventManager.Invoke(GameEvent.OnPlayerXpChanged);
    }

    /// One for each level between the two.
    public List<LevelUpPopupData> CreateLevelUpPopupData(IPlayerXpState oldState, IPlayerXpState newState)
    {
        int reached = UserLevelUtils.GetLevel(newState.Xp);
        return [.. GetUserLevels().Where(level => level.Level > oldState.Level && level.Level <= reached)
            .Select(static level => new LevelUpPopupData(GlobalData.UserData?.Profile, level))];
    }

    // ---- levels ----

    /// The server grants them, one by one or several at once. What wasn't answered may have been granted, and is asked for again;
    /// what is refused another device may have taken.
    async void TakeLevels()
    {
        if (isTaking) return;
        isTaking = true;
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
                    if (Engine.Get<UserManager>() is { } user) await user.CatchUp();
                    if (GetState() is not { } now) break;
                    if (now.Level > before) Tell(before, now.Level, rewards: null);
                    // It would be refused again.
                    else if (Questions.IsAnswer(answer) && now.Xp == state.Xp) break;
                }
            }
        }
        finally { isTaking = IsGranting = false; }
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
        GlobalData.UserData?.Inventory?.ApplyTransaction(gained.Rewards, raiseEvent: false, saveFlags: gained.NewLevel > LastWithoutMarks);
        EventManager.Invoke(GameEvent.OnPlayerLevelUp, gained.NewLevel);
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, gained);
        if (!CanLevelUp && CanvasManager.Instance?.PopupData<LevelUpPopupData>().Any() == false) _ = HandOver();
    }

    /// Whoever had read of the level before it was granted has what it brings from now on. What is to be opened waits until he reads nothing else.
    async Task HandOver()
    {
        EventManager.Invoke(GameEvent.SyncWithInventory);
        await Wait.While(static () => CanvasManager.Instance is { IsAnyPopupToCome: true });
        if (this.Exists()) await Unpacking.Open(Unpacking.GetPacked(GlobalData.UserData?.Inventory));
    }

    /// Shows the levels that wait, the lowest first: of popups that are queued together, the last one opens before the others.
    public void CheckForLevelUp()
    {
        while (levelUpDatas.PopLast() is { } level) CanvasManager.Instance?.QueuePopup<LevelUpPopup>(level);
    }

    /// All levels, beginning at the player's own.
    public static void ShowProgressionPopup() => ShowProgressionPopup(true, null);

    /// All levels, with the one that something takes.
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

    /// That of the typed level, or else of the player's own.
    public void ShowMockLevelUpPopup()
    {
        int level = DebugMenu.InputInt > 1 ? DebugMenu.InputInt : GlobalData.Level;
        if (GetUserLevels().Find(one => one.Level == level) is { } tier)
            CanvasManager.Instance?.OpenPopup<LevelUpPopup>(new LevelUpPopupData(GlobalData.UserData?.Profile, tier));
    }

    /// Without the rewards, but whoever waits for the level hears of it.
    static async void SetLevel()
    {
        int before = GlobalData.Level;
        if ((await UserServices.SetLevel(DebugMenu.InputInt)).Data is not { } reached) return;
        Engine.Get<UserLevelManager>()?.HandleExpChange(reached);
        if (reached.Level != before) EventManager.Invoke(GameEvent.OnPlayerLevelUp, reached.Level);
    }

    static async void Grant(int xp) => Engine.Get<UserLevelManager>()?.HandleExpChange((await UserServices.GrantXP(xp)).Data);
}
