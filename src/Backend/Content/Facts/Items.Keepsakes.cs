using static Hollyrest.Backend.Content.Category;
using static Hollyrest.Backend.Content.Grade;
using static Hollyrest.Backend.Content.Hue;
using static Hollyrest.Backend.Content.GardenStyle;
using static Hollyrest.Backend.Content.ItemMaterial;
using static Hollyrest.Backend.Content.Trait;

namespace Hollyrest.Backend.Content;

// Items that aren't sold individually. The pass of each month brings one, and the offer in the pond some others.
static partial class Items
{
    static IEnumerable<Item> Keepsakes => ((Item[])
    [
        new(2301, "ice fountain", Family.Fountain, Centerpiece, anywhere, Precious, Blue | White, Formal | Modern, Moves, ItemMaterial.Stone),
        new(2302, "camellia bower", Family.Bench, Benches, anywhere, Precious, Red | White, Cottage | Formal, 0, ItemMaterial.Wood),
        new(2303, "cherry bench", Family.Bench, Benches, anywhere, Precious, Pink | Brown, Japanese | Cottage, 0, ItemMaterial.Wood),
        new(2304, "tulip boat", Family.Ornament, Centerpiece, anywhere, Precious, Blue | Red | Yellow, Rustic | Cottage, 0, ItemMaterial.Wood),
        new(2305, "wisteria swing", Family.Bench, Benches, anywhere, Precious, Purple | White, Cottage, 0, ItemMaterial.Wood),
        new(2306, "rose swing", Family.Bench, Benches, anywhere, Precious, Pink | Green, Cottage, 0, ItemMaterial.Wood),
        new(2307, "lotus bowl", Family.Ornament, Centerpiece, anywhere, Precious, Blue | Pink, Japanese | Jungle, GlowsAtNight, Ceramic),
        new(2308, "sunflower cart", Family.Ornament, Centerpiece, anywhere, Precious, Yellow | Blue, Rustic | Cottage, 0, Metal | ItemMaterial.Wood),
        new(2309, "vine arbour", Family.Bench, Benches, anywhere, Precious, Purple | Green, Mediterranean | Rustic, 0, ItemMaterial.Wood),
        new(2310, "pumpkin cart", Family.Ornament, Centerpiece, anywhere, Precious, Orange | Brown, Rustic, 0, Metal | ItemMaterial.Wood),
        new(2311, "lantern tree", Family.Ornament, Centerpiece, anywhere, Precious, Orange | Red, Japanese | Cottage, GlowsAtNight, ItemMaterial.Wood),
        new(2312, "candle fir", Family.Ornament, Centerpiece, anywhere, Precious, Green | Yellow, Cottage | Formal, GlowsAtNight | Evergreen, ItemMaterial.Wood),
    ]).Select(static item => item with { AwardedBy = "Rozivo Pass" });

    static IEnumerable<Item> OfferItems => ((Item[])
    [
        new(2501, "frog king", Family.Ornament, Centerpiece, anywhere, Precious, Green | Cream, Cottage | Formal, Moves, ItemMaterial.Stone) { Also = GroundDecor },
        new(2502, "swallows", Family.Bird, AerialFauna, anywhere, Precious, Blue | White, Cottage | Rustic, Moves) { Also = PerchedFauna },
    ]).Select(static item => item with { AwardedBy = "endlessOffer" });
}
