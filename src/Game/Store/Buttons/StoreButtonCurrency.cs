using Tollmere.Econ;

namespace Hollyrest;

/// Coins for diamonds, or the other way.
public class StoreButtonCurrency : StoreButton
{
    /// What lies behind the heap.
    readonly SceneObject coinLight = null!, diamondLight = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        bool isDiamonds = StoreItemData?.Rewards is [{ id: Currency.Diamonds }, ..];
        (coinLight.ActiveSelf, diamondLight.ActiveSelf) = (!isDiamonds, isDiamonds);
    }
}
