namespace Hollyrest;

/// The first steps are skipped: an arrow stretches upwards.
public class SproutBoostButton : BoostButtonAnimation
{
    protected override System.Numerics.Vector3 Small => new(1, 0.75f, 1);
}
