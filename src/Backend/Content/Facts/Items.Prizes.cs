using static Hollyrest.Backend.Content.Category;
using static Hollyrest.Backend.Content.Grade;
using static Hollyrest.Backend.Content.Hue;
using static Hollyrest.Backend.Content.GardenStyle;
using static Hollyrest.Backend.Content.ItemMaterial;

namespace Hollyrest.Backend.Content;

// Items that can't be bought, but only won by teams.
static partial class Items
{
    static IEnumerable<Item> Prizes => ((Item[])
    [
        new(2401, "peacock in bloom", Family.Ornament, Centerpiece, anywhere, Precious, Blue | Purple | Pink, Cottage | Formal, 0, ItemMaterial.Stone),
        new(2402, "stag in bloom", Family.Ornament, Centerpiece, anywhere, Precious, Orange | Yellow, Rustic | Cottage, 0, Metal),
        new(2403, "whale in bloom", Family.Ornament, Centerpiece, anywhere, Precious, Blue | White, Modern | Cottage, 0, Metal),
    ]).Select(static item => item with { AwardedBy = "coop" });
}
