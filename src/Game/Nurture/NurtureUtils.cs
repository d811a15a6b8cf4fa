using System.Globalization;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Rules of the nursery, applied to data that the game already has.
public static partial class NurtureUtils
{
    static NurtureManager? Manager => Engine.Get<NurtureManager>();
    static GameData? Content => GlobalData.GameData;

    static int Owned(int table, int id) => GlobalData.UserData?.Inventory?.GetCount(table, id) ?? 0;

    // ---- what the player can do next ----

    public static bool CanStartNurture() => Manager is not null && Owned(Table.Currency, Currency.Water) >= GameConstants.Configs.Nurture.InitialStageCost;
    public static bool CanGrow(string guid) =>
        Manager?.GetNurtureData(guid) is { HasProgress: true } plant && GlobalData.UserData?.Inventory?.Has(OverrideCosts(plant)) == true;
    public static bool CanGrowAny() => Manager?.GetInProgressGuids().Exists(CanGrow) ?? false;
    public static bool CanStartNurtureFromCollection() => Manager?.GetAllCollectionIds()?.Exists(IsCollectionAvailable) ?? false;

    public static bool CanGrowOrStartNurture()
    {
        if (Manager is not { } manager || GameConstants.Configs.Nurture.CollectionEnabled && !CanStartNurtureFromCollection()) return false;
        return manager.InProgressCount > 0 ? CanGrowAny() : CanStartNurture();
    }

    /// Whether the player has enough water, and something to use it for: a growing plant, a seed pack or a box.
    public static bool HasSomethingToGrow() =>
        CanGrowOrStartNurture() && (Manager!.InProgressCount > 0 || GetNurturesInInventoryCount() + GetSeedPackBoxesInInventoryCount() > 0);

    /// The stage of the plant that began first.
    public static int GetCurrentNurturePhase() =>
        Manager is { InProgressCount: > 0 } manager ? manager.GetNurtureData(manager.GetInProgressGuids()[0])?.StageIndex ?? 0 : 0;

    // ---- plants and what they grow into ----

    public static bool IsItemUnlockWithNurture(ItemData? item) => item is { IsNurturable: true }
        && Manager?.CompletedDict.Values.Any(grown => grown.IsCompleted && Content?.Nurtures[grown.Id]?.ItemId == item.Id) == true;

    public static bool IsItemUnlockWithNurture(int itemId) => IsItemUnlockWithNurture(Content?.Items[itemId]);

    /// Whether an item has to be grown first. With collections, common and uncommon items can always be bought.
    public static bool LockedByNurture(ItemData item) =>
        item.IsNurturable && !IsItemUnlockWithNurture(item) && !item.IsNurtureUncommonOrBelow();

    public static bool IsNurtureUnlocked(int nurtureId) => Manager?.CompletedDict.Values.Any(grown => grown.Id == nurtureId && grown.IsCompleted) ?? false;
    public static bool IsNurtureGrown(int nurtureId) => Manager?.GetNurtureData(nurtureId).IsCompleted ?? false;
    public static bool IsNurtureInProgress(int nurtureId) => Manager?.GetNurtureData(nurtureId).HasProgress ?? false;
    public static bool IsNurtureCurrentlyGrowing(int nurtureId) => Manager?.GetNurtureData(nurtureId).IsGrowing ?? false;
    public static bool IsNurtureNew(int nurtureId) => !IsNurtureGrown(nurtureId) && !IsNurtureInProgress(nurtureId) && Owned(Table.Nurture, nurtureId) == 1;

    /// Whether the box guarantees a new plant, and there is one left that the player hasn't found.
    public static bool HasGuaranteedNewPlant(SeedPackBoxCMSData box) =>
        box.GuaranteedNew && box.NurtureIds.Exists(static id => Manager?.GetNurtureData(id).IsFound != true);

    // ---- collections ----

    public static bool IsCollectionAvailable(int collectionId) => Manager?.NurtureCollections?.Find(one => one.Id == collectionId)?.Unlocked ?? false;
    public static bool IsCollectionComplete(int collectionId) => Manager?.GetCollectionData(collectionId).IsCompleted ?? false;
    public static bool IsCollectionClaimable(NurtureCollectionProgressDto progress) =>
        progress is { PrizeCollected: false, Unlocked: true, IsPrizeClaimable: true };
    public static bool CanClaimCollectionPrize() => GetClaimableCollectionCount() > 0;
    public static int GetClaimableCollectionCount() => Manager?.CollectionProgressDict.Values.Count(IsCollectionClaimable) ?? 0;

    public static NurtureCollectionData? GetGrowingCollection() =>
        Manager?.GetAllCollectionIds()?.Select(Manager.GetCollectionData).FirstOrDefault(static one => one.IsGrowing);
    public static bool IsGrowingAny() => GetGrowingCollection() is not null;

