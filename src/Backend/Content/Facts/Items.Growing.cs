using static Hollyrest.Backend.Content.Category;
using static Hollyrest.Backend.Content.Climate;
using static Hollyrest.Backend.Content.Family;
using static Hollyrest.Backend.Content.Grade;
using static Hollyrest.Backend.Content.Hue;
using static Hollyrest.Backend.Content.GardenStyle;
using static Hollyrest.Backend.Content.Trait;

namespace Hollyrest.Backend.Content;

// Plants. Species has the gardening facts about them.
static partial class Items
{
    static Item[] Growing =>
    [
        // ---- trees ----
        new(1001, "Yoshino cherry", Tree, LargePlant, Temperate, Fine, Pink, Japanese | Cottage, LovedByBees),
        new(1002, "English oak", Tree, LargePlant, Temperate, Good, Green, Woodland | Cottage, FieryAutumn),
        new(1003, "silver birch", Tree, LargePlant, Temperate, Plain, Green | White, Woodland | Modern, FieryAutumn),
        new(1004, "star magnolia", Tree, LargePlant, Temperate, Good, White | Pink, Japanese | Formal, Fragrant),
        new(1005, "apple tree", Tree, LargePlant, Temperate, Plain, Green | Red, Cottage | Rustic, Edible | LovedByBees),
        new(1020, "sugar maple, red", Tree, LargePlant, Temperate, Good, Red, Woodland | Rustic, FieryAutumn),
        new(1021, "sugar maple, orange", Tree, LargePlant, Temperate, Plain, Orange, Woodland | Rustic, FieryAutumn),
        new(1022, "sugar maple, gold", Tree, LargePlant, Temperate, Plain, Yellow, Woodland | Rustic, FieryAutumn),
        new(1023, "Japanese maple, crimson", Tree, LargePlant, Temperate, Fine, Red, Japanese | Modern, FieryAutumn),
        new(1024, "Japanese maple, green", Tree, LargePlant, Temperate, Good, Green, Japanese, FieryAutumn),
        new(1025, "weeping willow", Tree, LargePlant, Temperate, Good, Green, Woodland | Cottage) { Level = 3 },
        new(1026, "Norway spruce", Conifer, LargePlant, Temperate, Plain, Green, Woodland, Evergreen | Fragrant),
        new(1027, "Scots pine", Conifer, LargePlant, Temperate, Good, Green | Orange, Woodland | Japanese, Evergreen | Fragrant),
        new(1028, "Italian cypress", Conifer, LargePlant, Temperate | Arid, Plain, Green, Mediterranean | Formal, Evergreen | NeedsLittleWater),
        new(1029, "olive tree", Tree, LargePlant, Arid, Good, Green | Grey, Mediterranean | Moorish, Edible | Evergreen | NeedsLittleWater | GoodInVases),
        new(1030, "lemon tree", Tree, LargePlant, Arid | Tropical, Plain, Yellow | Green, Mediterranean | Moorish, Edible | Fragrant | Evergreen),
        new(1031, "umbrella thorn", Tree, LargePlant, Arid, Good, Green, Desert, NeedsLittleWater) { Level = 4 },
        new(1032, "palo verde", Tree, LargePlant, Arid, Plain, Yellow, Desert, NeedsLittleWater | LovedByBees),
        new(1033, "Joshua tree", Tree, LargePlant, Arid, Fine, Green | Brown, Desert | Modern, NeedsLittleWater | Evergreen) { Month = 4 },
        new(1034, "jacaranda", Tree, LargePlant, Tropical | Arid, Precious, Purple, Moorish | Mediterranean, LovedByBees),
        new(1035, "flame tree", Tree, LargePlant, Tropical, Fine, Red | Green, Jungle, LovedByBees) { Month = 5 },
        new(1036, "frangipani", Tree, LargePlant, Tropical, Plain, White | Yellow, Jungle | Japanese, Fragrant),
        new(1037, "coconut palm", Palm, LargePlant, Tropical, Plain, Green, Jungle, Edible | Evergreen),
        new(1038, "date palm", Palm, LargePlant, Arid, Good, Green | Orange, Moorish | Mediterranean, Edible | Evergreen | NeedsLittleWater),
        new(1039, "fan palm", Palm, LargePlant, Arid | Tropical, Plain, Green, Moorish | Jungle | Modern, Evergreen),
        new(1040, "tree fern", Fern, LargePlant, Tropical, Good, Green, Jungle, LikesShade | Evergreen | GoodInVases),

        // ---- shrubs and everything of that height ----
        new(1050, "garden rose, pink", Shrub, MediumPlant, Temperate, Good, Pink, Cottage | Formal, Fragrant | GoodInVases),
        new(1051, "garden rose, white", Shrub, MediumPlant, Temperate, Good, White | Cream, Cottage | Formal, Fragrant | GoodInVases),
        new(1052, "garden rose, red", Shrub, MediumPlant, Temperate, Fine, Red, Cottage | Formal, Fragrant | GoodInVases),
        new(1053, "hydrangea, blue", Shrub, MediumPlant, Temperate, Plain, Blue, Cottage | Japanese, GoodInVases | LikesShade),
        new(1054, "hydrangea, pink", Shrub, MediumPlant, Temperate, Plain, Pink, Cottage, GoodInVases | LikesShade),
        new(1055, "hydrangea, white", Shrub, MediumPlant, Temperate, Good, White, Cottage | Formal | Modern, GoodInVases | LikesShade),
        new(1056, "rhododendron", Shrub, MediumPlant, Temperate, Plain, Pink | Purple, Woodland | Japanese, Evergreen | LikesShade | LovedByBees),
        new(1057, "lilac", Shrub, MediumPlant, Temperate, Good, Purple, Cottage, Fragrant | GoodInVases | LovedByBees),
        new(1058, "boxwood, ball", Shrub, MediumPlant, Temperate, Plain, Green, Formal | Modern, Evergreen),
        new(1059, "boxwood, on a stem", Shrub, MediumPlant, Temperate, Good, Green, Formal, Evergreen),
        new(1060, "pampas grass", Grass, MediumPlant, Temperate | Arid, Good, White | Cream, Modern | Desert, NeedsLittleWater | GoodInVases),
        new(1061, "fountain grass", Grass, MediumPlant, Temperate | Arid, Plain, Pink | Green, Modern | Desert, NeedsLittleWater),
        new(1062, "golden bamboo", Grass, MediumPlant, Temperate | Tropical, Good, Green | Yellow, Japanese | Jungle, Evergreen | SoundsNice),
        new(1063, "wood fern", Fern, MediumPlant, Temperate, Plain, Green, Woodland, LikesShade),
        new(1064, "sunflower", Perennial, MediumPlant, Temperate, Plain, Yellow | Brown, Rustic | Cottage, LovedByBees | Edible | GoodInVases),
        new(1065, "agave", Succulent, MediumPlant, Arid, Plain, Green | Blue, Desert | Modern | Mediterranean, NeedsLittleWater | Evergreen),
        new(1066, "saguaro", Succulent, MediumPlant, Arid, Fine, Green, Desert, NeedsLittleWater | Evergreen) { Also = LargePlant, Month = 3 },
        new(1067, "organ pipe cactus", Succulent, MediumPlant, Arid, Good, Green, Desert | Modern, NeedsLittleWater | Evergreen),
        new(1068, "prickly pear", Succulent, MediumPlant, Arid, Plain, Green | Red, Desert | Moorish, NeedsLittleWater | Evergreen | Edible),
        new(1069, "bird of paradise", Exotic, MediumPlant, Tropical | Arid, Good, Orange | Blue, Jungle | Moorish, GoodInVases | Evergreen),
        new(1070, "lobster claw", Exotic, MediumPlant, Tropical, Good, Red | Yellow, Jungle, GoodInVases | LikesShade),
        new(1071, "torch ginger", Exotic, MediumPlant, Tropical, Fine, Pink | Red, Jungle, Edible | GoodInVases),
        new(1072, "canna", Exotic, MediumPlant, Tropical | Temperate, Plain, Orange | Red, Jungle | Formal),
        new(1073, "elephant ear", Exotic, MediumPlant, Tropical, Plain, Green, Jungle, LikesShade),
        new(1074, "banana", Exotic, MediumPlant, Tropical, Plain, Green, Jungle, Edible | Evergreen) { Also = LargePlant },
        new(1075, "ti plant", Exotic, MediumPlant, Tropical, Plain, Pink | Purple, Jungle, Evergreen | GoodInVases),
        new(1076, "hibiscus, red", Shrub, MediumPlant, Tropical | Arid, Plain, Red, Jungle | Moorish, Edible),
        new(1077, "hibiscus, yellow", Shrub, MediumPlant, Tropical, Good, Yellow, Jungle, Edible),

        // ---- flowers ----
        new(1006, "oxeye daisy", Perennial, SmallPlant, Temperate, Plain, White | Yellow, Cottage | Rustic, LovedByBees | GoodInVases),
        new(1007, "foxglove", Perennial, SmallPlant, Temperate, Good, Pink, Cottage | Woodland, LovedByBees | LikesShade),
        new(1008, "peony", Perennial, SmallPlant, Temperate, Fine, Pink, Cottage | Japanese, Fragrant | GoodInVases),
        new(1009, "delphinium", Perennial, SmallPlant, Temperate, Good, Blue, Cottage | Formal, LovedByBees | GoodInVases),
        new(1010, "tulip, red", Bulb, SmallPlant, Temperate, Plain, Red, Formal | Cottage, GoodInVases),
        new(1080, "tulip, yellow", Bulb, SmallPlant, Temperate, Plain, Yellow, Formal | Cottage, GoodInVases),
        new(1081, "tulip, mixed", Bulb, SmallPlant, Temperate, Good, Pink, Cottage, GoodInVases),
        new(1011, "English lavender", Shrub, SmallPlant, Temperate | Arid, Plain, Purple, Mediterranean | Cottage, Fragrant | LovedByBees | NeedsLittleWater),
        new(1082, "purple coneflower", Perennial, SmallPlant, Temperate | Arid, Plain, Pink, Cottage | Rustic, LovedByBees | GoodInVases | NeedsLittleWater),
        new(1083, "black-eyed Susan", Perennial, SmallPlant, Temperate | Arid, Plain, Yellow | Black, Cottage | Rustic, LovedByBees | GoodInVases),
        new(1084, "field poppy", Perennial, SmallPlant, Temperate | Arid, Plain, Red, Rustic | Mediterranean, LovedByBees),
        new(1085, "ornamental onion", Bulb, SmallPlant, Temperate | Arid, Good, Purple, Modern | Cottage, LovedByBees | GoodInVases),
        new(1086, "daffodil", Bulb, SmallPlant, Temperate, Plain, Yellow, Cottage | Woodland, GoodInVases | Fragrant),
        new(1087, "Turk's cap lily", Bulb, SmallPlant, Temperate, Fine, Orange, Woodland | Japanese, GoodInVases),
        new(1088, "hosta", Perennial, SmallPlant, Temperate, Plain, Green | Purple, Japanese | Woodland, LikesShade),
        new(1140, "cornflower", Perennial, SmallPlant, Temperate, Plain, Blue, Cottage | Rustic, LovedByBees | GoodInVases),
        new(1141, "snake's head fritillary", Bulb, SmallPlant, Temperate, Fine, Purple, Cottage | Woodland, LovedByBees),
        new(1142, "bluebell", Bulb, SmallPlant, Temperate, Plain, Blue, Woodland, Fragrant | LikesShade | LovedByBees),
        new(1143, "snowdrop", Bulb, SmallPlant, Temperate, Plain, White, Woodland | Cottage, LikesShade),
        new(1144, "crocus, violet", Bulb, SmallPlant, Temperate, Plain, Purple, Cottage | Woodland, LovedByBees),
        new(1145, "crocus, yellow", Bulb, SmallPlant, Temperate, Plain, Yellow, Cottage | Woodland, LovedByBees),
        new(1146, "lily of the valley", Perennial, SmallPlant, Temperate, Good, White, Woodland | Formal, Fragrant | LikesShade | GoodInVases),
        new(1147, "pansy, violet", Perennial, SmallPlant, Temperate, Plain, Purple, Cottage | Formal, Edible),
        new(1148, "pansy, yellow", Perennial, SmallPlant, Temperate, Plain, Yellow, Cottage | Formal, Edible),
        new(1149, "alpine aster", Perennial, SmallPlant, Temperate, Plain, Purple, Rustic | Cottage, LovedByBees),
        new(1150, "gentian", Perennial, SmallPlant, Temperate, Good, Blue, Rustic | Japanese),
        new(1151, "edelweiss", Perennial, SmallPlant, Temperate, Fine, White, Rustic, NeedsLittleWater),
        new(1152, "lady's slipper", Perennial, SmallPlant, Temperate, Precious, Yellow | Brown, Woodland, LikesShade),
        new(1153, "lupin, violet", Perennial, SmallPlant, Temperate, Plain, Purple, Cottage, LovedByBees | GoodInVases),
        new(1154, "lupin, pink", Perennial, SmallPlant, Temperate, Plain, Pink, Cottage, LovedByBees | GoodInVases),
        new(1155, "bearded iris, blue", Perennial, SmallPlant, Temperate | Arid, Good, Blue, Formal | Japanese, Fragrant | GoodInVases | NeedsLittleWater),
        new(1156, "bearded iris, plum", Perennial, SmallPlant, Temperate | Arid, Good, Purple, Formal | Cottage, Fragrant | GoodInVases | NeedsLittleWater),
        new(1157, "dahlia, coral", Bulb, SmallPlant, Temperate, Good, Orange | Pink, Cottage, GoodInVases),
        new(1158, "dahlia, plum", Bulb, SmallPlant, Temperate, Fine, Purple | Red, Cottage | Modern, GoodInVases),
        new(1159, "zinnia", Perennial, SmallPlant, Climate.Any, Plain, Orange, Cottage | Mediterranean, GoodInVases | LovedByBees),
        new(1160, "Japanese anemone", Perennial, SmallPlant, Temperate, Good, Pink, Japanese | Cottage, GoodInVases),
        new(1161, "cyclamen", Bulb, SmallPlant, Temperate, Plain, Pink, Woodland | Mediterranean, LikesShade),
        new(1162, "stonecrop", Succulent, SmallPlant, Temperate | Arid, Plain, Pink | Green, Modern | Rustic, LovedByBees | NeedsLittleWater),
        new(1163, "red hot poker", Perennial, SmallPlant, Temperate | Arid, Good, Red | Yellow, Modern | Mediterranean, LovedByBees | NeedsLittleWater),
        new(1164, "gazania", Perennial, SmallPlant, Arid, Plain, Orange, Mediterranean | Desert, NeedsLittleWater),
        new(1165, "aloe", Succulent, SmallPlant, Arid, Plain, Green | Orange, Desert | Moorish | Modern, NeedsLittleWater | Evergreen),
        new(1166, "desert marigold", Perennial, SmallPlant, Arid, Plain, Yellow, Desert | Rustic, NeedsLittleWater | LovedByBees),
        new(1167, "firecracker penstemon", Perennial, SmallPlant, Arid, Plain, Red, Desert | Rustic, NeedsLittleWater),
        new(1168, "prickly poppy", Perennial, SmallPlant, Arid, Good, White, Desert, NeedsLittleWater | LovedByBees),
        new(1169, "claret cup", Succulent, SmallPlant, Arid, Fine, Red | Green, Desert, NeedsLittleWater | Evergreen),
        new(1170, "queen of the night", Succulent, SmallPlant, Arid, Precious, White, Desert, Fragrant | NeedsLittleWater | Evergreen),
        new(1089, "golden barrel", Succulent, SmallPlant, Arid, Good, Green | Yellow, Desert | Modern, NeedsLittleWater | Evergreen),
        new(1090, "flamingo flower", Exotic, SmallPlant, Tropical, Plain, Red, Jungle | Modern, Evergreen | GoodInVases | LikesShade),
        new(1091, "bromeliad", Exotic, SmallPlant, Tropical, Good, Red | Green, Jungle, Evergreen | LikesShade),
        new(1092, "caladium", Exotic, SmallPlant, Tropical, Plain, Pink | Green, Jungle, LikesShade),
        new(1093, "croton", Exotic, SmallPlant, Tropical, Plain, Red | Yellow, Jungle, Evergreen),
        new(1171, "king's slipper", Exotic, SmallPlant, Tropical, Precious, Cream | Red, Jungle, Evergreen | LikesShade),

        // ---- on arches, obelisks and walls ----
        new(1012, "climbing rose, pink", Vine, Category.Climbers, Temperate, Good, Pink, Cottage, Fragrant | GoodInVases),
        new(1013, "climbing rose, cream", Vine, Category.Climbers, Temperate, Good, Cream, Cottage | Formal, Fragrant | GoodInVases),
        new(1014, "clematis", Vine, Category.Climbers, Temperate, Plain, Purple, Cottage, LovedByBees),
        new(1015, "wisteria", Vine, Category.Climbers, Temperate, Fine, Purple, Japanese | Formal, Fragrant),
        new(1016, "star jasmine", Vine, Category.Climbers, Temperate | Arid | Tropical, Plain, White, Mediterranean | Moorish, Fragrant | Evergreen),
        new(1100, "passion flower", Vine, Category.Climbers, Temperate | Tropical, Plain, White | Purple, Jungle | Mediterranean, Edible | LovedByBees),
        new(1101, "ivy", Vine, WallClimbers, Temperate, Plain, Green, Woodland | Cottage, Evergreen | LikesShade | LovedByBees),
        new(1102, "bougainvillea", Vine, WallClimbers, Arid | Tropical, Good, Pink, Moorish | Mediterranean, NeedsLittleWater),

        // ---- in water ----
        new(1110, "water lily, pink", WaterPlant, AquaticPlant, Climate.Any, Good, Pink, Japanese | Jungle),
        new(1111, "water lily, white", WaterPlant, AquaticPlant, Climate.Any, Plain, White, Japanese | Formal, Fragrant),
        new(1117, "water lily, yellow", WaterPlant, AquaticPlant, Climate.Any, Plain, Yellow, Japanese | Mediterranean),
        new(1118, "water lily, blue", WaterPlant, AquaticPlant, Tropical | Arid, Fine, Blue, Moorish | Jungle, Fragrant) { PlantName = "blue water lily" },
        new(1112, "sacred lotus", WaterPlant, AquaticPlant, Tropical | Temperate, Fine, Pink, Japanese | Jungle, Edible | Fragrant | GoodInVases),
        new(1113, "bulrush", WaterPlant, AquaticPlant, Temperate, Plain, Brown | Green, Woodland | Rustic, GoodInVases),
        new(1114, "papyrus", WaterPlant, AquaticPlant, Tropical | Arid, Plain, Green, Moorish | Jungle, Evergreen | GoodInVases),
        new(1115, "yellow flag", WaterPlant, AquaticPlant, Temperate, Plain, Yellow, Woodland | Japanese, LovedByBees),
        new(1116, "water hyacinth", WaterPlant, AquaticPlant, Tropical | Arid, Plain, Purple, Jungle),

        // ---- carpets ----
        new(1120, "moss", Carpet, GroundCover, Temperate | Tropical, Plain, Green, Japanese | Woodland, LikesShade | Evergreen),
        new(
            1121, "creeping thyme", Carpet, GroundCover, Temperate | Arid, Plain, Purple | Green, Mediterranean | Cottage,
            Fragrant | Edible | LovedByBees | NeedsLittleWater),
        new(1122, "moss phlox, pink", Carpet, GroundCover, Temperate, Good, Pink, Cottage | Japanese, LovedByBees | Evergreen),
        new(1123, "moss phlox, blue", Carpet, GroundCover, Temperate, Good, Blue, Cottage | Japanese, LovedByBees | Evergreen),
        new(1124, "white clover", Carpet, GroundCover, Temperate, Plain, White | Green, Rustic | Cottage, LovedByBees),
        new(1125, "ice plant, pink", Carpet, GroundCover, Arid, Plain, Pink, Desert | Modern, NeedsLittleWater | Evergreen | LovedByBees),
        new(1128, "ice plant, yellow", Carpet, GroundCover, Arid, Plain, Yellow, Desert | Modern, NeedsLittleWater | Evergreen | LovedByBees),
        new(
            1129, "golden stonecrop", Carpet, GroundCover, Temperate | Arid, Plain, Yellow | Green,
            Rustic | Desert, NeedsLittleWater | Evergreen | LovedByBees),
        new(1126, "blue fescue", Grass, GroundCover, Temperate | Arid, Plain, Blue | Grey, Modern | Desert, Evergreen | NeedsLittleWater),
        new(1127, "black mondo grass", Grass, GroundCover, Temperate | Tropical, Good, Black, Modern | Japanese, Evergreen),

        // ---- in pots ----
        new(1017, "potted geranium", Family.PottedPlant, Category.PottedPlant, Temperate | Arid, Plain, Red, Mediterranean | Cottage, NeedsLittleWater),
        new(
            1018, "potted lemon", Family.PottedPlant, TallPottedPlant, Temperate | Arid, Good,
            Yellow | Green, Mediterranean | Moorish, Edible | Fragrant | Evergreen)
        {
            Also = Category.PottedPlant, PlantName = "lemon tree",
        },
        new(1019, "potted olive", Family.PottedPlant, TallPottedPlant, Temperate | Arid, Fine, Green, Mediterranean, Edible | Evergreen | NeedsLittleWater)
        {
            Also = Category.PottedPlant, PlantName = "olive tree", Month = 1,
        },
        new(
            1130, "potted agave", Family.PottedPlant, Category.PottedPlant, Arid | Temperate, Plain,
            Blue | Green, Moorish | Modern | Desert, Evergreen | NeedsLittleWater)
        {
            PlantName = "agave",
        },
        new(
            1131, "potted fern", Family.PottedPlant, Category.PottedPlant, Tropical | Temperate, Plain,
            Green, Jungle | Woodland | Modern, LikesShade | Evergreen)
        {
            PlantName = "wood fern",
        },
        new(1132, "potted palm", Family.PottedPlant, TallPottedPlant, Tropical | Arid, Good, Green, Jungle | Modern, Evergreen)
        {
            Also = Category.PottedPlant, PlantName = "kentia palm",
        },
        new(1133, "moth orchid, pink", Exotic, TableDecor, Climate.Any, Fine, Pink, Modern | Jungle, Evergreen),
        new(1134, "moth orchid, white", Exotic, TableDecor, Climate.Any, Precious, White, Modern | Japanese, Evergreen),
        new(1135, "bowl of houseleeks", Succulent, TableDecor, Climate.Any, Plain, Green | Purple, Mediterranean | Modern, NeedsLittleWater | Evergreen),
        new(1137, "echeveria, jade", Succulent, TableDecor, Climate.Any, Plain, Green, Modern | Desert, NeedsLittleWater | Evergreen),
        new(1138, "echeveria, rose", Succulent, TableDecor, Climate.Any, Good, Pink | Purple, Modern | Desert, NeedsLittleWater | Evergreen),
        new(1136, "potted herbs", Family.PottedPlant, TableDecor, Climate.Any, Plain, Green, Mediterranean | Cottage, Edible | Fragrant),
    ];
}
