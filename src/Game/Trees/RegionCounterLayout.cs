namespace Hollyrest;

/// How many trees grow in a corner of the wood.
public class RegionCounterLayout : Layout<OneTreePlantedLocationData>
{
    readonly Label nameLabel = null!, counterLabel = null!;

    protected override void Take(OneTreePlantedLocationData data) => (nameLabel.Text, counterLabel.Text) = (data.Name, $"{data.Count}");
}
