using System.Numerics;

namespace Hollyrest;

/// All endless offers that there are just now, one below the other.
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

    /// The store arranges itself anew once it is known what there is now.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (shown.TrueForAll(static offer => offer.IsAvailable)) return;
        shown = [];
        EventManager.Invoke(GameEvent.OnEndlessOfferEnded);
    }
}
