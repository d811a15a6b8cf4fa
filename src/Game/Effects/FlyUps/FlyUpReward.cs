using Tollmere.Transactions;

namespace Hollyrest;

/// Flying image of a currency.
public class FlyUpReward : Component
{
    readonly ImageLoader? image;

    /// Id of the currency, or 0 for the template that all currencies without one of their own share.
    public int CurrencyType { get; set; }

    /// Name of the RemoteParticleEmitter that draws the trail.
    public string ParticleEmitter { get; set; } = "";

    public void SetData(LineItem lineItem) => image?.SetData(lineItem.IsCoopToken()
        ? GlobalData.CoopData?.CurrencyData?.ImageMedium
        : LineItemUtils.UpdateVisualReward(lineItem).GetLineItemImage());
}
