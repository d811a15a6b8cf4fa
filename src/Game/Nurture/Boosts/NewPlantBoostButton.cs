namespace Hollyrest;

/// A plant that one hasn't grown yet: a plus grows.
public class NewPlantBoostButton : BoostButtonAnimation
{
    protected override System.Numerics.Vector3 Small => new(0.75f);
}
