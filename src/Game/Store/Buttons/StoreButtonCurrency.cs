using Tollmere.Econ;

namespace Hollyrest;

/// Store button for a pack of coins or diamonds.
public class StoreButtonCurrency : StoreButton
{
    /// Backgrounds, of which only the one for the pack's currency is shown.
    readonly SceneObject coinBackground = null!, diamondBackground = null!;

    readonly StoreSynchronizedShineAnimation synchronizedShineAnimation = null!;

    /// Lets tutorial steps find the pack by currency and amount, as in "StoreSynchronizedAnimCoins500".
    readonly UITarget identifier = null!;

    readonly SceneObject tagSheen = null!;

    readonly StoreButtonCurrencyFirstPurchaseAnimation firstPurchaseAnimation = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        bool isDiamonds = StoreItemData?.Rewards is [{ id: Currency.Diamonds }, ..];
        (coinBackground.ActiveSelf, diamondBackground.ActiveSelf) = (!isDiamonds, isDiamonds);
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
