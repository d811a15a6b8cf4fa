using static Hollyrest.Backend.Content.Sunlight;

namespace Hollyrest.Backend.Content;

public enum Sunlight { Sun, Any, HalfShade, Shade }

/// Gardening facts about a plant: height and width in centimetres, USDA hardiness zones, months in bloom, origin and light.
public sealed record Species(string Model, string Latin, Range Tall, Range Wide, Range Zones, Range Blooms, string Home, Sunlight Light)
{
    /// Months in bloom of plants that are grown for their leaves.
    static readonly Range noBloom = 0..0;

    public static IReadOnlyList<Species> All { get; } =
    [
        // ---- trees ----
        new("Yoshino cherry", "Prunus × yedoensis", 600..1200, 600..1200, 5..8, 3..4, "Japan", Sun),
        new("English oak", "Quercus robur", 1500..3000, 1200..2400, 5..8, 4..5, "Europe", Sun),
        new("silver birch", "Betula pendula", 1200..2400, 450..900, 2..7, 4..5, "Europe", Sun),
        new("star magnolia", "Magnolia stellata", 300..600, 300..450, 4..8, 3..4, "Japan", Sun),
        new("apple tree", "Malus domestica", 300..750, 300..750, 3..8, 4..5, "Central Asia", Sun),
        new("sugar maple", "Acer saccharum", 1200..2300, 900..1500, 3..8, 4..4, "North America", Sun),
        new("Japanese maple", "Acer palmatum", 300..750, 300..750, 5..8, 4..5, "Japan", HalfShade),
        new("weeping willow", "Salix babylonica", 900..1500, 900..1500, 6..8, 4..5, "China", Sun),
        new("Norway spruce", "Picea abies", 1200..1800, 750..900, 2..7, noBloom, "Europe", Sun),
        new("Scots pine", "Pinus sylvestris", 900..1800, 900..1200, 3..7, noBloom, "Europe", Sun),
        new("Italian cypress", "Cupressus sempervirens", 1200..2100, 90..180, 7..10, noBloom, "the Mediterranean", Sun),
        new("olive tree", "Olea europaea", 600..900, 450..750, 8..10, 5..6, "the Mediterranean", Sun),
        new("lemon tree", "Citrus × limon", 300..600, 300..450, 9..11, 3..5, "India", Sun),
        new("umbrella thorn", "Vachellia tortilis", 450..1500, 600..1200, 9..11, 6..9, "Africa", Sun),
        new("palo verde", "Parkinsonia florida", 600..900, 600..900, 8..11, 3..5, "the Sonoran Desert", Sun),
        new("Joshua tree", "Yucca brevifolia", 450..900, 300..600, 6..10, 3..4, "the Mojave Desert", Sun),
        new("jacaranda", "Jacaranda mimosifolia", 750..1500, 450..900, 10..11, 5..6, "South America", Sun),
        new("flame tree", "Delonix regia", 900..1200, 1200..1800, 10..12, 5..7, "Madagascar", Sun),
        new("frangipani", "Plumeria rubra", 300..600, 300..600, 10..12, 6..11, "Central America", Sun),
        new("coconut palm", "Cocos nucifera", 1500..3000, 600..900, 10..12, 1..12, "the Pacific", Sun),
        new("date palm", "Phoenix dactylifera", 1500..2400, 600..1200, 9..11, 3..5, "the Middle East", Sun),
        new("fan palm", "Washingtonia filifera", 1200..1800, 300..450, 8..11, 5..6, "the Sonoran Desert", Sun),
        new("tree fern", "Sphaeropteris cooperi", 450..900, 240..360, 9..12, noBloom, "Australia", HalfShade),

        // ---- shrubs and everything of that height ----
        new("garden rose", "Rosa × hybrida", 90..150, 60..120, 5..9, 5..10, "gardens", Sun),
        new("hydrangea", "Hydrangea macrophylla", 90..180, 90..180, 6..9, 6..9, "Japan", HalfShade),
        new("rhododendron", "Rhododendron catawbiense", 180..300, 150..240, 4..8, 4..6, "North America", HalfShade),
        new("lilac", "Syringa vulgaris", 240..480, 180..360, 3..7, 5..5, "the Balkans", Sun),
        new("boxwood", "Buxus sempervirens", 60..450, 60..450, 5..8, noBloom, "Europe", Any),
        new("pampas grass", "Cortaderia selloana", 180..300, 120..180, 7..11, 8..11, "South America", Sun),
        new("fountain grass", "Cenchrus alopecuroides", 75..150, 75..150, 6..9, 8..10, "China", Sun),
        new("golden bamboo", "Phyllostachys aurea", 450..900, 240..450, 6..10, noBloom, "China", Any),
        new("wood fern", "Dryopteris filix-mas", 60..120, 60..120, 4..8, noBloom, "Europe", Shade),
        new("sunflower", "Helianthus annuus", 150..300, 45..90, 2..11, 7..9, "North America", Sun),
        new("agave", "Agave americana", 90..180, 180..300, 8..10, 6..8, "Mexico", Sun),
        new("saguaro", "Carnegiea gigantea", 900..1500, 150..300, 9..11, 5..6, "the Sonoran Desert", Sun),
        new("organ pipe cactus", "Stenocereus thurberi", 300..600, 180..360, 9..11, 5..7, "the Sonoran Desert", Sun),
        new("prickly pear", "Opuntia ficus-indica", 180..450, 180..300, 9..11, 4..6, "Mexico", Sun),
        new("bird of paradise", "Strelitzia reginae", 90..150, 90..120, 10..12, 9..5, "South Africa", Sun),
        new("lobster claw", "Heliconia rostrata", 120..210, 60..120, 10..12, 4..10, "South America", HalfShade),
        new("torch ginger", "Etlingera elatior", 240..450, 180..300, 10..12, 5..11, "Indonesia", HalfShade),
        new("canna", "Canna indica", 90..180, 45..90, 8..11, 7..10, "Central America", Sun),
        new("elephant ear", "Colocasia esculenta", 90..180, 90..180, 8..10, noBloom, "Southeast Asia", HalfShade),
        new("banana", "Musa acuminata", 180..360, 180..300, 10..11, 1..12, "Southeast Asia", Sun),
        new("ti plant", "Cordyline fruticosa", 90..180, 60..120, 10..12, noBloom, "the Pacific", HalfShade),
        new("hibiscus", "Hibiscus rosa-sinensis", 120..300, 120..240, 9..11, 6..10, "China", Sun),

        // ---- flowers ----
        new("oxeye daisy", "Leucanthemum vulgare", 30..90, 30..60, 3..8, 6..8, "Europe", Sun),
        new("foxglove", "Digitalis purpurea", 90..150, 30..60, 4..9, 5..7, "Europe", HalfShade),
        new("peony", "Paeonia lactiflora", 60..90, 60..90, 3..8, 5..6, "China", Sun),
        new("delphinium", "Delphinium elatum", 120..180, 45..90, 3..7, 6..7, "Europe", Sun),
        new("tulip", "Tulipa gesneriana", 30..60, 10..15, 3..8, 4..5, "Central Asia", Sun),
        new("English lavender", "Lavandula angustifolia", 60..90, 60..120, 5..8, 6..8, "the Mediterranean", Sun),
        new("purple coneflower", "Echinacea purpurea", 60..150, 45..60, 3..8, 6..8, "North America", Sun),
        new("black-eyed Susan", "Rudbeckia hirta", 60..90, 30..60, 3..7, 6..9, "North America", Sun),
        new("field poppy", "Papaver rhoeas", 30..90, 15..30, 3..9, 5..7, "the Mediterranean", Sun),
        new("ornamental onion", "Allium aflatunense", 60..90, 15..30, 4..8, 5..6, "Central Asia", Sun),
        new("daffodil", "Narcissus pseudonarcissus", 20..40, 10..15, 4..8, 3..4, "Europe", Sun),
        new("Turk's cap lily", "Lilium superbum", 120..240, 30..60, 5..8, 7..8, "North America", HalfShade),
        new("hosta", "Hosta sieboldiana", 60..75, 90..120, 3..8, 6..7, "Japan", Shade),
        new("golden barrel", "Kroenleinia grusonii", 60..90, 60..90, 9..11, 6..7, "Mexico", Sun),
        new("flamingo flower", "Anthurium andraeanum", 30..60, 30..60, 10..12, 1..12, "South America", HalfShade),
        new("bromeliad", "Guzmania lingulata", 30..45, 30..45, 10..11, 6..8, "Central America", HalfShade),
        new("caladium", "Caladium bicolor", 30..75, 30..60, 9..11, noBloom, "South America", Shade),
        new("croton", "Codiaeum variegatum", 90..240, 90..180, 11..12, noBloom, "Indonesia", Sun),
        new("cornflower", "Centaurea cyanus", 30..90, 20..30, 2..11, 5..8, "Europe", Sun),
        new("snake's head fritillary", "Fritillaria meleagris", 25..40, 10..15, 3..8, 4..5, "Europe", HalfShade),
        new("bluebell", "Hyacinthoides non-scripta", 30..45, 10..15, 4..9, 4..5, "Europe", HalfShade),
        new("snowdrop", "Galanthus nivalis", 8..15, 5..10, 3..7, 1..3, "Europe", HalfShade),
        new("crocus", "Crocus vernus", 10..15, 5..10, 3..8, 2..4, "the Alps", Sun),
        new("lily of the valley", "Convallaria majalis", 15..30, 25..45, 2..7, 5..5, "Europe", Shade),
        new("pansy", "Viola × wittrockiana", 15..25, 20..30, 6..10, 3..6, "gardens", Any),
        new("alpine aster", "Aster alpinus", 15..30, 30..45, 4..7, 5..7, "the Alps", Sun),
        new("gentian", "Gentiana acaulis", 5..15, 15..30, 3..7, 5..6, "the Alps", Sun),
        new("edelweiss", "Leontopodium nivale", 15..30, 15..25, 4..7, 6..8, "the Alps", Sun),
        new("lady's slipper", "Cypripedium calceolus", 30..60, 20..30, 3..7, 5..6, "Europe", HalfShade),
        new("lupin", "Lupinus polyphyllus", 90..120, 45..60, 4..8, 5..7, "North America", Sun),
        new("bearded iris", "Iris × germanica", 60..90, 30..60, 3..9, 5..6, "the Mediterranean", Sun),
        new("dahlia", "Dahlia pinnata", 60..150, 45..60, 8..11, 7..10, "Mexico", Sun),
        new("zinnia", "Zinnia elegans", 30..90, 25..45, 2..11, 6..10, "Mexico", Sun),
        new("Japanese anemone", "Anemone hupehensis", 60..120, 45..60, 4..8, 8..10, "China", HalfShade),
        new("cyclamen", "Cyclamen hederifolium", 10..15, 15..20, 5..9, 9..11, "the Mediterranean", HalfShade),
        new("stonecrop", "Hylotelephium spectabile", 30..60, 45..60, 3..9, 8..10, "China", Sun),
        new("red hot poker", "Kniphofia uvaria", 90..120, 60..90, 5..9, 5..8, "South Africa", Sun),
        new("gazania", "Gazania rigens", 15..30, 20..30, 8..10, 5..9, "South Africa", Sun),
        new("aloe", "Aloe vera", 30..90, 30..60, 9..11, 5..7, "Arabia", Sun),
        new("desert marigold", "Baileya multiradiata", 30..45, 30..45, 7..10, 3..11, "the Sonoran Desert", Sun),
        new("firecracker penstemon", "Penstemon eatonii", 45..90, 30..60, 4..9, 3..6, "the Mojave Desert", Sun),
        new("prickly poppy", "Argemone pleiacantha", 60..120, 30..60, 7..10, 4..9, "the Sonoran Desert", Sun),
        new("claret cup", "Echinocereus triglochidiatus", 10..40, 30..90, 5..9, 4..6, "North America", Sun),
        new("queen of the night", "Peniocereus greggii", 60..120, 30..60, 8..10, 6..6, "the Sonoran Desert", HalfShade),
        new("king's slipper", "Paphiopedilum rothschildianum", 30..60, 60..90, 10..12, 4..5, "Borneo", Shade),
        new("echeveria", "Echeveria elegans", 10..15, 15..25, 9..11, 3..6, "Mexico", Sun),

        // ---- climbers ----
        new("climbing rose", "Rosa × hybrida", 240..450, 120..240, 5..9, 6..9, "gardens", Sun),
        new("clematis", "Clematis viticella", 240..360, 90..180, 4..9, 6..9, "the Mediterranean", Sun),
        new("wisteria", "Wisteria sinensis", 300..750, 120..240, 5..8, 4..5, "China", Sun),
        new("star jasmine", "Trachelospermum jasminoides", 300..600, 90..180, 8..10, 5..6, "China", Any),
        new("passion flower", "Passiflora caerulea", 300..900, 90..180, 6..9, 6..9, "South America", Sun),
        new("ivy", "Hedera helix", 600..2400, 450..1500, 4..9, 9..11, "Europe", Any),
        new("bougainvillea", "Bougainvillea glabra", 300..900, 240..600, 9..11, 5..11, "South America", Sun),

        // ---- in water ----
        new("water lily", "Nymphaea odorata", 10..15, 90..120, 4..10, 6..8, "North America", Sun),
        new("sacred lotus", "Nelumbo nucifera", 90..180, 90..120, 4..10, 7..8, "India", Sun),
        new("bulrush", "Typha latifolia", 120..180, 120..180, 3..10, 6..7, "Europe", Sun),
        new("papyrus", "Cyperus papyrus", 120..240, 60..120, 8..10, 7..9, "Africa", Sun),
        new("yellow flag", "Iris pseudacorus", 90..150, 60..75, 5..9, 5..6, "Europe", Sun),
        new("water hyacinth", "Pontederia crassipes", 15..30, 30..45, 9..11, 6..9, "South America", Sun),
        new("blue water lily", "Nymphaea caerulea", 15..30, 90..150, 10..11, 5..9, "Africa", Sun),

        // ---- carpets ----
        new("moss", "Hypnum cupressiforme", 2..5, 15..60, 3..10, noBloom, "nearly everywhere", Shade),
        new("creeping thyme", "Thymus serpyllum", 5..10, 15..30, 4..8, 6..7, "Europe", Sun),
        new("moss phlox", "Phlox subulata", 10..15, 30..60, 3..9, 3..5, "North America", Sun),
        new("white clover", "Trifolium repens", 10..15, 30..45, 3..10, 5..9, "Europe", Any),
        new("ice plant", "Delosperma cooperi", 8..15, 30..60, 6..10, 6..9, "South Africa", Sun),
        new("blue fescue", "Festuca glauca", 20..30, 15..25, 4..8, 6..7, "the Mediterranean", Sun),
        new("black mondo grass", "Ophiopogon planiscapus", 15..20, 20..30, 6..9, 7..8, "Japan", HalfShade),
        new("golden stonecrop", "Sedum acre", 5..8, 20..30, 3..8, 6..7, "Europe", Sun),

        // ---- in pots ----
        new("potted geranium", "Pelargonium × hortorum", 30..60, 30..60, 10..11, 5..10, "gardens", Sun),
        new("kentia palm", "Howea forsteriana", 600..1200, 180..300, 9..11, noBloom, "Australia", HalfShade),
        new("moth orchid", "Phalaenopsis amabilis", 30..60, 20..30, 10..12, 12..4, "Indonesia", HalfShade),
        new("bowl of houseleeks", "Sempervivum tectorum", 10..15, 15..30, 3..8, 6..7, "Europe", Sun),
    ];

