using Tollmere.Econ;

namespace Hollyrest;

/// Shows a collection: its plants, those that are still missing, and the prize for completing it.
public class NurtureCollectionPopup : Panel
{
    readonly ImageLoader imageLoader = null!;
    readonly Label title = null!, subtitle = null!;
    readonly SceneObject completedTag = null!;
    readonly Container thumbnailContainer = null!;
    readonly GridLayout thumbnailGridLayout = new() { Options = new(new(24, 20), new(40, 20)) };
    readonly NurtureThumbnailLayout nurtureThumbnailLayout = null!;
    readonly CurrencyBadge waterBadge = null!, wateringCanBadge = null!;
    readonly SimpleTooltip insufficientWaterTooltip = null!;
    readonly Row rewardContainer = null!;
    readonly NurtureCollectionPrizeRewardLayoutv2 rewardLayout = null!;

    readonly NurtureStartGrowFromCollectionLayout startWithBoostLayout = null!;

    readonly List<NurtureCollectionPrizeRewardLayoutv2> rewards = [];
    NurtureCollectionData? collection;

    /// Whether the player has closed the popup. Seed packs that arrive during the closing animation don't count as seen.
    bool isClosedByPlayer;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();

    NurtureCollectionPopupAnimation PopupAnimation => Get<NurtureCollectionPopupAnimation>()!;

    IEnumerable<NurtureData> Plants => (collection?.CMSData?.NurtureIds ?? [])
        .Select(id => Manager?.GetNurtureData(id)).OfType<NurtureData>()
        .Where(static plant => plant.CMSData is not null);

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnNurtureCollectionClaimComplete, RefreshPrizeFooter);
        this.Listen(UIEvent.ShowWaterBadgeTooltip, () =>
        {
            insufficientWaterTooltip.SetLabel(StringConstants.Nurture.PlayChallengesToGetWater);
            insufficientWaterTooltip.ShowHide();
        });
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, thumbnailContainer.Refresh);
        this.Listen(GameEvent.OnInventoryChanged, () =>
        {
            RefreshBadges();
            thumbnailContainer.Refresh();
            UpdateBoosts();
        }, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref collection)) return;
        base.SetData(data);
        isClosedByPlayer = false;
        RefreshBadges();
        SetAnalytics(collection);
        EventManager.Invoke(UIEvent.OpenCollectionPopup);
        EventManager.Invoke(NUFEvent.OpenRegionPopup);
        if (HasSeeds) EventManager.Invoke(NUFEvent.OpenRegionWithSeeds);
    }

    void SetAnalytics(NurtureCollectionData shown)
    {
        if (shown.CMSData is not { } row || AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        (record.ScreenId, record.ScreenName, record.ScreenSubcategory) = ($"collection_{row.Name}", row.Name, "nurture_regions");
        record.ScreenContent = !shown.IsCompleted ? "" : shown.IsPrizeCollected ? "complete" : "claim_reward";
        (record.InteractionType, record.InteractionObject) = (UIAnalyticsEnums.UIInteractionType.Tap, $"{row.Id}");
    }

    void RefreshBadges() => NurseryScreen.ShowWater(waterBadge, wateringCanBadge);

    public override void Refresh()
    {
        base.Refresh();
        if (collection?.CMSData is not { } row) return;
        title.Text = row.Name;
        completedTag.ActiveSelf = collection.IsCompleted;
        PushThumbnailLayouts();
        imageLoader.SetData(AssetManager.GetPath(row.ImageId));
        ShowBoosts();
        PopupAnimation.Set(setImmediately: true, collection, thumbnailGridLayout);
        SpawnRewards(row);
        subtitle.Text = collection.IsCompleted ? StringConstants.Nurture.CollectionUpper : StringConstants.Nurture.CompleteRegion;
    }

    void ShowBoosts()
    {
        startWithBoostLayout.SetActive(CanStartWithBoost);
        if (!CanStartWithBoost) return;
        startWithBoostLayout.SetData(collection);
        startWithBoostLayout.Refresh();
    }

    /// Shows or hides the row for boosts when the inventory has changed, and resizes the popup to match.
    void UpdateBoosts()
    {
        bool wereShown = startWithBoostLayout.Object.ActiveSelf;
        ShowBoosts();
        if (startWithBoostLayout.Object.ActiveSelf != wereShown) RefreshPrizeFooter();
    }

    bool CanStartWithBoost =>
        NUFManager.IsOver && !NurtureUtils.IsGrowingAny() && HasBoost && HasSeeds;

    bool HasSeeds => Plants.Any(static plant => plant.GetSeedPackCount() > 0);

    bool HasBoost => GlobalData.UserData?.Inventory is { } inventory
        && (inventory.GetCount(Table.Currency, Currency.BoostSprout) > 0
            || (inventory.GetCount(Table.Currency, Currency.GuaranteeNew) > 0 && NurtureGrowPopup.CanGuaranteeNewPlant(collection)));

    void PushThumbnailLayouts()
    {
        thumbnailContainer.Clear();
        // A wide window makes the cells wider, but not higher.
        var cell = thumbnailGridLayout.GetCellSize(thumbnailContainer, nurtureThumbnailLayout);
        thumbnailGridLayout.CellSize = cell with { Y = nurtureThumbnailLayout.GetSize().Y };
        thumbnailContainer.ChildLayout = thumbnailGridLayout;
        var tiles = Plants.Select(plant => new NurtureThumbnailLayout.Data { CollectionData = collection, NurtureData = plant });
        thumbnailContainer.PushList(tiles, nurtureThumbnailLayout);
        thumbnailContainer.RefreshLayouts();
    }

    void SpawnRewards(NurtureCollectionCMSData row)
    {
        DestroyRewards();
        foreach (var reward in row.Rewards)
        {
            var one = CreateUtils.AddChild(rewardContainer, rewardLayout);
            one.SetData(reward);
            rewards.Add(one);
        }
    }

    void DestroyRewards()
    {
        foreach (var one in rewards) one.Object.DestroyNow();
        rewards.Clear();
    }

    public void RefreshPrizeFooter()
    {
        if (collection is null) return;
        PopupAnimation.Set(setImmediately: false, collection, thumbnailGridLayout);
    }

    /// Marks the seed packs in this collection as seen. A plant that the player has never had seeds of is left out, so that its first seed pack is announced.
    void MarkSeedPacksSeen()
    {
        foreach (var plant in Plants.Where(static plant => plant.IsFound)) SeenSeedPacks.Add(plant);
    }

    public override void OnClosePressed()
    {
        MarkSeedPacksSeen();
        isClosedByPlayer = true;
        base.OnClosePressed();
    }

    /// Leaving in another way, such as by planting a seed, also marks the seed packs as seen.
    public override void Close()
    {
        base.Close();
        if (!isClosedByPlayer) MarkSeedPacksSeen();
        EventManager.Invoke(UIEvent.CloseNurtureCollectionPopup);
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
        thumbnailContainer.Clear();
        DestroyRewards();
    }
}
