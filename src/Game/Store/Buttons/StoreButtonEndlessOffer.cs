using System.Numerics;

namespace Hollyrest;

/// Shows the banners of all current endless offers, one below the other.
public class StoreButtonEndlessOffer : Layout
{
    readonly Column container = null!;
    readonly EndlessOfferBannerLayout bannerPrefab = null!;

    List<EndlessOfferData> shown = [];

    static List<EndlessOfferData> Offers => Engine.Get<EndlessOfferManager>()?.GetVisibleEndlessOffers() ?? [];

    public override Vector2 GetSize() => base.GetSize() with { Y = Offers.Count * (bannerPrefab.GetSize().Y + container.Spacing) - container.Spacing };

    public override void SetData(object? data)
    {
        base.SetData(data);
        CreateUtils.Fill(container, bannerPrefab, shown = Offers);
    }

    /// Reports once that an offer has ended. The store refreshes when EndlessOfferManager has fetched the new offers.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (shown.TrueForAll(static offer => offer.IsAvailable)) return;
        shown = [];
        EventManager.Invoke(GameEvent.OnEndlessOfferEnded);
    }
}
