using Hollyrest.Backend.Gardens;
using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

/// A garden as players meet it: in which climate it lies, and what each of its places asks for.
sealed record Setting(int Id, string Garden, Climate Climate, Dictionary<string, Category> Places) : Fact(Id)
{
    static readonly Setting[] all =
    [
        new(1, "A Path to the Bench", Climate.Temperate, new()
        {
            ["bench"] = Benches,
            ["arch"] = Category.Climbers,
            ["tree"] = LargePlant,
            ["left border"] = SmallPlant,
            ["right border"] = SmallPlant,
            ["left pot"] = PottedPlant | Pot,
            ["right pot"] = PottedPlant | Pot,
            ["lawn piece"] = Centerpiece | GroundDecor,
            ["visitor"] = Fauna,
            ["air"] = AerialFauna,
            ["seat floor"] = Flooring,
        }),
    ];

    /// Those that have been built.
    public static IReadOnlyList<Setting> All { get; } = [.. all.Where(static setting => Gardens.Garden.All.Any(garden => garden.Name == setting.Garden))];

    public Garden Scene => Gardens.Garden.All.First(garden => garden.Name == Garden);
    public string Slug => Assets.Slug(Garden);

    public override Words Name => Words.Of(Garden);
    public Words Location => Words.Of(Garden, 1);
}
