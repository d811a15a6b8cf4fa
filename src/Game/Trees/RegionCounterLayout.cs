namespace Hollyrest;

/// Row with a region and the number of trees that the player has planted there.
public class RegionCounterLayout : Layout<OneTreePlantedLocationData>
{
    readonly Label nameLabel = null!, counterLabel = null!;

    protected override void Take(OneTreePlantedLocationData data) => (nameLabel.Text, counterLabel.Text) = (data.Name, $"{data.Count}");
}
