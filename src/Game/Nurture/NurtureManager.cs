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

    /// Before that, a player has other things to do.
    const int LowestLevel = 2;

    /// Plantings by their guids, in the order in which they began.
    readonly OrderedDictionary<string, NurtureProgressDto> inProgressDict = [];
    readonly OrderedDictionary<string, NurtureProgressDto> completedDict = [];
    readonly OrderedDictionary<int, NurtureCollectionProgressDto> collectionProgressDict = [];

    readonly Turns turns = new();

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
        this.Listen(GameEvent.OnGameConfigChanged, TellMissingSettings);
        TellMissingSettings();
        if (BuildSettings.IsDebugBuild) NurtureTools.Add();
        Loadable = Load();
    }

    /// Without them no sprout can be shared, and nobody would know why.
    static void TellMissingSettings()
    {
        if (string.IsNullOrEmpty(ConfigService.GetConfigValue("nursery_baby_sprout_share"))) Log.LogChannel("empty values: nursery_baby_sprout_share");
    }

    // ---- what is known ----

    public int InProgressCount => inProgressDict.Count;
    public int CompletedCount => completedDict.Count;
    public int AllProgressCount => InProgressCount + CompletedCount;
    public IReadOnlyDictionary<string, NurtureProgressDto> CompletedDict => completedDict;
    public IReadOnlyDictionary<int, NurtureCollectionProgressDto> CollectionProgressDict => collectionProgressDict;

    /// What the server offers, in its order; null before it has said so.
    public List<NurtureCollectionDto>? NurtureCollections { get; private set; }

    public List<string> GetInProgressGuids() => [.. inProgressDict.Keys];
    public HashSet<int> GetInProgressIds() => [.. inProgressDict.Values.Select(static one => one.Id)];
    public List<int>? GetAllCollectionIds() => NurtureCollections?.ConvertAll(static one => one.Id);
    public bool IsGrowingGiftedSprout => inProgressDict.Values.Any(static one => one.GiftedBySproutShare == true);

    internal void ForgetGrown(List<int> ids)
    {
        foreach (string guid in completedDict.Where(one => ids.Contains(one.Value.Id)).Select(static one => one.Key).ToList()) completedDict.Remove(guid);
    }

    /// Also for plants that nobody has grown yet.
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

    /// Where the player has a seed pack to plant that is new; -1 for nowhere.
    public int GetFirstCollectionWithUngrownSeedPacks() => GetFirstCollectionWithSeedPacks(static plant => !plant.IsCompleted);

    /// Where the player has anything to plant, rather something new; -1 for nowhere.
    public int GetFirstCollectionWithSeedPacks() =>
        GetFirstCollectionWithUngrownSeedPacks() is > 0 and var id ? id : GetFirstCollectionWithSeedPacks(static _ => true);

    int GetFirstCollectionWithSeedPacks(Func<NurtureData, bool> fits) => (NurtureCollections ?? []).OrderBy(static one => one.Id)
        .FirstOrDefault(one => one.NurtureIds?.Select(GetNurtureData).Any(plant => plant.GetSeedPackCount() > 0 && fits(plant)) == true)?.Id ?? -1;

    // ---- loading ----

    public async Task Load()
    {
        if (!GameConstants.Configs.Nurture.CollectionEnabled) return;
        if (GlobalData.Level >= LowestLevel)
        {
            await FetchProgress();
            await FetchAvailableNurtureCollections();
        }
        PreDownloadFirstStageVideos();
        PreDownloadCollectionWelcomePopupImages();
        await TryAndAutoClaimCollections();
    }

    public Task FetchProgress(Action? callback = null) => Receive(turns.Take(NurtureServices.FetchProgress), Take, callback: callback);

    void Take(NurtureStatusResponse status)
    {
        ShareableSproutData = status.Sprout;
        OnFetchProgress(status);
    }

    /// Without them the nursery is empty: they are asked for until there is an answer.
    public Task FetchAvailableNurtureCollections() => this.Ask(FetchOffered, TakeOffered);

    Task<Response<AvailableNurtureCollectionResponse>> FetchOffered() => turns.Take(NurtureServices.FetchAvailableNurtureCollections);

    void TakeOffered(Response<AvailableNurtureCollectionResponse> answer)
    {
        if (answer is not { IsSuccess: true, Data: { } offered })
        {
            _ = HandleFailure(answer.Error);
            return;
        }
        bool isLate = NurtureCollections is null && Engine.IsRunning;
        NurtureCollections = offered.AvailableNurtureCollections;
        UpdateUserItemDatabase();
        // Tabs and lists that were made without them are looked through again.
        if (isLate) EventManager.Invoke(GameEvent.OnInventoryChanged, GlobalData.UserData?.Inventory);
    }

    public void OnFetchProgress(NurtureStatusResponse status)
    {
        inProgressDict.Clear();
        // One that the content has lost is in nobody's way.
        foreach (var one in status.NurtureInProgress ?? []) if (GlobalData.GameData?.Nurtures[one.Id] is not null) SetProgress(one, inProgressDict);
        foreach (var one in status.NurtureCompleted ?? []) SetProgress(one, completedDict);
        foreach (var one in status.NurtureCollectionProgress ?? []) SetProgress(one);
    }

    /// Fills the record that is there, so that whoever holds it sees the change.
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

    /// Tells the tables that lists are made from how often each garden item was grown. Several plants may grow into the same one.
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

    /// What was asked for until now has been answered.
    Task UntilFree() => turns.UntilFree();

    /// The callback also follows a refusal, but no failure.
    async Task Receive<T>(Task<Response<T>> request, Action<T> onSuccess, Action<Error?>? onFailure = null, Action? callback = null) where T : class
    {
        var packed = Unpacking.GetPacked(GlobalData.UserData?.Inventory);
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

    /// For what the player has tapped: he reads why it doesn't happen.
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

    /// What grows and what the player owns is looked up anew, as soon as there is an answer: the server may have done what it couldn't tell.
    async Task HandleFailure(Exception exception, List<LineItem>? packed)
    {
        Log.LogException(exception);
        var synced = Task.CompletedTask;
        bool isAwaited = true;
        await Questions.Ask(this, LookUp, answer =>
        {
            if (answer.Data is { } status) TakeLate(status, isAwaited);
            // Screens show the plants anew when they hear what the player owns.
            if (Engine.Get<UserManager>() is { } users) synced = Sync(users, packed);
        });
        isAwaited = false;
        await synced;
    }

    /// A box that came with a lost answer wants to be opened like any other, also when somebody has looked into the purse since the call.
    static async Task Sync(UserManager users, List<LineItem>? packed)
    {
        packed ??= Unpacking.GetPacked(users.UserData.Inventory);
        await users.SyncUser();
        if (Engine.IsRunning) _ = Unpacking.OpenNew(users.UserData.Inventory, packed);
    }

    /// What has bloomed without an answer is celebrated like any other. Once nobody waits for it, no card leads on to its collection's prize.
    void TakeLate(NurtureStatusResponse status, bool isAwaited)
    {
        bool isFirst = collectionProgressDict.Count == 0;
        string[] growing = [.. inProgressDict.Keys];
        Take(status);
        foreach (string guid in growing)
            if (completedDict.GetValueOrDefault(guid) is { } plant)
            {
                OnBloom(plant);
                if (!isAwaited) unheardPrizes.Add(GetNurtureData(plant.Id).CMSData?.CollectionId ?? 0);
            }
        UpdateUserItemDatabase();
        // The game has begun without knowing of any prizes.
        _ = isFirst && Loadable is { IsCompleted: true } ? TryAndAutoClaimCollections() : ClaimUnheardPrizes();
    }

    /// What happens meanwhile may be missing in it: it is asked for again.
    async Task<Response<NurtureStatusResponse>> LookUp()
    {
        while (true)
        {
            await UntilFree();
            var before = turns.Last;
            var answer = await NurtureServices.FetchProgress();
            if (turns.Last == before) return answer;
        }
    }

    static void Apply(InventoryTransactionResponse? change) => GlobalData.UserData?.Inventory?.ApplyTransaction(change, raiseEvent: true, saveFlags: true);

    // ---- as much water as one can have ----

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

    /// Whether a reward for a garden tells of its water. That there was no room for any is mentioned once.
    public bool CanShowCurrency(Tollmere.Transactions.LineItem reward, long xpDelta)
    {
        if (!GameConstants.Configs.Nurture.CollectionEnabled || LevelBefore(xpDelta) < GameConstants.Configs.Nurture.MinLevelToEarnWater) return false;
        if (reward.c > 0) return true;
        if (IsDesignRewardMaxWaterShown) return false;
        return IsDesignRewardMaxWaterShown = true;
    }

    static int LevelBefore(long xpDelta) => UserLevelUtils.GetLevel((GlobalData.UserData?.Profile?.PlayerXpState?.Xp ?? 0) - xpDelta);
}
