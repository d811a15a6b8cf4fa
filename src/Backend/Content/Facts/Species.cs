using static Hollyrest.Backend.Content.Sunlight;

namespace Hollyrest.Backend.Content;

public enum Sunlight { Sun, Any, HalfShade, Shade }

/// What gardeners know about a plant: how tall and how wide it grows, in centimetres, in which winters it survives, by the zones
/// of the American map, in which months it blooms, where it comes from and how much light it wants.
public sealed record Species(int Id, string Model, string Latin, Range Tall, Range Wide, Range Zones, Range Blooms, string Home, Sunlight Light) : Fact(Id)
{
    /// For those that nobody plants for their blossom.
    static readonly Range leaves = 0..0;

    public static IReadOnlyList<Species> All { get; } =
    [
        // ---- trees ----
        new(1, "Yoshino cherry", "Prunus × yedoensis", 600..1200, 600..1200, 5..8, 3..4, "Japan", Sun),
        new(2, "English oak", "Quercus robur", 1500..3000, 1200..2400, 5..8, 4..5, "Europe", Sun),
        new(3, "silver birch", "Betula pendula", 1200..2400, 450..900, 2..7, 4..5, "Europe", Sun),
        new(4, "star magnolia", "Magnolia stellata", 300..600, 300..450, 4..8, 3..4, "Japan", Sun),
        new(5, "apple tree", "Malus domestica", 300..750, 300..750, 3..8, 4..5, "Central Asia", Sun),
        new(6, "sugar maple", "Acer saccharum", 1200..2300, 900..1500, 3..8, 4..4, "North America", Sun),
        new(7, "Japanese maple", "Acer palmatum", 300..750, 300..750, 5..8, 4..5, "Japan", HalfShade),
        new(8, "weeping willow", "Salix babylonica", 900..1500, 900..1500, 6..8, 4..5, "China", Sun),
        new(9, "Norway spruce", "Picea abies", 1200..1800, 750..900, 2..7, leaves, "Europe", Sun),
        new(10, "Scots pine", "Pinus sylvestris", 900..1800, 900..1200, 3..7, leaves, "Europe", Sun),
        new(11, "Italian cypress", "Cupressus sempervirens", 1200..2100, 90..180, 7..10, leaves, "the Mediterranean", Sun),
        new(12, "olive tree", "Olea europaea", 600..900, 450..750, 8..10, 5..6, "the Mediterranean", Sun),
        new(13, "lemon tree", "Citrus × limon", 300..600, 300..450, 9..11, 3..5, "India", Sun),
        new(14, "umbrella thorn", "Vachellia tortilis", 450..1500, 600..1200, 9..11, 6..9, "Africa", Sun),
        new(15, "palo verde", "Parkinsonia florida", 600..900, 600..900, 8..11, 3..5, "the Sonoran Desert", Sun),
        new(16, "Joshua tree", "Yucca brevifolia", 450..900, 300..600, 6..10, 3..4, "the Mojave Desert", Sun),
        new(17, "jacaranda", "Jacaranda mimosifolia", 750..1500, 450..900, 10..11, 5..6, "South America", Sun),
        new(18, "flame tree", "Delonix regia", 900..1200, 1200..1800, 10..12, 5..7, "Madagascar", Sun),
        new(19, "frangipani", "Plumeria rubra", 300..600, 300..600, 10..12, 6..11, "Central America", Sun),
        new(20, "coconut palm", "Cocos nucifera", 1500..3000, 600..900, 10..12, 1..12, "the Pacific", Sun),
        new(21, "date palm", "Phoenix dactylifera", 1500..2400, 600..1200, 9..11, 3..5, "the Middle East", Sun),
        new(22, "fan palm", "Washingtonia filifera", 1200..1800, 300..450, 8..11, 5..6, "the Sonoran Desert", Sun),
        new(23, "tree fern", "Sphaeropteris cooperi", 450..900, 240..360, 9..12, leaves, "Australia", HalfShade),

        // ---- shrubs and everything of that height ----
        new(30, "garden rose", "Rosa × hybrida", 90..150, 60..120, 5..9, 5..10, "gardens", Sun),
        new(31, "hydrangea", "Hydrangea macrophylla", 90..180, 90..180, 6..9, 6..9, "Japan", HalfShade),
        new(32, "rhododendron", "Rhododendron catawbiense", 180..300, 150..240, 4..8, 4..6, "North America", HalfShade),
        new(33, "lilac", "Syringa vulgaris", 240..480, 180..360, 3..7, 5..5, "the Balkans", Sun),
        new(34, "boxwood", "Buxus sempervirens", 60..450, 60..450, 5..8, leaves, "Europe", Any),
        new(35, "pampas grass", "Cortaderia selloana", 180..300, 120..180, 7..11, 8..11, "South America", Sun),
        new(36, "fountain grass", "Cenchrus alopecuroides", 75..150, 75..150, 6..9, 8..10, "China", Sun),
        new(37, "golden bamboo", "Phyllostachys aurea", 450..900, 240..450, 6..10, leaves, "China", Any),
        new(38, "wood fern", "Dryopteris filix-mas", 60..120, 60..120, 4..8, leaves, "Europe", Shade),
        new(39, "sunflower", "Helianthus annuus", 150..300, 45..90, 2..11, 7..9, "North America", Sun),
        new(40, "agave", "Agave americana", 90..180, 180..300, 8..10, 6..8, "Mexico", Sun),
        new(41, "saguaro", "Carnegiea gigantea", 900..1500, 150..300, 9..11, 5..6, "the Sonoran Desert", Sun),
        new(42, "organ pipe cactus", "Stenocereus thurberi", 300..600, 180..360, 9..11, 5..7, "the Sonoran Desert", Sun),
        new(43, "prickly pear", "Opuntia ficus-indica", 180..450, 180..300, 9..11, 4..6, "Mexico", Sun),
        new(44, "bird of paradise", "Strelitzia reginae", 90..150, 90..120, 10..12, 9..5, "South Africa", Sun),
        new(45, "lobster claw", "Heliconia rostrata", 120..210, 60..120, 10..12, 4..10, "South America", HalfShade),
        new(46, "torch ginger", "Etlingera elatior", 240..450, 180..300, 10..12, 5..11, "Indonesia", HalfShade),
        new(47, "canna", "Canna indica", 90..180, 45..90, 8..11, 7..10, "Central America", Sun),
        new(48, "elephant ear", "Colocasia esculenta", 90..180, 90..180, 8..10, leaves, "Southeast Asia", HalfShade),
        new(49, "banana", "Musa acuminata", 180..360, 180..300, 10..11, 1..12, "Southeast Asia", Sun),
        new(50, "ti plant", "Cordyline fruticosa", 90..180, 60..120, 10..12, leaves, "the Pacific", HalfShade),
        new(51, "hibiscus", "Hibiscus rosa-sinensis", 120..300, 120..240, 9..11, 6..10, "China", Sun),

        // ---- flowers ----
        new(101, "oxeye daisy", "Leucanthemum vulgare", 30..90, 30..60, 3..8, 6..8, "Europe", Sun),
        new(102, "foxglove", "Digitalis purpurea", 90..150, 30..60, 4..9, 5..7, "Europe", HalfShade),
        new(103, "peony", "Paeonia lactiflora", 60..90, 60..90, 3..8, 5..6, "China", Sun),
        new(104, "delphinium", "Delphinium elatum", 120..180, 45..90, 3..7, 6..7, "Europe", Sun),
        new(105, "tulip", "Tulipa gesneriana", 30..60, 10..15, 3..8, 4..5, "Central Asia", Sun),
        new(106, "English lavender", "Lavandula angustifolia", 60..90, 60..120, 5..8, 6..8, "the Mediterranean", Sun),
        new(107, "purple coneflower", "Echinacea purpurea", 60..150, 45..60, 3..8, 6..8, "North America", Sun),
        new(108, "black-eyed Susan", "Rudbeckia hirta", 60..90, 30..60, 3..7, 6..9, "North America", Sun),
        new(109, "field poppy", "Papaver rhoeas", 30..90, 15..30, 3..9, 5..7, "the Mediterranean", Sun),
        new(110, "ornamental onion", "Allium aflatunense", 60..90, 15..30, 4..8, 5..6, "Central Asia", Sun),
        new(111, "daffodil", "Narcissus pseudonarcissus", 20..40, 10..15, 4..8, 3..4, "Europe", Sun),
        new(112, "Turk's cap lily", "Lilium superbum", 120..240, 30..60, 5..8, 7..8, "North America", HalfShade),
        new(113, "hosta", "Hosta sieboldiana", 60..75, 90..120, 3..8, 6..7, "Japan", Shade),
        new(114, "golden barrel", "Kroenleinia grusonii", 60..90, 60..90, 9..11, 6..7, "Mexico", Sun),
        new(115, "flamingo flower", "Anthurium andraeanum", 30..60, 30..60, 10..12, 1..12, "South America", HalfShade),
        new(116, "bromeliad", "Guzmania lingulata", 30..45, 30..45, 10..11, 6..8, "Central America", HalfShade),
        new(117, "caladium", "Caladium bicolor", 30..75, 30..60, 9..11, leaves, "South America", Shade),
        new(118, "croton", "Codiaeum variegatum", 90..240, 90..180, 11..12, leaves, "Indonesia", Sun),
        new(119, "cornflower", "Centaurea cyanus", 30..90, 20..30, 2..11, 5..8, "Europe", Sun),
        new(120, "snake's head fritillary", "Fritillaria meleagris", 25..40, 10..15, 3..8, 4..5, "Europe", HalfShade),
        new(121, "bluebell", "Hyacinthoides non-scripta", 30..45, 10..15, 4..9, 4..5, "Europe", HalfShade),
        new(122, "snowdrop", "Galanthus nivalis", 8..15, 5..10, 3..7, 1..3, "Europe", HalfShade),
        new(123, "crocus", "Crocus vernus", 10..15, 5..10, 3..8, 2..4, "the Alps", Sun),
        new(124, "lily of the valley", "Convallaria majalis", 15..30, 25..45, 2..7, 5..5, "Europe", Shade),
        new(125, "pansy", "Viola × wittrockiana", 15..25, 20..30, 6..10, 3..6, "gardens", Any),
        new(126, "alpine aster", "Aster alpinus", 15..30, 30..45, 4..7, 5..7, "the Alps", Sun),
        new(127, "gentian", "Gentiana acaulis", 5..15, 15..30, 3..7, 5..6, "the Alps", Sun),
        new(128, "edelweiss", "Leontopodium nivale", 15..30, 15..25, 4..7, 6..8, "the Alps", Sun),
        new(129, "lady's slipper", "Cypripedium calceolus", 30..60, 20..30, 3..7, 5..6, "Europe", HalfShade),
        new(130, "lupin", "Lupinus polyphyllus", 90..120, 45..60, 4..8, 5..7, "North America", Sun),
        new(131, "bearded iris", "Iris × germanica", 60..90, 30..60, 3..9, 5..6, "the Mediterranean", Sun),
        new(132, "dahlia", "Dahlia pinnata", 60..150, 45..60, 8..11, 7..10, "Mexico", Sun),
        new(133, "zinnia", "Zinnia elegans", 30..90, 25..45, 2..11, 6..10, "Mexico", Sun),
        new(134, "Japanese anemone", "Anemone hupehensis", 60..120, 45..60, 4..8, 8..10, "China", HalfShade),
        new(135, "cyclamen", "Cyclamen hederifolium", 10..15, 15..20, 5..9, 9..11, "the Mediterranean", HalfShade),
        new(136, "stonecrop", "Hylotelephium spectabile", 30..60, 45..60, 3..9, 8..10, "China", Sun),
        new(137, "red hot poker", "Kniphofia uvaria", 90..120, 60..90, 5..9, 5..8, "South Africa", Sun),
        new(138, "gazania", "Gazania rigens", 15..30, 20..30, 8..10, 5..9, "South Africa", Sun),
        new(139, "aloe", "Aloe vera", 30..90, 30..60, 9..11, 5..7, "Arabia", Sun),
        new(140, "desert marigold", "Baileya multiradiata", 30..45, 30..45, 7..10, 3..11, "the Sonoran Desert", Sun),
        new(141, "firecracker penstemon", "Penstemon eatonii", 45..90, 30..60, 4..9, 3..6, "the Mojave Desert", Sun),
        new(142, "prickly poppy", "Argemone pleiacantha", 60..120, 30..60, 7..10, 4..9, "the Sonoran Desert", Sun),
        new(143, "claret cup", "Echinocereus triglochidiatus", 10..40, 30..90, 5..9, 4..6, "North America", Sun),
        new(144, "queen of the night", "Peniocereus greggii", 60..120, 30..60, 8..10, 6..6, "the Sonoran Desert", HalfShade),
        new(145, "king's slipper", "Paphiopedilum rothschildianum", 30..60, 60..90, 10..12, 4..5, "Borneo", Shade),
        new(146, "echeveria", "Echeveria elegans", 10..15, 15..25, 9..11, 3..6, "Mexico", Sun),

        // ---- climbers ----
        new(201, "climbing rose", "Rosa × hybrida", 240..450, 120..240, 5..9, 6..9, "gardens", Sun),
        new(202, "clematis", "Clematis viticella", 240..360, 90..180, 4..9, 6..9, "the Mediterranean", Sun),
        new(203, "wisteria", "Wisteria sinensis", 300..750, 120..240, 5..8, 4..5, "China", Sun),
        new(204, "star jasmine", "Trachelospermum jasminoides", 300..600, 90..180, 8..10, 5..6, "China", Any),
        new(205, "passion flower", "Passiflora caerulea", 300..900, 90..180, 6..9, 6..9, "South America", Sun),
        new(206, "ivy", "Hedera helix", 600..2400, 450..1500, 4..9, 9..11, "Europe", Any),
        new(207, "bougainvillea", "Bougainvillea glabra", 300..900, 240..600, 9..11, 5..11, "South America", Sun),

        // ---- in water ----
        new(220, "water lily", "Nymphaea odorata", 10..15, 90..120, 4..10, 6..8, "North America", Sun),
        new(221, "sacred lotus", "Nelumbo nucifera", 90..180, 90..120, 4..10, 7..8, "India", Sun),
        new(222, "bulrush", "Typha latifolia", 120..180, 120..180, 3..10, 6..7, "Europe", Sun),
        new(223, "papyrus", "Cyperus papyrus", 120..240, 60..120, 8..10, 7..9, "Africa", Sun),
        new(224, "yellow flag", "Iris pseudacorus", 90..150, 60..75, 5..9, 5..6, "Europe", Sun),
        new(225, "water hyacinth", "Pontederia crassipes", 15..30, 30..45, 9..11, 6..9, "South America", Sun),
        new(226, "blue water lily", "Nymphaea caerulea", 15..30, 90..150, 10..11, 5..9, "Africa", Sun),

        // ---- carpets ----
        new(240, "moss", "Hypnum cupressiforme", 2..5, 15..60, 3..10, leaves, "nearly everywhere", Shade),
        new(241, "creeping thyme", "Thymus serpyllum", 5..10, 15..30, 4..8, 6..7, "Europe", Sun),
        new(242, "moss phlox", "Phlox subulata", 10..15, 30..60, 3..9, 3..5, "North America", Sun),
        new(243, "white clover", "Trifolium repens", 10..15, 30..45, 3..10, 5..9, "Europe", Any),
        new(244, "ice plant", "Delosperma cooperi", 8..15, 30..60, 6..10, 6..9, "South Africa", Sun),
        new(245, "blue fescue", "Festuca glauca", 20..30, 15..25, 4..8, 6..7, "the Mediterranean", Sun),
        new(246, "black mondo grass", "Ophiopogon planiscapus", 15..20, 20..30, 6..9, 7..8, "Japan", HalfShade),
        new(247, "golden stonecrop", "Sedum acre", 5..8, 20..30, 3..8, 6..7, "Europe", Sun),

        // ---- in pots ----
        new(301, "potted geranium", "Pelargonium × hortorum", 30..60, 30..60, 10..11, 5..10, "gardens", Sun),
        new(302, "kentia palm", "Howea forsteriana", 600..1200, 180..300, 9..11, leaves, "Australia", HalfShade),
        new(303, "moth orchid", "Phalaenopsis amabilis", 30..60, 20..30, 10..12, 12..4, "Indonesia", HalfShade),
        new(304, "bowl of houseleeks", "Sempervivum tectorum", 10..15, 15..30, 3..8, 6..7, "Europe", Sun),
    ];

