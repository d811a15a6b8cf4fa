namespace Hollyrest;

/// Animation for the boost that guarantees a new plant: a growing plus sign.
public class NewPlantBoostButton : BoostButtonAnimation
{
    protected override System.Numerics.Vector3 Small => new(0.75f);
}
