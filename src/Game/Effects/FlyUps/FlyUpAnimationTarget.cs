using System.Numerics;

namespace Hollyrest;

/// Where a reward is counted. On any view in sight it catches what it takes.
public abstract class FlyUpAnimationTarget : Component
{
    public const string GroupMotion = "GroupUpwardsToTarget";

    /// Seconds before the last picture lands at which a count begins to rise.
    protected const double Ahead = 0.4;

    public abstract bool IsAvailable(FlyUpAnimation flyUp);

    /// Goes before a purse that is in sight, too.
    public virtual bool IsPreferred => false;

    public virtual Vector3 GetTargetPosition(FlyUpAnimation flyUp) => new(Rectangle.WorldArea.Center, 0);

    public virtual Sequence TargetSequence(FlyUpAnimation flyUp) => Landing(flyUp, GroupMotion);

    /// One picture has landed.
    public virtual void OnFlyUpHitsTarget() { }

    /// In a sequence of its own, which more can be added to.
    protected static Sequence Landing(FlyUpAnimation flyUp, string motion) =>
        new Sequence().Insert(0, FlyUpAnimationController.Controller!.GetMotion(motion).FullSequence(flyUp));
}
