namespace Hollyrest.Backend.Content;

/// Items that match, though each belongs in another slot. Once a player has placed one, the catalogue lists the others before its regular items.
sealed record ItemSet(int Id, string Text, params string[] Things) : Fact(Id)
{
    public static IReadOnlyList<ItemSet> All { get; } =
    [
        new(
            1001, "The beekeeper’s corner", "straw beehive", "bumblebees", "log bench", "English lavender",
            "sunflower", "white clover", "apple tree", "watering can, zinc"),
        new(
            1002, "Grandmother’s porch", "porch chair, white", "slatted bench, white", "hanging basket, red",
            "garden rose, pink", "climbing rose, pink", "pansy, yellow", "storm lantern, white", "cat, grey"),
        new(
            1003, "A table in Marrakesh", "mosaic table, blue", "pierced lamp, brass", "kilim, red", "glazed jar, blue",
            "bougainvillea", "date palm", "golden barrel", "terracotta", "storm lantern, brass"),
        new(
            1004, "The way to the tea house", "stone lantern", "bamboo spout", "Japanese maple, green", "hosta",
            "moss", "wood fern", "river pebbles", "koi", "paper lantern, white"),
        new(
            1005, "A camp in the desert", "chiminea", "boulder, sandstone", "prickly pear", "aloe",
            "umbrella thorn", "red gravel", "cairn", "tortoise", "kilim, blue"),
        new(
            1006, "After the monsoon", "elephant ear", "frangipani", "caladium", "water lily, white",
            "jade water", "frog, green", "paper lantern, apricot", "lobster claw"),
    ];

    public static int[] Of(Item item) => [.. All.Where(set => set.Things.Contains(item.Thing)).Select(static set => set.Id)];

    public int[] Items => [.. Things.Select(static thing => Content.Items.Of(thing).Id)];

    /// Internal name, which players never see.
    public override Words Name => Text;
}