    /// Number of plants in a collection that are growing or have seed packs, and whose garden item the player hasn't won yet.
    public static int GetNewGrowableCount(int collectionId)
    {
        var growing = Manager?.GetInProgressIds() ?? [];
        return Content?.NurtureCollections[collectionId]?.NurtureIds.Count(id =>
            (growing.Contains(id) || Owned(Table.Nurture, id) > 0) && Content.Nurtures[id] is { } plant && !IsItemUnlockWithNurture(plant.ItemId)) ?? 0;
    }

    public static Dictionary<int, List<NurtureData>> NurtureDataToCollectionMap(IEnumerable<LineItem> seedPacks)
    {
        var map = new Dictionary<int, List<NurtureData>>();
        foreach (var item in seedPacks)
        {
            if (!item.IsNurture()) Log.LogError($"LineItem {item} is not a nurture");
            else if (Manager?.GetNurtureData(item.id) is { CMSData: { } row } plant)
            {
                if (!map.TryGetValue(row.CollectionId, out var plants)) map[row.CollectionId] = plants = [];
                plants.Add(plant);
            }
        }
        return map;
    }

    // ---- what the player owns ----

    public static long GetNurturesInInventoryCount() => CountAll(Table.Nurture);
    public static long GetSeedPackBoxesInInventoryCount() => CountAll(Table.SeedPackBox);
    static long CountAll(int table) => GlobalData.UserData?.Inventory?.GetOwnedLineItems(table).Sum(static item => item.c) ?? 0;

    // ---- order ----

    /// Those that were grown last come first.
    public static int NurtureIdSort(int a, int b, IEnumerable<NurtureProgressDto> completed) =>
        GetLatestCompletedOn(b, completed).CompareTo(GetLatestCompletedOn(a, completed));

    public static DateTime GetLatestCompletedOn(int nurtureId, IEnumerable<NurtureProgressDto> completed) =>
        completed.Where(one => one.Id == nurtureId).Max(static one => one.CompletedOn) ?? DateTime.MinValue;

    /// The rarest come first.
    public static int NurtureRaritySort(NurtureData a, NurtureData b) => (b.Rarity?.Weight ?? 0).CompareTo(a.Rarity?.Weight ?? 0);

    // ---- sprouts ----

    public static string GetClimateName(int nurtureId) => Content?.Nurtures[nurtureId] is { } plant && Content.Items[plant.ItemId] is { } item
        ? ClimateUtils.GetClimateString(item.Climate, onlyFirst: true).ToLowerInvariant()
        : "";

    public static string GetSproutImageAddress(int nurtureId) => AssetManager.GetPath(Content?.Nurtures[nurtureId]?.SproutImageId ?? 0) ?? "";

    public static YouFoundASproutPopupData CreateYouFoundASproutPopupData(int nurtureId, long endTime) => new()
    {
        NurtureId = nurtureId,
        ShareImageKey = GetClimateName(nurtureId),
        ImageAddress = GetSproutImageAddress(nurtureId),
        WaterReward = GameConstants.Configs.Nurture.NurseryBabySproutShareConfigData.WaterReward,
        EndTime = endTime,
    };

    public static YouFoundASproutPopupData ToYouFoundASproutPopupData(NurtureSproutBadgeData badge) =>
        CreateYouFoundASproutPopupData(badge.NurtureId, badge.EndTime);

    public static YouFoundASproutPopupData? ToYouFoundASproutPopupData(SproutDto? sprout) =>
        int.TryParse(sprout?.Id, CultureInfo.InvariantCulture, out int id) ? CreateYouFoundASproutPopupData(id, Time.ToLong(sprout.ExpiresOn)) : null;

    /// What the player gets for a sprout that a friend plants: water, and a step towards the rewards for invitations while there are any left.
    public static NurseryRewardPanelGroupData CreateNurseryRewardPanelGroupData(string title, string description, int waterCount, Picture? diamondProgressIcon)
    {
        var water = new LineItem(Table.Currency, Currency.Water, waterCount);
        var filled = new NurseryRewardGroupData
        {
            IconAddress = LineItemUtils.GetCurrencyImage(water),
            Title = TextFormat.ToCurrencyName(water) ?? "",
            Description = string.Format(StringConstants.BabySproutSharing.WaterFilledTo, TextFormat.ToCurrencyLabel(water)),
        };
        var step = new NurseryRewardGroupData
        {
            IconSprite = diamondProgressIcon,
            Title = TextFormat.ToCurrencyName(new(Table.Currency, Currency.Diamonds, 2)) ?? "",
            Description = StringConstants.BabySproutSharing.InviteProgress,
        };
        bool hasAllPrizes = Engine.Get<InviteManager>() is { IsCompleted: true };
        return new() { Title = title, Description = description, Rewards = hasAllPrizes ? [filled] : [filled, step] };
    }
}
