using System.Numerics;

namespace Hollyrest;

/// Destination of flying rewards, such as a counter. Every visible view can contain targets.
public abstract class FlyUpAnimationTarget : Component
{
    public const string GroupMotion = "GroupUpwardsToTarget";

    /// Seconds before the last picture lands at which a count begins to rise.
    protected const double CountLeadSeconds = 0.4;

    public abstract bool IsAvailable(FlyUpAnimation flyUp);

    /// Whether this target takes precedence over others that accept the reward, such as the currency button.
    public virtual bool IsPreferred => false;

    public virtual Vector3 GetTargetPosition(FlyUpAnimation flyUp) => new(Rectangle.WorldArea.Center, 0);

    public virtual Sequence TargetSequence(FlyUpAnimation flyUp) => Landing(flyUp, GroupMotion);

    /// Called for each image that lands.
    public virtual void OnFlyUpHitsTarget() { }

    /// Flight to the target as a new sequence, to which the caller can add more.
    protected static Sequence Landing(FlyUpAnimation flyUp, string motion) =>
        new Sequence().Insert(0, FlyUpAnimationController.Controller!.GetMotion(motion).FullSequence(flyUp));
}
