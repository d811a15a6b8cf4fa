using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp;
using Stage;

namespace Kinloft.Client.PlayerXp;

/// The player's experience and level. The server decides both; the device caches the last state.
public partial class PlayerXpService<LevelT>(IPlayerXpNetworkService<LevelT> networkService)
    : IDomainEventHandler<InventoryTransactionEvent>, IDomainEventHandler<LocalInventoryItemUpdatedEvent>, IDomainEventHandler<UserLoggedInEvent>
    where LevelT : PlayerXpLevelDto
{
    static readonly CacheKey manifestCacheV1Key = new($"Kinloft.PlayerXpManifest[{typeof(LevelT).Name}]", 1);
    static readonly CacheKey manifestCacheKey = new($"Kinloft.PlayerXpManifest[{typeof(LevelT).Name}]", 2);
    static readonly CacheKey stateCacheKey = new($"Kinloft.PlayerXp[{typeof(LevelT).Name}]", 1);

    NetworkRequestLock<Response<PlayerXpLevelManifestResponse<LevelT>>> manifestLock = new();
    NetworkRequestLock<Response<PlayerXpDto>> stateLock = new(), migrateLock = new();

    PlayerXpConfig config = new();
    PlayerXpLevelManifestContainer<LevelT>? pendingManifestContainer;
    LocalLevelsConfig<LevelT>? levelsConfig;
    PlayerXpDto? state;

    /// Counts changes, by which a response is recognised as stale.
    int changeCount;

    /// Requests that wait for the login.
    Action? onLogin;

    public PlayerXpService() : this(CommonServiceFactory.GetService<PlayerXpNetworkService<LevelT>>()) { }

    public PlayerXpLevelManifestContainer<LevelT>? CurrentManifestContainer
    {
        get;
        private set
        {
            field = value;
            levelsConfig = value?.Manifest is { } manifest ? new(manifest) : null;
        }
    }

    public PlayerXpLevelManifestResponse<LevelT>? CurrentManifest => CurrentManifestContainer?.Manifest;
    public bool IsLoaded => levelsConfig is not null && state is not null;
    public bool OfflineSupport => config.OfflineSupport;

    public LevelT? CurrentLevel => IsLoaded ? levelsConfig!.GetLevel(state!.Level) : null;
    public LevelT? NextLevel => IsLoaded ? levelsConfig!.GetLevel(state!.Level + 1) : null;
    public LevelT? MaxLevel => IsLoaded ? levelsConfig!.GetMaxLevel() : null;
    public bool LevelUpReady => NextLevel is { } next && state!.Level < MaxLevel!.Level && state.Xp >= next.RequiredXp;

    /// Whether a level table with different rules is waiting for the player's migration.
    public bool NeedsMigration => IsLoaded && pendingManifestContainer?.Manifest is { } pending
        && (pending.Variant != CurrentManifest!.Variant || pending.ServerConfig != CurrentManifest.ServerConfig);

    static IInventoryService Inventory => CommonServiceFactory.GetService<IInventoryService>();
    PlayerXpServerConfig Rules => CurrentManifest?.ServerConfig ?? new();

    public IPlayerXpState? GetState() => state;
    public IEnumerable<LevelT>? GetLevels() => CurrentManifest?.Levels?.Values;
    public LevelT? GetLevel(int level) => levelsConfig?.GetLevel(level);

    public void Initialize(PlayerXpConfig config)
    {
        this.config = config;
        Forget();
        DomainEvents.RegisterDomainEventHandler<InventoryTransactionEvent>(this);
        DomainEvents.RegisterDomainEventHandler<UserLoggedInEvent>(this);
        if (OfflineSupport) DomainEvents.RegisterDomainEventHandler<LocalInventoryItemUpdatedEvent>(this);
        LoadInitialManifest();
        LoadInitialState();
    }

    /// Resets everything, because the game may have restarted for another player. Locks are replaced, since earlier requests never get a response.
    void Forget()
    {
        (manifestLock, stateLock, migrateLock) = (new(), new(), new());
        (CurrentManifestContainer, pendingManifestContainer, state, onLogin) = (null, null, null, null);
    }

    public void Shutdown() => DomainEvents.UnregisterDomainEventHandler(this);

    public void Handle(UserLoggedInEvent evt)
    {
        var waiting = onLogin;
        onLogin = null;
        waiting?.Invoke();
    }

    /// Inventory transactions may include a change of experience.
    public void Handle(InventoryTransactionEvent evt) => UpdateStateFromServer(evt.ExtraData.GetPlayerXp()?.Status);

    public void Handle(LocalInventoryItemUpdatedEvent evt)
    {
        if (evt.CommodityKey is { } key && key == Rules.CommodityKey) LocallyIncrementXp(evt.Quantity);
    }

    /// Requests the state. A call while a request is pending causes another one, so that its caller gets a current response.
    public void LoadState(Action<Response<PlayerXpDto>>? callback)
    {
        changeCount++;
        if (config.DelayLoadingUntilLogin && !UserService.Instance.IsLoggedIn) onLogin += () => LoadState(callback);
        else if (stateLock.Acquire(callback)) RequestState();
    }

    void RequestState()
    {
        int known = changeCount;
        NetworkService.QueueNetworkRequest(networkService.GetState(response =>
        {
            if (response.IsSuccess && known != changeCount)
            {
                RequestState();
                return;
            }
            if (response.IsSuccess) UpdateState(response.Data, fromServer: true);
            stateLock.Release(response);
            RetryAfterNetworkError(response.Error, () => LoadState(null));
        }));
    }

    /// Applies a state that came with another response. Stale response: if it would reduce the player's progress, the state is requested again instead.
    public void UpdateStateFromServer(PlayerXpDto? state)
    {
        if (state is null) return;
        if (IsBehind(state))
        {
            LoadState(null);
            return;
        }
        changeCount++;
        UpdateState(state, fromServer: true);
    }

    /// Each call claims one more level from the server.
    public void LevelUp(Action<Response<PlayerXpLevelUpResponse>>? callback) => NetworkService.QueueNetworkRequest(networkService.LevelUp(response =>
    {
        if (response.IsSuccess)
        {
            UpdateStateFromServer(response.Data?.Status);
            if (response.Data?.Inventory is { } rewards) Inventory.HandleInventoryTransactionResponse(rewards);
        }
        else if (response.Error?.ErrorCode == Errors.PlayerXp.AlreadyMaxLevel.ErrorCode) LoadManifest(null);
        else if (response.Error?.ErrorCode == Errors.PlayerXp.NotEnoughXp.ErrorCode) LoadState(null);
        else if (response.Error?.IsNetworkError() == true) Inventory.RefreshUntilAnswered();
        callback?.Invoke(response);
    }));

    void LoadInitialState()
    {
        if (!config.NoLocalCache)
            DiskBasedCache.GetAsync<PlayerXpDto>(stateCacheKey, stored =>
            {
                // Race condition: the server may have responded first, and the cache already contains that state.
                if (stored is null || stored != state)
                    UpdateState(stored ?? (OfflineSupport ? new() { Level = 1, Variant = CurrentManifest?.Variant } : null), fromServer: false);
            });
        LoadState(null);
    }

    /// Applies a state. One from the server always applies; one from the device never reduces the player's progress.
    void UpdateState(PlayerXpDto? updated, bool fromServer)
    {
        if (updated is null || !fromServer && IsBehind(updated)) return;

        long? oldXp = state?.Xp;
        state = updated;
        if (fromServer) PersistState();
        if (oldXp is { } old) RaiseChanged(old);
        if (!LevelUpReady) return;
        if (config.AutomaticLevelUp) LevelUpAutomatically(state.Level);
        else DomainEvents.RaisePooled<PlayerXpLevelReadyEvent>();
    }

    bool IsBehind(PlayerXpDto other) => state is { } known && (other.Level, other.Xp).CompareTo((known.Level, known.Xp)) < 0;

    void LevelUpAutomatically(int oldLevel) => LevelUp(response =>
    {
        if (response is { IsSuccess: true, Data: { Status: { } status, Inventory: var rewards } }) RaiseLevelUp(oldLevel, status.Level, rewards);
        else DomainEvents.RaisePooled<PlayerXpLevelReadyEvent>();
    });

    void RaiseChanged(long oldXp) => DomainEvents.RaisePooled<PlayerXpChangedEvent>(changed => (changed.OldXp, changed.NewXp) = (oldXp, state!.Xp));

    static void RaiseLevelUp(int oldLevel, int newLevel, InventoryTransactionResponse? rewards) =>
        DomainEvents.RaisePooled<PlayerXpLevelUpEvent>(gained => (gained.OldLevel, gained.NewLevel, gained.Rewards) = (oldLevel, newLevel, rewards));

    void PersistState()
    {
        if (!config.NoLocalCache) DiskBasedCache.Set(stateCacheKey, state, serializeInMainThread: true);
    }

    /// Retries after a network error, once there is a connection and at most once a second.
    static void RetryAfterNetworkError(Error? error, Action ask)
    {
        if (error?.IsNetworkError() == true) KinloftServices.CoroutineRunner.OrNull()?.Run(Ask());

        IEnumerator Ask()
        {
            yield return Wait.RealSeconds(1);
            yield return NetworkService.WaitForNetwork(ask);
        }
    }
}