    /// Names of cultivars, by item.
    static readonly Dictionary<string, string> sorts = new()
    {
        ["Japanese maple, crimson"] = "Bloodgood", ["hydrangea, blue"] = "Nikko Blue", ["lupin, violet"] = "The Governor",
        ["bearded iris, blue"] = "Jane Phillips", ["black mondo grass"] = "Nigrescens",
        ["garden rose, pink"] = "Queen Elizabeth", ["garden rose, white"] = "Iceberg",
        ["garden rose, red"] = "Ingrid Bergman", ["climbing rose, pink"] = "New Dawn",
    };

    /// Latin name with that of the cultivar; empty if the item isn't a particular one.
    public static string CultivarOf(Item item) => sorts.TryGetValue(item.Thing, out string? name) ? $"{item.Species!.Latin} ‘{name}’" : "";

    public Words Size => Words.Filled("grows so tall and wide", Measures.Of(Tall), Measures.Of(Wide));
    public Words Hardiness => Words.Filled("survives in zones", (Words)$"{Zones.Start}", (Words)$"{Zones.End}");
    public Words BloomTime => Blooms.Equals(noBloom) ? Words.Of("grown for its leaves")
        : Blooms.Equals(1..12) ? Words.Of("always in bloom")
        : Blooms.Start.Equals(Blooms.End) ? Month(Blooms.Start)
        : Words.Filled("blooms from until", Month(Blooms.Start), Month(Blooms.End));
    public Words Origin => Words.Of("from " + Home);
    public Words Exposure => Words.Of("light " + Light);

    static Words Month(Index month) => Words.Of("months", month.Value - 1);
}
