using static Hollyrest.Backend.Content.Rarity;

namespace Hollyrest.Backend.Content;

/// A box of seed packs: how many, and what it promises to hold.
sealed record SeedBox(int Id, string Text, int Packs, string Paper) : Fact(Id)
{
    public static readonly SeedBox
        Meadow = new(1001, "meadow", 1, "#4E9F3D #A8DC8A") { Region = Region.Meadow },
        Alps = new(1002, "alps", 1, "#3E78B4 #A8CCF0") { Region = Region.Alps },
        Desert = new(1003, "desert", 1, "#C4683A #F4B88A") { Region = Region.Desert },
        Rainforest = new(1004, "rainforest", 1, "#1F7A6A #7ED0B8") { Region = Region.Rainforest },
        Mixed = new(1005, "mixed", 1, "#A87C48 #F0D8B0"),
        Gardener = new(1006, "gardener", 3, "#C9506E #F8A8BC") { GuaranteedRarity = Uncommon, GuaranteedPacks = 1 },
        Collector = new(1007, "collector", 5, "#C98A22 #FFDC86") { GuaranteedRarity = Rare, GuaranteedPacks = 1 },
        Discovery = new(1008, "discovery", 1, "#8FA0B4 #FFFFFF") { HasNewPlant = true },
        Rarity = new(1009, "rarity", 1, "#5A3CA0 #A88CF0") { GuaranteedRarity = Rare, GuaranteedPacks = 1 };

    public static IReadOnlyList<SeedBox> All { get; } = [Meadow, Alps, Desert, Rainforest, Mixed, Gardener, Collector, Discovery, Rarity];

    /// Boxes that players can get for surplus seed packs. When all plants are found, another box replaces the one that guarantees a new plant.
    public static SeedBox[] ForExchange(bool hasFoundAll) => [Gardener, hasFoundAll ? Rainforest : Discovery, Rarity];

    public static SeedBox? Find(int id) => All.FirstOrDefault(box => box.Id == id);

    /// Region from which all packs come, or null for any.
    public Region? Region { get; init; }

    /// Guaranteed rarity, and the lowest number of packs that have it.
    public Rarity? GuaranteedRarity { get; init; }
    public int GuaranteedPacks { get; init; }

    /// Whether one pack is guaranteed to be of a plant that the player hasn't found, as long as there is one.
    public bool HasNewPlant { get; init; }

    public IEnumerable<Seed> Seeds => Region?.Seeds ?? Seed.All;

    public string Picture => $"nursery/box-{Text}";

    public override Words Name => Words.Of("seed box " + Text);
}
