namespace Hollyrest;

/// Fallback for rewards that no visible target accepts. The controller picks it explicitly, so a search has to skip it.
public class FlyUpAnimationDefaultTarget : FlyUpAnimationTarget
{
    public override bool IsAvailable(FlyUpAnimation flyUp) => false;
}
