using System.Numerics;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Something to put into a garden. Its thing is a model, or one of its looks: "flower pot, teal".
public sealed record Item(
    int Id, string Thing, Family Family, Category Category, Climate Climates, Grade Grade, Hue Hues,
    Manner Manners = 0, Trait Traits = 0, Matter Matter = 0, Motif Motif = 0) : Fact(Id)
{
    /// Where else it fits.
    public Category Also { get; init; }

    /// What a player must have reached to buy it.
    public int Level { get; init; }

    /// In the shops for this month only, and half a year later again.
    public int? Month { get; init; }

    /// New in the shops from then on; what doesn't say so was always there.
    public DateTime? Arrives { get; init; }
    public override DateTime? Start => Arrives;

    /// The end of the time that it was there last, and the beginning of the next, which may have come.
    public DateTime? Leaves { get; init; }
    public DateTime? Returns { get; init; }

    /// What the game calls the event that leaves it behind. In the shops its time was over before it began.
    public string? LeftBy { get; init; }
    public override DateTime? End => IsKeepsake ? DateTime.UnixEpoch.AddDays(1) : Leaves;

    /// Nobody can buy it.
    public bool IsKeepsake => LeftBy is not null;

    /// What the game finds it by, where there is something special about it.
    public string? Tag => LeftBy ?? (Month is null ? null : "Specialty");

    /// The plant in it, where the model has another name.
    public string? Grows { get; init; }

    public string Model => Thing.Split(", ")[0];
    public string? Look => Thing.Split(", ").ElementAtOrDefault(1);

    /// As a part of addresses.
    public string Slug => Assets.Slug(Thing);

    public Species? Species => Species.All.FirstOrDefault(species => species.Model == (Grows ?? Model));

    /// Rare plants are for sale once a player has grown one.
    public bool IsGrownFirst => Seed.Of(this) is { Rarity.Id: > Rarity.LastForSale };

    public override Words Name => Words.Of(Thing);
    public Words Sentence => Words.Of(Thing, 1);

    public LineItemAdjustmentDto Price => Prices.Of(Category, Grade);

    /// How much room it takes: across, up and from front to back, in metres.
    public Vector3 Measure() => Models.All.First(model => model.Name == Model).Measure(Look).Size;
}
