using static Hollyrest.Backend.Content.Category;
using static Hollyrest.Backend.Content.Family;
using static Hollyrest.Backend.Content.Grade;
using static Hollyrest.Backend.Content.Hue;
using static Hollyrest.Backend.Content.GardenStyle;
using static Hollyrest.Backend.Content.ItemMaterial;
using static Hollyrest.Backend.Content.Trait;

namespace Hollyrest.Backend.Content;

static partial class Items
{
    static Item[] Made =>
    [
        // ---- seats and tables ----
        new(2001, "slatted bench, teak", Bench, Benches, anywhere, Plain, Brown, Cottage | Formal, 0, ItemMaterial.Wood),
        new(2002, "slatted bench, white", Bench, Benches, anywhere, Good, White, Formal | Cottage, 0, ItemMaterial.Wood),
        new(2020, "slatted bench, sage", Bench, Benches, anywhere, Good, Green, Cottage, 0, ItemMaterial.Wood),
        new(2003, "park bench", Bench, Benches, anywhere, Good, Brown | Black, Formal, 0, ItemMaterial.Wood | Metal),
        new(2004, "stone bench, limestone", Bench, Benches, anywhere, Fine, Cream, Formal | Mediterranean, 0, ItemMaterial.Stone),
        new(2021, "stone bench, granite", Bench, Benches, anywhere, Good, Grey, Japanese | Modern, 0, ItemMaterial.Stone),
        new(2005, "log bench", Bench, Benches, anywhere, Plain, Brown, Rustic | Woodland, 0, ItemMaterial.Wood),
        new(2022, "swing seat", Bench, OutdoorSofa, anywhere, Precious, Brown, Cottage, Cosy | Moves, ItemMaterial.Wood | Fabric) { Month = 5 },
        new(2023, "porch chair, teal", Chair, ChairSets, anywhere, Plain, Blue | Green, Rustic | Cottage, Cosy, ItemMaterial.Wood) { Also = DiningChair },
        new(2024, "porch chair, red", Chair, ChairSets, anywhere, Plain, Red, Rustic, Cosy, ItemMaterial.Wood) { Also = DiningChair },
        new(2025, "porch chair, white", Chair, ChairSets, anywhere, Good, White, Cottage | Formal, Cosy, ItemMaterial.Wood) { Also = DiningChair },
        new(2026, "deck chair, pink", Chair, ChairSets, anywhere, Plain, Pink | White, Mediterranean | Modern, Cosy, ItemMaterial.Wood | Fabric, Motif.Stripes),
        new(2027, "deck chair, blue", Chair, ChairSets, anywhere, Plain, Blue | White, Mediterranean | Modern, Cosy, ItemMaterial.Wood | Fabric, Motif.Stripes),
        new(2028, "rattan armchair", Sofa, OutdoorSofa, anywhere, Plain, Brown | Cream, Modern | Jungle, Cosy, Wicker | Fabric) { Also = ChairSets },
        new(2029, "rattan sofa", Sofa, OutdoorSofa, anywhere, Fine, Brown | Orange, Modern | Jungle, Cosy, Wicker | Fabric) { Month = 4 },
        new(2030, "bistro set, white", Chair, ChairSets, anywhere, Good, White, Formal | Mediterranean, 0, Metal),
        new(2031, "bistro set, green", Chair, ChairSets, anywhere, Good, Green | Black, Formal | Mediterranean, 0, Metal),
        new(2032, "picnic table", Table, DiningTable, anywhere, Good, Brown, Rustic, 0, ItemMaterial.Wood),
        new(2033, "mosaic table, blue", Table, CoffeeTable, anywhere, Good, Blue | White | Orange, Moorish | Mediterranean, 0, Ceramic | Metal, Motif.Mosaic)
        {
            Also = SideTables,
        },
        new(
            2036, "mosaic table, green", Table, CoffeeTable, anywhere, Good, Green | White | Yellow,
            Moorish | Mediterranean, 0, Ceramic | Metal, Motif.Mosaic)
        {
            Also = SideTables,
        },
        new(2037, "brass table", Table, CoffeeTable, anywhere, Fine, Yellow | Brown, Moorish | Modern, 0, Metal | ItemMaterial.Wood) { Also = SideTables, Month = 1 },
        new(2038, "marble table", Table, CoffeeTable, anywhere, Good, White | Black, Formal | Mediterranean, 0, ItemMaterial.Stone | Metal) { Also = SideTables },
        new(2034, "teak side table", Table, CoffeeTable, anywhere, Plain, Brown, Modern | Cottage, 0, ItemMaterial.Wood) { Also = SideTables },
        new(2035, "slate coffee table", Table, CoffeeTable, anywhere, Good, Grey | Brown, Modern, 0, ItemMaterial.Stone | ItemMaterial.Wood) { Also = SideTables },

        // ---- pots ----
        new(2006, "flower pot, clay", Family.Pot, Category.Pot, anywhere, Plain, Orange, Mediterranean | Cottage, 0, Ceramic),
        new(2007, "flower pot, teal", Family.Pot, Category.Pot, anywhere, Plain, Blue | Green, Modern | Mediterranean, 0, Ceramic),
        new(2040, "flower pot, white", Family.Pot, Category.Pot, anywhere, Plain, White, Modern | Formal, 0, Ceramic),
        new(2041, "flower pot, yellow", Family.Pot, Category.Pot, anywhere, Plain, Yellow, Moorish | Mediterranean, 0, Ceramic),
        new(2042, "glazed jar, blue", Family.Pot, Category.Pot, anywhere, Good, Blue, Moorish, 0, Ceramic),
        new(2043, "glazed jar, celadon", Family.Pot, Category.Pot, anywhere, Good, Green, Japanese, 0, Ceramic),
        new(2044, "glazed jar, oxblood", Family.Pot, Category.Pot, anywhere, Good, Red, Japanese | Jungle, 0, Ceramic),
        new(2008, "stone urn", Family.Pot, Category.Pot, anywhere, Fine, Cream, Formal, 0, ItemMaterial.Stone) { Month = 2 },
        new(2045, "tall planter, white", Family.Pot, Category.Pot, anywhere, Good, White, Modern, 0, Ceramic),
        new(2046, "tall planter, basalt", Family.Pot, Category.Pot, anywhere, Good, Black | Grey, Modern | Japanese, 0, ItemMaterial.Stone),
        new(2047, "tall planter, copper", Family.Pot, Category.Pot, anywhere, Fine, Orange, Modern | Formal, 0, Metal),
        new(2048, "planting bowl, terracotta", Family.Pot, TableDecor, anywhere, Plain, Orange, Mediterranean, 0, Ceramic),
        new(2049, "planting bowl, slate", Family.Pot, TableDecor, anywhere, Plain, Grey | Black, Modern | Japanese, 0, ItemMaterial.Stone),

        // ---- light and fire ----
        new(2050, "garden lantern, iron", Lamp, GroundDecor, anywhere, Plain, Black, Cottage | Formal, GlowsAtNight, Metal | Glass),
        new(2051, "garden lantern, copper", Lamp, GroundDecor, anywhere, Good, Orange, Modern | Formal, GlowsAtNight, Metal | Glass),
        new(2052, "stone lantern", Lamp, Centerpiece, anywhere, Good, Grey, Japanese, GlowsAtNight, ItemMaterial.Stone) { Also = GroundDecor },
        new(2053, "paper lantern, apricot", Lamp, HangingDecor, anywhere, Plain, Orange, Japanese | Jungle, GlowsAtNight | Moves, Paper),
        new(2054, "paper lantern, white", Lamp, HangingDecor, anywhere, Plain, White, Japanese | Modern, GlowsAtNight | Moves, Paper),
        new(2055, "paper lantern, red", Lamp, HangingDecor, anywhere, Good, Red, Japanese, GlowsAtNight | Moves, Paper),
        new(2065, "pierced lamp, brass", Lamp, HangingDecor, anywhere, Good, Yellow, Moorish, GlowsAtNight | Moves, Metal, Motif.Stars),
        new(2066, "pierced lamp, copper", Lamp, HangingDecor, anywhere, Fine, Orange, Moorish | Modern, GlowsAtNight | Moves, Metal, Motif.Stars),
        new(2067, "wall lantern, iron", Lamp, LightSconce, anywhere, Plain, Black, Cottage | Formal, GlowsAtNight, Metal | Glass) { Also = WallDecor },
        new(2068, "wall lantern, brass", Lamp, LightSconce, anywhere, Good, Yellow, Moorish | Formal, GlowsAtNight, Metal | Glass) { Also = WallDecor },
        new(2056, "string of lamps", Lamp, GroundDecor, anywhere, Fine, Yellow, Modern | Rustic, GlowsAtNight | Cosy, Glass | ItemMaterial.Wood),
        new(2057, "storm lantern, iron", Lamp, TableDecor, anywhere, Plain, Black, Cottage | Rustic, GlowsAtNight | Cosy, Metal | Glass),
        new(2058, "storm lantern, white", Lamp, TableDecor, anywhere, Plain, White, Cottage | Formal, GlowsAtNight | Cosy, Metal | Glass),
        new(2059, "storm lantern, brass", Lamp, TableDecor, anywhere, Good, Yellow, Moorish | Formal, GlowsAtNight | Cosy, Metal | Glass),
        new(2060, "fire bowl", Fire, FirePit, anywhere, Plain, Black | Orange, Modern, GlowsAtNight | Cosy | Moves, Metal),
        new(2061, "ring of stones", Fire, FirePit, anywhere, Plain, Grey | Orange, Rustic | Woodland, GlowsAtNight | Cosy | Moves, ItemMaterial.Stone),
        new(2062, "brazier", Fire, FirePit, anywhere, Plain, Black | Orange, Rustic | Moorish, GlowsAtNight | Cosy | Moves, Metal),
        new(2063, "chiminea", Fire, FirePit, anywhere, Good, Orange, Desert | Mediterranean, GlowsAtNight | Cosy | Moves, Ceramic),
        new(2064, "fire table", Fire, FirePit, anywhere, Fine, Grey | Orange, Modern, GlowsAtNight | Cosy | Moves, ItemMaterial.Stone),

        // ---- water ----
        new(2010, "tiered fountain, limestone", Fountain, Centerpiece, anywhere, Fine, Cream, Formal | Mediterranean, SoundsNice | Moves, ItemMaterial.Stone),
        new(2070, "tiered fountain, granite", Fountain, Centerpiece, anywhere, Fine, Grey, Modern | Moorish, SoundsNice | Moves, ItemMaterial.Stone),
        new(2009, "birdbath, limestone", Fountain, Centerpiece, anywhere, Plain, Cream, Cottage | Formal, 0, ItemMaterial.Stone) { Also = GroundDecor },
        new(2071, "birdbath, terracotta", Fountain, Centerpiece, anywhere, Plain, Orange, Mediterranean | Desert, 0, Ceramic) { Also = GroundDecor },
        new(2072, "millstone spring", Fountain, Centerpiece, anywhere, Good, Grey, Rustic | Japanese, SoundsNice | Moves, ItemMaterial.Stone),
        new(2073, "bamboo spout", Fountain, Centerpiece, anywhere, Good, Green | Grey, Japanese | Jungle, SoundsNice | Moves, ItemMaterial.Wood | ItemMaterial.Stone),
        new(2074, "tiled wall fountain", Fountain, WallDecor, anywhere, Good, Blue | White, Moorish | Mediterranean, SoundsNice | Moves, Ceramic, Motif.Mosaic),

        // ---- ornaments and stones ----
        new(2011, "sundial", Ornament, Centerpiece, anywhere, Plain, Grey, Formal | Cottage, 0, ItemMaterial.Stone | Metal) { Also = GroundDecor },
        new(2012, "armillary sphere", Ornament, Centerpiece, anywhere, Good, Brown | Grey, Formal, 0, ItemMaterial.Stone | Metal) { Also = GroundDecor },
        new(2080, "flower barrow", Ornament, Centerpiece, anywhere, Precious, Green | Pink | Yellow, Cottage | Rustic, LovedByBees, ItemMaterial.Wood | Metal),
        new(2013, "birdhouse, white", Ornament, GroundDecor, anywhere, Plain, White, Cottage, 0, ItemMaterial.Wood),
        new(2081, "birdhouse, blue", Ornament, GroundDecor, anywhere, Plain, Blue, Cottage | Rustic, 0, ItemMaterial.Wood),
        new(2014, "straw beehive", Ornament, GroundDecor, anywhere, Good, Yellow | Brown, Rustic | Cottage, LovedByBees, Wicker),
        new(2082, "watering can, teal", Ornament, TableDecor, anywhere, Plain, Blue | Green, Cottage, 0, Metal),
        new(2083, "watering can, rose", Ornament, TableDecor, anywhere, Plain, Pink, Cottage, 0, Metal),
        new(2091, "watering can, zinc", Ornament, TableDecor, anywhere, Plain, Grey, Rustic | Modern, 0, Metal),
        new(2084, "wind chime", Ornament, HangingDecor, anywhere, Good, Grey | Brown, Japanese | Rustic, SoundsNice | Moves, Metal | ItemMaterial.Wood),
        new(2092, "bird feeder", Ornament, HangingDecor, anywhere, Plain, Brown, Woodland | Cottage, Moves, ItemMaterial.Wood),
        new(2085, "hanging basket, violet", Ornament, HangingDecor, anywhere, Plain, Purple | Green, Cottage, LovedByBees | Moves, Wicker),
        new(2086, "hanging basket, red", Ornament, HangingDecor, anywhere, Plain, Red | Green, Cottage | Mediterranean, LovedByBees | Moves, Wicker),
        new(2093, "round mirror, brass", Ornament, WallDecor, anywhere, Good, Yellow | Grey, Moorish | Modern, 0, Glass | Metal),
        new(2094, "round mirror, iron", Ornament, WallDecor, anywhere, Plain, Black | Grey, Modern | Rustic, 0, Glass | Metal),
        new(2087, "boulder, granite", Rock, Category.Stone, anywhere, Plain, Grey, Japanese | Woodland, 0, ItemMaterial.Stone),
        new(2088, "boulder, sandstone", Rock, Category.Stone, anywhere, Plain, Orange | Brown, Desert, 0, ItemMaterial.Stone),
        new(2095, "boulder, basalt", Rock, Category.Stone, anywhere, Plain, Black | Grey, Modern | Japanese, 0, ItemMaterial.Stone),
        new(2089, "standing stone", Rock, Category.Stone, anywhere, Good, Grey, Japanese | Woodland, 0, ItemMaterial.Stone) { Also = GroundDecor },
        new(2090, "cairn", Rock, Category.Stone, anywhere, Good, Grey, Desert | Japanese | Rustic, 0, ItemMaterial.Stone) { Also = GroundDecor },

        // ---- rugs ----
        new(2100, "kilim, red", Rug, Rugs, anywhere, Good, Red | Blue, Moorish, Cosy, Fabric, Motif.Diamonds),
        new(2101, "kilim, blue", Rug, Rugs, anywhere, Good, Blue | Orange, Moorish, Cosy, Fabric, Motif.Diamonds),
        new(2102, "striped rug, sage", Rug, Rugs, anywhere, Plain, Green | Cream, Cottage | Modern, Cosy, Fabric, Motif.Stripes),
        new(2103, "striped rug, rose", Rug, Rugs, anywhere, Plain, Pink | Cream, Cottage | Modern, Cosy, Fabric, Motif.Stripes),
        new(2104, "jute rug", Rug, Rugs, anywhere, Plain, Brown | Cream, Rustic | Modern | Jungle, Cosy, Fabric, Motif.Rings),
        new(2106, "rainbow rug", Rug, Rugs, anywhere, Good, Pink | Orange | Green | Blue, Modern | Cottage, Cosy, Fabric, Motif.Rings),
        new(2105, "bordered rug", Rug, Rugs, anywhere, Fine, Cream | Blue, Formal | Modern, Cosy, Fabric) { Month = 6 },

        // ---- floors ----
        new(2015, "sandstone flags", Paving, Flooring, anywhere, Plain, Cream, Cottage | Mediterranean, 0, ItemMaterial.Stone),
        new(2016, "slate flags", Paving, Flooring, anywhere, Good, Grey, Modern | Japanese, 0, ItemMaterial.Stone),
        new(2017, "brick paving", Paving, Flooring, anywhere, Plain, Red, Cottage | Formal, 0, Ceramic),
        new(2110, "terracotta tiles", Paving, Flooring, anywhere, Plain, Orange, Mediterranean | Moorish, 0, Ceramic),
        new(2018, "larch decking", Paving, Flooring, anywhere, Good, Brown, Modern | Rustic, 0, ItemMaterial.Wood) { Also = Category.Wood },
        new(2111, "star tiles", Paving, Flooring, anywhere, Fine, Blue | White, Moorish, 0, Ceramic, Motif.Stars) { Month = 6 },
        new(2112, "chequered marble", Paving, Flooring, anywhere, Precious, White | Black, Formal, 0, ItemMaterial.Stone, Motif.Chequers) { Month = 3 },
        new(2019, "pale gravel", LooseGround, GroundFill, anywhere, Plain, White | Cream | Grey, Formal | Japanese, 0, ItemMaterial.Stone) { Also = Flooring },
        new(2115, "river pebbles", LooseGround, GroundFill, anywhere, Good, Grey | Blue, Japanese | Modern, 0, ItemMaterial.Stone) { Also = Flooring },
        new(2116, "red gravel", LooseGround, GroundFill, anywhere, Plain, Red | Orange, Desert | Mediterranean, 0, ItemMaterial.Stone) { Also = Flooring },
        new(2113, "lava gravel", LooseGround, GroundFill, anywhere, Good, Black | Red, Desert | Modern, 0, ItemMaterial.Stone) { Also = Flooring },
        new(2114, "bark mulch", LooseGround, GroundFill, anywhere, Plain, Brown, Woodland | Cottage, 0, ItemMaterial.Wood) { Also = Flooring },

        // ---- wall paint and pond water ----
        new(2120, "chalk white", Family.Paint, Category.Paint, anywhere, Plain, White, Mediterranean | Modern, 0, Plaster),
        new(2121, "cobalt blue", Family.Paint, Category.Paint, anywhere, Fine, Blue, Moorish, 0, Plaster),
        new(2122, "terracotta", Family.Paint, Category.Paint, anywhere, Plain, Orange, Moorish | Desert | Mediterranean, 0, Plaster),
        new(2123, "ochre", Family.Paint, Category.Paint, anywhere, Good, Yellow, Moorish | Mediterranean, 0, Plaster),
        new(2124, "sage green", Family.Paint, Category.Paint, anywhere, Good, Green, Cottage | Modern, 0, Plaster),
        new(2125, "blush pink", Family.Paint, Category.Paint, anywhere, Good, Pink, Moorish | Modern, 0, Plaster),
        new(2130, "clear water", Pond, Category.Water, anywhere, Plain, Blue, Formal | Modern | Japanese),
        new(2131, "jade water", Pond, Category.Water, anywhere, Good, Green, Jungle | Japanese),
        new(2132, "night blue water", Pond, Category.Water, anywhere, Fine, Blue, Moorish | Modern),
        new(2133, "turquoise water", Pond, Category.Water, anywhere, Good, Blue | Green, Mediterranean | Jungle),
        new(2134, "silver water", Pond, Category.Water, anywhere, Plain, Grey, Woodland | Modern),
    ];
}
