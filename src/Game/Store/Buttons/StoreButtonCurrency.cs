using Tollmere.Econ;

namespace Hollyrest;

/// Coins for diamonds, or the other way.
public class StoreButtonCurrency : StoreButton
{
    /// What lies behind the heap.
    readonly SceneObject coinLight = null!, diamondLight = null!;

    readonly StoreSynchronizedShineAnimation synchronizedShineAnimation = null!;

    /// By which lessons find the pack: StoreSynchronizedAnimCoins500.
    readonly UITarget identifier = null!;

    /// Over the tag of an offer that is made once.
    readonly SceneObject tagSheen = null!;

    readonly StoreButtonCurrencyFirstPurchaseAnimation firstPurchaseAnimation = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        bool isDiamonds = StoreItemData?.Rewards is [{ id: Currency.Diamonds }, ..];
        (coinLight.ActiveSelf, diamondLight.ActiveSelf) = (!isDiamonds, isDiamonds);
        synchronizedShineAnimation.Pack = StoreItemData;
        identifier.SetTarget(StoreItemData?.Rewards is [var reward, ..] ? $"StoreSynchronizedAnim{(isDiamonds ? "Diamonds" : "Coins")}{reward.c}" : "");
        tagSheen.ActiveSelf = "1ST PURCHASE".Equals(StoreItemData?.SaleLabel, StringComparison.OrdinalIgnoreCase);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (StoreItemData is not null) firstPurchaseAnimation.Set(StoreItemData);
    }

    public override void Clear()
    {
        base.Clear();
        firstPurchaseAnimation.Clear();
    }
}
