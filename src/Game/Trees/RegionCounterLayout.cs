namespace Hollyrest;

/// How many trees grow in a corner of the wood.
public class RegionCounterLayout : Layout
{
    readonly Label nameLabel = null!, counterLabel = null!;

    OneTreePlantedLocationData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) (nameLabel.Text, counterLabel.Text) = (this.data.Name, $"{this.data.Count}");
    }
}
