using System.Numerics;

namespace Hollyrest;

/// All endless offers that there are just now, one below the other.
public class StoreButtonEndlessOffer : Layout
{
    readonly Column container = null!;
    readonly EndlessOfferBannerLayout bannerPrefab = null!;

    static List<EndlessOfferData> Offers => Engine.Get<EndlessOfferManager>()?.GetVisibleEndlessOffers() ?? [];

    public override Vector2 GetSize() => base.GetSize() with { Y = Offers.Count * (bannerPrefab.GetSize().Y + container.Spacing) - container.Spacing };

    public override void SetData(object? data)
    {
        base.SetData(data);
        CreateUtils.Fill(container, bannerPrefab, Offers);
    }
}
