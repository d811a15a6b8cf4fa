using Kinloft.Client.Config;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Knows which plants the player grows and has grown, and asks the server for everything that happens in the nursery.
public partial class NurtureManager : Component, ILoadable
{
    const string Flags = SaveKeys.Nurture.FileName;

    /// Player level from which the nursery's progress is loaded. Before that, a player has other things to do.
    const int MinLevel = 2;

    /// Plantings by their guids, in the order in which they began.
    readonly OrderedDictionary<string, NurtureProgressDto> inProgressDict = [];
    readonly OrderedDictionary<string, NurtureProgressDto> completedDict = [];
    readonly OrderedDictionary<int, NurtureCollectionProgressDto> collectionProgressDict = [];

    /// Makes requests about the player's plants wait for each other, so that no response overwrites a newer one.
    readonly RequestQueue requestQueue = new();

    public Task? Loadable { get; private set; }

    /// Collections whose new seed packs were pointed out since the game began.
    public HashSet<int> NewBannersShownThisSession { get; } = [];

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, InventoryChangedHandler);
        this.Listen(GameEvent.OnGameDataChanged, UpdateUserItemDatabase);
        this.Listen(GameEvent.OnPlayerLevelUp, () => { if (NurtureCollections is null) _ = Load(); });
        ListenToGrowing();
        ListenToSprouts();
        this.Listen(GameEvent.OnGameConfigChanged, LogMissingSettings);
        LogMissingSettings();
        if (BuildSettings.IsDebugBuild) NurtureDebugTools.Add();
        Loadable = Load();
    }

    /// Logs a missing setting, without which no sprout can be shared.
    static void LogMissingSettings()
    {
        if (string.IsNullOrEmpty(ConfigService.GetConfigValue("nursery_baby_sprout_share"))) Log.LogChannel("empty values: nursery_baby_sprout_share");
    }

    // ---- plants and collections ----

    public int InProgressCount => inProgressDict.Count;
    public int CompletedCount => completedDict.Count;
    public int AllProgressCount => InProgressCount + CompletedCount;
    public IReadOnlyDictionary<string, NurtureProgressDto> CompletedDict => completedDict;
    public IReadOnlyDictionary<int, NurtureCollectionProgressDto> CollectionProgressDict => collectionProgressDict;

    /// The available collections in the server's order; null until they have loaded.
    public List<NurtureCollectionDto>? NurtureCollections { get; private set; }

    public List<string> GetInProgressGuids() => [.. inProgressDict.Keys];
    public HashSet<int> GetInProgressIds() => [.. inProgressDict.Values.Select(static one => one.Id)];
    public List<int>? GetAllCollectionIds() => NurtureCollections?.ConvertAll(static one => one.Id);
    public bool IsGrowingGiftedSprout => inProgressDict.Values.Any(static one => one.GiftedBySproutShare == true);

    internal void RemoveCompleted(List<int> ids)
    {
        foreach (string guid in completedDict.Where(one => ids.Contains(one.Value.Id)).Select(static one => one.Key).ToList()) completedDict.Remove(guid);
    }

    /// A plant by its content id, with the player's progress if there is any. A completed planting comes before a growing one.
    public NurtureData GetNurtureData(int id) =>
        new NurtureData().Set(GlobalData.GameData?.Nurtures[id]).Set(completedDict.Values.Concat(inProgressDict.Values).FirstOrDefault(one => one.Id == id));

    public NurtureData? GetNurtureData(string? guid) =>
        (completedDict.GetValueOrDefault(guid ?? "") ?? inProgressDict.GetValueOrDefault(guid ?? "")) is { } progress
            ? new NurtureData().Set(GlobalData.GameData?.Nurtures[progress.Id]).Set(progress)
            : null;

    public NurtureCollectionData GetCollectionData(int id)
    {
        var row = GlobalData.GameData?.NurtureCollections[id];
        if (row is null) Log.LogException(new InvalidDataException($"cmsData is null for id: {id}"));
        return new NurtureCollectionData().Set(row).Set(collectionProgressDict.GetValueOrDefault(id));
    }

    /// Id of the first collection with a seed pack of a plant that isn't grown yet; -1 if there is none.
    public int GetFirstCollectionWithUngrownSeedPacks() => GetFirstCollectionWithSeedPacks(static plant => !plant.IsCompleted);

    /// Id of the first collection with a seed pack, preferably of a plant that isn't grown yet; -1 if there is none.
    public int GetFirstCollectionWithSeedPacks() =>
        GetFirstCollectionWithUngrownSeedPacks() is > 0 and var id ? id : GetFirstCollectionWithSeedPacks(static _ => true);

    int GetFirstCollectionWithSeedPacks(Func<NurtureData, bool> fits) => (NurtureCollections ?? []).OrderBy(static one => one.Id)
        .FirstOrDefault(one => one.NurtureIds?.Select(GetNurtureData).Any(plant => plant.GetSeedPackCount() > 0 && fits(plant)) == true)?.Id ?? -1;

    // ---- loading ----

    public async Task Load()
    {
        if (!GameConstants.Configs.Nurture.CollectionEnabled) return;
        if (GlobalData.Level >= MinLevel)
        {
            await FetchProgress();
            await FetchAvailableNurtureCollections();
        }
        PreDownloadFirstStageVideos();
        PreDownloadCollectionWelcomePopupImages();
        await TryAndAutoClaimCollections();
    }

    public Task FetchProgress(Action? callback = null) => Receive(requestQueue.Run(NurtureServices.FetchProgress), Take, callback: callback);

    void Take(NurtureStatusResponse status)
    {
        ShareableSproutData = status.Sprout;
        OnFetchProgress(status);
    }

    /// Fetches the available collections, with retries in the background until the server responds.
    public Task FetchAvailableNurtureCollections() => this.Ask(RequestCollections, SetCollections);

    Task<Response<AvailableNurtureCollectionResponse>> RequestCollections() => requestQueue.Run(NurtureServices.FetchAvailableNurtureCollections);

    void SetCollections(Response<AvailableNurtureCollectionResponse> answer)
    {
        if (answer is not { IsSuccess: true, Data: { } offered })
        {
            _ = HandleFailure(answer.Error);
            return;
        }
        bool isLate = NurtureCollections is null && Engine.IsRunning;
        NurtureCollections = offered.AvailableNurtureCollections;
        UpdateUserItemDatabase();
        // Tabs and lists that were built without the collections refresh on this event.
        if (isLate) EventManager.Invoke(GameEvent.OnInventoryChanged, GlobalData.UserData?.Inventory);
    }

    public void OnFetchProgress(NurtureStatusResponse status)
    {
        // A planting whose plant was removed from the content is ignored, so that it doesn't block others.
        var inProgress = (status.NurtureInProgress ?? []).FindAll(static one => GlobalData.GameData?.Nurtures[one.Id] is not null);
        foreach (string guid in GetInProgressGuids()) if (!inProgress.Exists(one => one.Guid == guid)) inProgressDict.Remove(guid);
        foreach (var one in inProgress) SetProgress(one, inProgressDict);
        foreach (var one in status.NurtureCompleted ?? []) SetProgress(one, completedDict);
        foreach (var one in status.NurtureCollectionProgress ?? []) SetProgress(one);
    }

    /// Updates the existing record in place, since NurtureData objects share it.
    static void SetProgress(NurtureProgressDto? from, OrderedDictionary<string, NurtureProgressDto> map)
    {
        if (from?.Guid is not { } guid) return;
        if (!map.TryGetValue(guid, out var to)) map[guid] = to = new();
        (to.Id, to.StageIndex, to.IsCompleted, to.CompletedOn, to.SeedPackId, to.Guid) =
            (from.Id, from.StageIndex, from.IsCompleted, from.CompletedOn, from.SeedPackId, guid);
        (to.NurtureCollectionId, to.SproutBoostEnabled, to.GuaranteeNewBoostEnabled) =
            (from.NurtureCollectionId, from.SproutBoostEnabled, from.GuaranteeNewBoostEnabled);
        (to.GiftedBySproutShare, to.WateringCansUsed, to.NurtureVersion) = (from.GiftedBySproutShare, from.WateringCansUsed, from.NurtureVersion);
    }

    void SetProgress(NurtureCollectionProgressDto? from)
    {
        if (from is null) return;
        if (!collectionProgressDict.TryGetValue(from.Id, out var to)) collectionProgressDict[from.Id] = to = new();
        (to.Id, to.Progress, to.PrizeCollected, to.Unlocked, to.IsPrizeClaimable) =
            (from.Id, from.Progress, from.PrizeCollected, from.Unlocked, from.IsPrizeClaimable);
    }

    /// Writes to the item database how often each garden item was grown. Several plants may grow into the same item.
    void UpdateUserItemDatabase()
    {
        try
        {
            if (GlobalData.GameData is not { } content) return;
            var grown = completedDict.Values.CountBy(static one => one.Id).ToDictionary();
            var (counts, pairs) = (new Dictionary<int, object?>(), new Dictionary<int, object?[]>());
            foreach (var plants in content.Nurtures.GetAll().GroupBy(static plant => plant.ItemId))
            {
                int count = plants.Sum(plant => grown.GetValueOrDefault(plant.Id));
                (counts[plants.Key], pairs[plants.Key]) = (count, [count, plants.Last().RarityId]);
            }
            if (counts.Count == 0) return;
            GlobalData.UserData?.Inventory?.UpdateItemDatabaseNurtureUnlocked(counts);
            content.InMemoryItemData.UpdateColumns(["nurtureUnlockedCount", "nurtureRarityId"], pairs);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    // ---- asking the server ----

    Task WaitForPendingRequests() => requestQueue.WaitUntilFree();

    /// Handles the response to a request. The callback also runs after a refusal, but not after an exception.
    async Task Receive<T>(Task<Response<T>> request, Action<T> onSuccess, Action<Error?>? onFailure = null, Action? callback = null) where T : class
    {
        var packed = RewardOpener.GetUnopened(GlobalData.UserData?.Inventory);
        try
        {
            var answer = await request;
            if (ResponseUtils.IsSuccess(this, answer) && answer.Data is { } data) onSuccess(data);
            else
            {
                onFailure?.Invoke(answer.Error);
                await HandleFailure(answer.Error, packed);
            }
            callback?.Invoke();
        }
        catch (Exception exception)
        {
            onFailure?.Invoke(null);
            await HandleFailure(exception, packed);
        }
    }

    /// Handles the response to a request that the player has triggered: an error is shown.
    Task Do<T>(Task<Response<T>> request, Action<T> onSuccess, Action? onFailure = null, Action? callback = null) where T : class
    {
        return Receive(request, onSuccess, Tell, callback);

        void Tell(Error? error)
        {
            onFailure?.Invoke();
            if (error is not null) ErrorUtils.HandleError(error);
        }
    }

    Task HandleFailure(Error? error, List<LineItem>? packed = null) =>
        HandleFailure(new InvalidOperationException(error?.Message ?? "Unknown Error"), packed);

    /// Logs the failure, and fetches the plants and the inventory again: the server may have done what was asked, although the response was lost.
    async Task HandleFailure(Exception exception, List<LineItem>? packed)
    {
        Log.LogException(exception);
        var synced = Task.CompletedTask;
        bool isAwaited = true;
        await RetriedRequests.Ask(this, FetchFreshStatus, answer =>
        {
            if (answer.Data is { } status) ApplyLateStatus(status, isAwaited);
            // The inventory comes last, because its event makes screens redraw the plants.
            if (Engine.Get<UserManager>() is { } users) synced = Sync(users, packed);
        });
        isAwaited = false;
        await synced;
    }

    /// Fetches the inventory and opens the boxes that are new since `packed`, a snapshot from before the request. Another refresh may have added them already.
    static async Task Sync(UserManager users, List<LineItem>? packed)
    {
        packed ??= RewardOpener.GetUnopened(users.UserData.Inventory);
        await users.SyncUser();
        if (Engine.IsRunning) _ = RewardOpener.OpenNew(users.UserData.Inventory, packed);
    }

    /// Applies a status that was fetched after a failure, and announces plants that were completed although the response was lost. If the caller isn't waiting
    /// any more, no card leads to the collection's prize, so that is claimed here.
    void ApplyLateStatus(NurtureStatusResponse status, bool isAwaited)
    {
        bool isFirst = collectionProgressDict.Count == 0;
        string[] growing = [.. inProgressDict.Keys];
        Take(status);
        foreach (string guid in growing)
            if (completedDict.GetValueOrDefault(guid) is { } plant)
            {
                OnPlantCompleted(plant);
                if (!isAwaited) failedPrizeClaims.Add(GetNurtureData(plant.Id).CMSData?.CollectionId ?? 0);
            }
        UpdateUserItemDatabase();
        // The first status has arrived after start-up, which couldn't claim any prizes without it.
        _ = isFirst && Loadable is { IsCompleted: true } ? TryAndAutoClaimCollections() : RetryFailedPrizeClaims();
    }

    /// Fetches the status again if another request was sent meanwhile, since the response may be stale.
    async Task<Response<NurtureStatusResponse>> FetchFreshStatus()
    {
        while (true)
        {
            await WaitForPendingRequests();
            var before = requestQueue.Last;
            var answer = await NurtureServices.FetchProgress();
            if (requestQueue.Last == before) return answer;
        }
    }

    static void Apply(InventoryTransactionResponse? change) => GlobalData.UserData?.Inventory?.ApplyTransaction(change, raiseEvent: true, saveFlags: true);

    // ---- water limit ----

    /// The player has seen that more water than fits is lost.
    public bool IsDesignRewardMaxWaterShown
    {
        get => LocalStorage.GetFlag(Flags, SaveKeys.Nurture.IsDesignRewardMaxWaterShownKey, false);
        private set => LocalStorage.SaveFlag(Flags, SaveKeys.Nurture.IsDesignRewardMaxWaterShownKey, value);
    }

    void InventoryChangedHandler(object? changed)
    {
        if (SafeSet.CheckType<InventoryData>(changed, out var inventory) && GameConstants.Configs.Nurture.MaxWaterConfigData is { Enabled: true } most
            && inventory!.GetCount(Table.Currency, Currency.Water) < most.Value) IsDesignRewardMaxWaterShown = false;
    }

    /// Whether the rewards for a garden include water. An amount of 0, because there is no room for more, is shown once.
    public bool CanShowCurrency(Tollmere.Transactions.LineItem reward, long xpDelta)
    {
        if (!GameConstants.Configs.Nurture.CollectionEnabled || LevelBefore(xpDelta) < GameConstants.Configs.Nurture.MinLevelToEarnWater) return false;
        if (reward.c > 0) return true;
        if (IsDesignRewardMaxWaterShown) return false;
        return IsDesignRewardMaxWaterShown = true;
    }

    static int LevelBefore(long xpDelta) => UserLevelUtils.GetLevel((GlobalData.UserData?.Profile?.PlayerXpState?.Xp ?? 0) - xpDelta);
}
