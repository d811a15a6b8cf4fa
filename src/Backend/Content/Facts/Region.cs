using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Region from which plants of the nursery come. A player who has grown all of them gets a prize.
sealed record Region(int Id, string Text, string Color) : Fact(Id)
{
    public static readonly Region
        Meadow = new(1, "Kentish Meadow", "#6FAE4E"),
        Alps = new(2, "High Alps", "#5C8FC4"),
        Desert = new(3, "Sonoran Spring", "#D9804A"),
        Rainforest = new(4, "Rainforest Floor", "#2F8F7A");

    public static IReadOnlyList<Region> All { get; } = [Meadow, Alps, Desert, Rainforest];

    /// Region that is announced as coming soon. It has no plants yet.
    public static readonly Region Next = new(5, "Kyoto Hillside", "#C0607A");

    public IEnumerable<Seed> Seeds => Seed.All.Where(seed => seed.Region == this);

    public LineItemAdjustmentDto[] Prize => Prices.RegionPrize(this);

    public override Words Name => Words.Of("region " + Text);
    public string Slug => Assets.Slug(Text);
    public Habitat Habitat => Habitat.All.First(habitat => habitat.Name == Text);
}
