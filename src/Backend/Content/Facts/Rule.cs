using static Hollyrest.Backend.Content.Hue;

namespace Hollyrest.Backend.Content;

/// A rule for gardens: at least Count items must have all of these properties.
sealed record Rule(int Id, string Text, int Count, params Enum[] RequiredProperties) : Fact(Id)
{
    public static IReadOnlyList<Rule> All { get; } =
    [
        new(1001, "something white", 2, White),
        new(1002, "something pink", 2, Pink),
        new(1003, "something blue", 1, Blue),
        new(1004, "something yellow", 1, Yellow),
        new(1005, "something red", 2, Red),
        new(1006, "for the bees", 2, Trait.LovedByBees),
        new(1007, "smells good", 2, Trait.Fragrant),
        new(1008, "made of wood", 1, ItemMaterial.Wood),
        new(1009, "made of stone", 2, ItemMaterial.Stone),
        new(1010, "good in vases", 2, Trait.GoodInVases),
        new(1011, "cottage garden", 4, GardenStyle.Cottage),
        new(1012, "moves", 2, Trait.Moves),
        new(1013, "something orange", 2, Orange),
        new(1014, "glows at night", 1, Trait.GlowsAtNight),
        new(1015, "good to eat", 2, Trait.Edible),
        new(1016, "evergreen", 2, Trait.Evergreen),
        new(1017, "made of metal", 1, ItemMaterial.Metal),
        new(1018, "modern garden", 3, GardenStyle.Modern),
        new(1019, "Japanese garden", 3, GardenStyle.Japanese),
        new(1020, "rustic garden", 3, GardenStyle.Rustic),
        new(1021, "formal garden", 3, GardenStyle.Formal),
        new(1022, "Mediterranean garden", 3, GardenStyle.Mediterranean),
    ];

    public override Words Name => Words.Filled("rule " + Text, Words.Of("rule counts", Count - 1));

    /// The game's name for this type of property.
    public static string NameOf(Enum want) => want switch
    {
        Category => "categories",
        Climate => "climates",
        Hue => "colors",
        Family => "item_types",
        ItemMaterial => "materials",
        GardenStyle => "styles",
        Trait => "traits",
        Motif => "patterns",
        _ => throw new NotSupportedException($"Items have no {want.GetType().Name}."),
    };

    public bool IsMetBy(Item item) => RequiredProperties.All(want => IsMet(want, item));

    public static bool IsMet(Enum want, Item item) => want switch
    {
        Category category => ((item.Category | item.Also) & category) != 0,
        Climate climate => (item.Climates & climate) != 0,
        Hue hue => (item.Hues & hue) != 0,
        ItemMaterial material => (item.Materials & material) != 0,
        GardenStyle style => (item.Styles & style) != 0,
        Trait trait => (item.Traits & trait) != 0,
        Motif motif => (item.Motif & motif) != 0,
        Family family => item.Family == family,
        _ => throw new NotSupportedException($"Items have no {want.GetType().Name}."),
    };
}