    /// Sorts that have a name of their own.
    static readonly Dictionary<string, string> sorts = new()
    {
        ["Japanese maple, crimson"] = "Bloodgood", ["hydrangea, blue"] = "Nikko Blue", ["lupin, violet"] = "The Governor",
        ["bearded iris, blue"] = "Jane Phillips", ["black mondo grass"] = "Nigrescens",
        ["garden rose, pink"] = "Queen Elizabeth", ["garden rose, white"] = "Iceberg",
        ["garden rose, red"] = "Ingrid Bergman", ["climbing rose, pink"] = "New Dawn",
    };

    /// In Latin with its own name behind it; empty for a plant that isn't of a particular sort.
    public static string SortOf(Item item) => sorts.TryGetValue(item.Thing, out string? name) ? $"{item.Species!.Latin} ‘{name}’" : "";

    /// As it grows in a bed.
    public string Picture => $"beds/{Assets.Slug(Model)}";

    /// The same wherever one gardens.
    public override Words Name => Latin;

    public Words Size => Words.Filled("grows so tall and wide", Measures.Of(Tall), Measures.Of(Wide));
    public Words Hardiness => Words.Filled("survives in zones", (Words)$"{Zones.Start}", (Words)$"{Zones.End}");
    public Words BloomTime => Blooms.Equals(leaves) ? Words.Of("grown for its leaves")
        : Blooms.Equals(1..12) ? Words.Of("always in bloom")
        : Blooms.Start.Equals(Blooms.End) ? Month(Blooms.Start)
        : Words.Filled("blooms from until", Month(Blooms.Start), Month(Blooms.End));
    public Words Origin => Words.Of("from " + Home);
    public Words Exposure => Words.Of("light " + Light);

    static Words Month(Index month) => Words.Of("months", month.Value - 1);
}
