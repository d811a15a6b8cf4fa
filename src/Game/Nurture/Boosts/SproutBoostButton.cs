namespace Hollyrest;

/// Animation for the boost that skips the first stages of a plant: an arrow that stretches upwards.
public class SproutBoostButton : BoostButtonAnimation
{
    protected override System.Numerics.Vector3 Small => new(1, 0.75f, 1);
}
