namespace Hollyrest;

/// Leads from one step of an endless offer to the next.
public class EndlessOfferArrow : Component
{
    const double GrowSeconds = 0.6, ShrinkSeconds = 1, BounceSeconds = 0.8;
    const float Large = 1.3f;

    readonly RepeatingLightSheenAnimation? lightSheen;

    Sequence? shimmer;

    public readonly Rectangle AnimTransform = null!;

    /// Pulse and sheen that draw attention to the next step. Empty if the arrow is hidden or already plays them.
    public Sequence ShimmerSequence() => !IsActiveAndEnabled || shimmer is { IsPlaying: true } ? new() : shimmer = new Sequence()
        .Insert(0, () => lightSheen?.PlayOnce())
        .Insert(0, AnimTransform.Object.ScaleTo(Large, GrowSeconds)).Append(AnimTransform.Object.ScaleTo(1, ShrinkSeconds));

    public Sequence BounceBackInSequence() => new Sequence().Insert(0, AnimTransform.Object.ScaleTo(1, BounceSeconds).Ease(Ease.OutBack));

    public void Rest() => TweenUtils.SafeKill(shimmer);
    public override void OnDisable() => Rest();
}
