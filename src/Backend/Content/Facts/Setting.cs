using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using Stage;
using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

/// A garden that players can design: its climate, and the categories of items that each slot accepts.
sealed record Setting(int Id, string Garden, Climate Climate, Dictionary<string, Category> Places) : Fact(Id), IRotating
{
    public static IReadOnlyList<Setting> All { get; } =
    [
        new(1, "A Path to the Bench", Climate.Temperate, new()
        {
            ["bench"] = Benches,
            ["arch"] = Category.Climbers,
            ["tree"] = LargePlant,
            ["left-border"] = SmallPlant,
            ["right-border"] = SmallPlant,
            ["left-pot"] = PottedPlant | Pot,
            ["right-pot"] = PottedPlant | Pot,
            ["lawn-piece"] = Centerpiece | GroundDecor,
            ["visitor"] = Fauna,
            ["air"] = AerialFauna,
            ["seat-floor"] = Flooring,
        }),
        new(2, "Maple and Ember", Climate.Temperate, new()
        {
            ["fire"] = FirePit,
            ["seats"] = ChairSets,
            ["tree"] = LargePlant,
            ["small-tree"] = LargePlant | MediumPlant,
            ["grasses"] = MediumPlant,
            ["border"] = SmallPlant,
            ["planter"] = PottedPlant | Pot,
            ["lantern"] = GroundDecor,
            ["rug"] = Rugs,
            ["visitor"] = Fauna,
            ["fence-post"] = PerchedFauna,
            ["terrace"] = Flooring,
        }),
        new(3, "The Blue Courtyard", Climate.Arid, new()
        {
            ["niche"] = OutdoorSofa | Benches,
            ["table"] = CoffeeTable,
            ["table-top"] = TableDecor,
            ["palm"] = LargePlant,
            ["corner"] = LargePlant,
            ["pots"] = PottedPlant | Pot,
            ["cacti"] = SmallPlant,
            ["front-pot"] = TallPottedPlant | PottedPlant | Pot,
            ["wall-left"] = WallClimbers | WallDecor,
            ["wall-right"] = WallDecor | LightSconce,
            ["pool-plants"] = AquaticPlant,
            ["arch"] = HangingDecor,
            ["floor"] = Flooring,
            ["walls"] = Paint,
        }),
        new(4, "Dry River", Climate.Arid, new()
        {
            ["giant"] = LargePlant | MediumPlant,
            ["tree"] = LargePlant,
            ["bench"] = Benches,
            ["barrels"] = SmallPlant,
            ["agaves"] = MediumPlant,
            ["rock"] = Category.Stone,
            ["far-bank"] = MediumPlant,
            ["ground-cover"] = GroundCover,
            ["fire"] = FirePit,
            ["surprise"] = GroundDecor | Centerpiece,
            ["visitor"] = Fauna,
            ["riverbed"] = GroundFill,
        }),
        new(5, "Lotus Steps", Climate.Tropical, new()
        {
            ["lotus"] = AquaticPlant,
            ["pads"] = AquaticPlant,
            ["fish"] = AquaticFauna,
            ["lanterns"] = GroundDecor,
            ["left-leaves"] = MediumPlant,
            ["right-leaves"] = MediumPlant,
            ["palm"] = LargePlant,
            ["tree"] = LargePlant,
            ["bank"] = MediumPlant,
            ["spout"] = Centerpiece,
            ["visitor"] = Fauna,
            ["gate"] = HangingDecor,
            ["pond"] = Category.Water,
        }),
        new(6, "Above the Harbour", Climate.Temperate, new()
        {
            ["sofa"] = OutdoorSofa | Benches,
            ["armchairs"] = ChairSets,
            ["fire"] = FirePit,
            ["rug"] = Rugs,
            ["tree"] = LargePlant | MediumPlant,
            ["right-planter"] = MediumPlant,
            ["railing-box"] = SmallPlant,
            ["lamps"] = GroundDecor,
            ["left-pot"] = TallPottedPlant | PottedPlant | Pot,
            ["right-pot"] = PottedPlant | Pot,
            ["lantern"] = TableDecor,
            ["visitor"] = Fauna,
            ["deck"] = Flooring,
        }),
    ];

    public DateTime Since { get; init; }

    static readonly string? coinsKey = Goods.Coins(0).CommodityKey;

    public static Setting? Find(int id) => All.FirstOrDefault(setting => setting.Id == id);

    /// Accepted categories by slot, in the order in which the game numbers the slots.
    public IReadOnlyList<Category> Slots { get; } = [.. Gardens.Garden.All.First(garden => garden.Name == Garden).Places.Select(place => Places[place.Name])];

    /// Items for a slot that suit the climate and that every player can buy for coins.
    public IEnumerable<Item> CommonItemsFor(Category asked) => Items.All.Where(item => (item.Category & asked) != 0
        && (item.Climates == Climate.Any || (item.Climates & Climate) != 0)
        && item is { IsKeepsake: false, Month: null, Level: <= 1, Grade: Grade.Plain or Grade.Good, IsUnlockedByGrowing: false }
        && item.Price.CommodityKey == coinsKey);

    /// Random items that every player can buy, one for each kind of slot, in random order.
    public IEnumerable<Item> Choose(Random random)
    {
        var chosen = new HashSet<Item>();
        foreach (var asked in Slots.Distinct().OrderBy(_ => random.Next()))
        {
            Item[] fitting = [.. CommonItemsFor(asked).Where(item => !chosen.Contains(item))];
            if (fitting.Length == 0) continue;
            var next = fitting[random.Next(fitting.Length)];
            chosen.Add(next);
            yield return next;
        }
    }

    public Garden Scene => Gardens.Garden.All.First(garden => garden.Name == Garden);
    public Bundle Make() => Scene.MakeForGame(place => Numbers.OfFlags(Places[place.Name]));
    public string Slug => Assets.Slug(Garden);

    public override Words Name => Words.Of(Garden);
    public Words Location => Words.Of(Garden, 1);
    public Words Kind => Words.Of(Garden, 2);
}
