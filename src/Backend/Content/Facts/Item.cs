using System.Numerics;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// An item that players can place in a garden. Thing is the name of a model, with a variant after the comma if there are several: "flower pot, teal".
public sealed record Item(
    int Id, string Thing, Family Family, Category Category, Climate Climates, Grade Grade, Hue Hues,
    GardenStyle Styles = 0, Trait Traits = 0, ItemMaterial Materials = 0, Motif Motif = 0) : Fact(Id)
{
    /// Further categories of slots that accept the item.
    public Category Also { get; init; }

    /// Level that a player needs to buy the item.
    public int Level { get; init; }

    /// Month in which a seasonal item is for sale, from 1 to 6. Half a year later it is for sale again.
    public int? Month { get; init; }

    /// Date from which the item is for sale as a new one; null if it was always there.
    public DateTime? ArrivalDate { get; init; }
    public override DateTime? Start => ArrivalDate;

    /// End of a seasonal item's last sale, and start of its next one, which may already have begun.
    public DateTime? SaleEnd { get; init; }
    public DateTime? Returns { get; init; }

    /// The game's name for the event that awards the item; null if it is for sale. An end in the past keeps awarded items out of the shops.
    public string? AwardedBy { get; init; }
    public override DateTime? End => IsKeepsake ? DateTime.UnixEpoch.AddDays(1) : SaleEnd;

    /// Whether the item isn't sold individually, but comes from an event or an offer.
    public bool IsKeepsake => AwardedBy is not null;

    /// Tag by which the game finds items from events and seasonal ones.
    public string? Tag => AwardedBy ?? (Month is null ? null : "Specialty");

    /// Name of the plant, if the model has another one.
    public string? PlantName { get; init; }

    public string Model => Thing.Split(", ")[0];
    public string? Look => Thing.Split(", ").ElementAtOrDefault(1);

    public string Slug => Assets.Slug(Thing);

    public Species? Species => Species.All.FirstOrDefault(species => species.Model == (PlantName ?? Model));

    /// Whether players can buy the plant only after they have grown one. This applies to rare plants.
    public bool IsUnlockedByGrowing => Seed.Of(this) is { Rarity.Id: > Rarity.MaxIdForSale };

    public override Words Name => Words.Of(Thing);
    public Words Blurb => Words.Of(Thing, 1);

    public LineItemAdjustmentDto Price => Prices.Of(Category, Grade);

    /// Width, height and depth in metres.
    public Vector3 Measure() => Models.All.First(model => model.Name == Model).Measure(Look).Size;
}
