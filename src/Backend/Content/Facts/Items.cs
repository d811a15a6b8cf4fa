namespace Hollyrest.Backend.Content;

/// The catalogue of things for gardens, a line each. What players read about them stands in Words/Items.*.txt.
static partial class Items
{
    const Climate anywhere = Climate.Any;

    public static IReadOnlyList<Item> All { get; } = [.. Growing, .. Made, .. Alive, .. Keepsakes, .. Prizes, .. OfferItems];

    static readonly Dictionary<int, Item> byId = All.ToDictionary(static item => item.Id);

    public static Item? Find(int id) => byId.GetValueOrDefault(id);

    public static Item Of(string thing) => All.First(item => item.Thing == thing);
}
