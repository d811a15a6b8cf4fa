namespace Hollyrest.Backend.Content;

/// The catalogue of things for gardens, a line each. What players read about them stands in Words/Items.*.txt.
static partial class Items
{
    public static IReadOnlyList<Item> All { get; } = [.. Growing, .. Made, .. Alive];
}
