namespace Hollyrest;

/// Catches what nobody else takes.
public class FlyUpAnimationDefaultTarget : FlyUpAnimationTarget
{
    public override bool IsAvailable(FlyUpAnimation flyUp) => false;
}
