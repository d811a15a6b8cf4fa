using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Lists the ways to get a seed pack that the player lacks: ask friends, trade with other players, or buy a box.
public class SeedPackRequestPopup : Panel
{
    readonly SceneObject rows = null!;

    int seedPackId;

    public override void OnCreate() => this.Listen(GameEvent.SeedPackBoxOpened, TrackBoxPurchase, whileEnabled: true);

    void TrackBoxPurchase()
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        EventManager.Invoke(AnalyticsEvent.TrackUI, record with { InteractionType = UIInteractionType.Tap, InteractionObject = "buy_collection_box" });
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref seedPackId);
    }

    public override void Refresh()
    {
        base.Refresh();
        ClearRows();
        Add<SeedPackRequestAskFriendsLayout>(seedPackId);
        Add<SeedPackRequestFacebookGroupLayout>(seedPackId);
        if (Engine.Get<StoreManager>()?.GetStoreFront("SeedPackBoxContext")?.Items.Find(CanContainSeedPack) is { } box) Add<StoreButtonSeedPackBox>(box);
    }

    /// Returns whether the box may contain the seed pack. Some boxes only hold the plants of one region.
    bool CanContainSeedPack(StoreItemData offer) => StoreUtils.IsVisible(offer) && offer.Rewards.Exists(reward =>
        reward.IsSeedPackBox() && GlobalData.GameData?.SeedPackBoxes[reward.id]?.NurtureIds.Contains(seedPackId) == true);

    void Add<T>(object data) where T : Layout
    {
        var row = CreateUtils.Create<T>(rows, typeof(T).Name);
        row?.SetData(data);
        row?.Refresh();
    }

    void ClearRows()
    {
        foreach (var row in rows.Children.ToArray())
        {
            row.Get<Layout>()?.Clear();
            row.DestroyNow();
        }
    }

    public override void Clear()
    {
        base.Clear();
        ClearRows();
    }
}
