using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using static Hollyrest.Backend.Content.Rarity;

namespace Hollyrest.Backend.Content;

/// A plant that players grow from seed packs. It ends as the item of the same name.
sealed record Seed(int Id, Region Region, string Thing, Rarity Rarity) : Fact(Id)
{
    /// Ordered by region, the rarest last.
    public static IReadOnlyList<Seed> All { get; } =
    [
        new(1001, Region.Meadow, "oxeye daisy", Common),
        new(1002, Region.Meadow, "field poppy", Common),
        new(1003, Region.Meadow, "cornflower", Common),
        new(1004, Region.Meadow, "purple coneflower", Uncommon),
        new(1005, Region.Meadow, "foxglove", Uncommon),
        new(1006, Region.Meadow, "snake's head fritillary", Rare),

        new(1007, Region.Alps, "alpine aster", Common),
        new(1008, Region.Alps, "gentian", Common),
        new(1009, Region.Alps, "lupin, violet", Uncommon),
        new(1010, Region.Alps, "Turk's cap lily", Uncommon),
        new(1011, Region.Alps, "edelweiss", Rare),
        new(1012, Region.Alps, "lady's slipper", Epic),

        new(1013, Region.Desert, "desert marigold", Common),
        new(1014, Region.Desert, "gazania", Common),
        new(1015, Region.Desert, "firecracker penstemon", Uncommon),
        new(1016, Region.Desert, "prickly poppy", Uncommon),
        new(1017, Region.Desert, "claret cup", Rare),
        new(1018, Region.Desert, "queen of the night", Epic),

        new(1019, Region.Rainforest, "canna", Common),
        new(1020, Region.Rainforest, "flamingo flower", Uncommon),
        new(1021, Region.Rainforest, "bird of paradise", Rare),
        new(1022, Region.Rainforest, "torch ginger", Rare),
        new(1023, Region.Rainforest, "moth orchid, pink", Epic),
        new(1024, Region.Rainforest, "king's slipper", Legendary),
    ];

    static readonly Dictionary<int, Seed> byId = All.ToDictionary(static seed => seed.Id);

    public static Seed? Find(int id) => byId.GetValueOrDefault(id);
    public static Seed? Of(Item item) => All.FirstOrDefault(seed => seed.Thing == item.Thing);

    public Item Item { get; } = Items.Of(Thing);

    public override Words Name => Item.Name;

    public string PackKey => Goods.Key(Verrow.Common.Constants.ConstTables.Nurture, Id);

    /// Address of the scene on the card that players keep of a grown plant.
    public string Card => $"nursery/{Item.Slug}-kept";

    public IReadOnlyList<Stage> Stages => [.. Enum.GetValues<Growth>().Select(growth => new Stage(this, growth))];

    public sealed record Stage(Seed Seed, Growth Growth) : Fact(Seed.Id * 10 + (int)Growth)
    {
        public override Words Name => Words.Of("stage " + Growth);

        /// Drops of water that it takes to reach this stage.
        public int Water => Prices.WaterForGrowing(Seed.Rarity, Growth);

        public string Address => $"nursery/{Seed.Item.Slug}-{Assets.Slug($"{Growth}")}";
    }
}
