using Tollmere.Transactions;

namespace Hollyrest;

/// One picture of a currency, which flies.
public class FlyUpReward : Component
{
    readonly ImageLoader? image;

    /// 0 stands for all that have no drawing here.
    public int CurrencyType { get; set; }

    /// What trails behind it, by name.
    public string ParticleEmitter { get; set; } = "";

    public void SetData(LineItem lineItem) => image?.SetData(lineItem.IsCoopToken()
        ? GlobalData.CoopData?.CurrencyData?.ImageMedium
        : LineItemUtils.UpdateVisualReward(lineItem).GetLineItemImage());
}
