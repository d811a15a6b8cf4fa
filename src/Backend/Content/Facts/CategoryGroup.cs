using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

/// Categories for which players have the same filters.
sealed record CategoryGroup(int Id, Category Categories, params string[] Filters) : Fact(Id)
{
    const Category surfaces = Flooring | GroundFill | Masonry | Paint | Wood | Category.Water, animals = Fauna | AerialFauna | AquaticFauna | PerchedFauna;

    public static IReadOnlyList<CategoryGroup> All { get; } =
    [
        new(1, Content.Categories.Growing, "Color", "Climate", "Type", "Style", "Trait"),
        new(2, surfaces, "Color", "Material", "Pattern", "Style", "Trait"),
        new(3, animals, "Color", "Climate", "Style", "Trait"),
        new(4, ~(Content.Categories.Growing | surfaces | animals), "Color", "Material", "Type", "Style", "Trait", "Pattern"),
    ];

    public override Words Name => "group";
}
