using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

/// Icons of the item categories, which the game shows over the slots of a garden. Those for small, medium and large plants depend on the climate.
static class CategoryIcons
{
    static readonly Dictionary<Category, string> icons = new()
    {
        [SmallPlant] = "Flower", [MediumPlant] = "FlowerTulip", [LargePlant] = "Tree", [GroundCover] = "Grass",
        [Category.Climbers] = "FlowerPoppy", [WallClimbers] = "FlowerPoppy", [AquaticPlant] = "FlowerLotus",
        [PottedPlant] = "SproutOutline", [TallPottedPlant] = "SproutOutline", [Pot] = "BucketOutline", [Benches] = "BenchBack",
        [ChairSets] = "TableChair", [DiningChair] = "ChairAccent", [Stool] = "Stool",
        [OutdoorSofa] = "Sofa", [DiningTable] = "TablePicnic", [CoffeeTable] = "TableFurniture",
        [SideTables] = "TableFurniture", [FirePit] = "Campfire", [Centerpiece] = "Fountain",
        [HangingDecor] = "CeilingLamp", [LightSconce] = "WallSconce", [WallDecor] = "ImageFrame",
        [GroundDecor] = "PostLamp", [TableDecor] = "Candle", [KidsDecor] = "TeddyBear", [PoolDecor] = "Waves",
        [Rugs] = "Rug", [Stone] = "Landslide", [Flooring] = "Checkerboard", [GroundFill] = "Grain", [Masonry] = "Wall",
        [Paint] = "FormatPaint", [Wood] = "PineTree", [Category.Water] = "Water",
        [Fauna] = "Rabbit", [AerialFauna] = "Butterfly", [AquaticFauna] = "Fish", [PerchedFauna] = "Bird",
    };

    static readonly Dictionary<(Category, Climate), string> byClimate = new()
    {
        [(LargePlant, Climate.Arid)] = "Cactus", [(LargePlant, Climate.Tropical)] = "PalmTree",
        [(MediumPlant, Climate.Arid)] = "Sprout", [(MediumPlant, Climate.Tropical)] = "Leaf",
        [(SmallPlant, Climate.Arid)] = "FlowerOutline",
    };

    public static IEnumerable<string> All => icons.Values.Concat(byClimate.Values).Distinct();

    public static string Find(Category category, Climate climate) => byClimate.GetValueOrDefault((category, climate)) ?? icons[category];
}
