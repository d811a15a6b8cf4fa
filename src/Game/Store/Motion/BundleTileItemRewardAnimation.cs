namespace Hollyrest;

/// A thing of a bundle that was bought: it steps back, and pops up as the player's own.
public class BundleTileItemRewardAnimation : Component
{
    const float Greyed = 0.5f;

    readonly SceneObject animationTransform = null!;
    readonly CanvasGroup imageCanvasGroup = null!;

    /// Says how many there are more.
    readonly SceneObject badge = null!;

    public float StartingScale { get; set; } = 0.85f;

    // Seconds.
    public float SetDuration { get; set; } = 0.3f;
    public float PopDuration { get; set; } = 0.5f;

    public void Clear()
    {
        animationTransform.LocalScale = System.Numerics.Vector3.One;
        imageCanvasGroup.Alpha = 1;
        badge.LocalScale = System.Numerics.Vector3.One;
    }

    public Sequence ShrinkSequence() => new Sequence()
        .Insert(0, animationTransform.ScaleTo(StartingScale, SetDuration).Ease(Ease.OutQuad)).Insert(0, imageCanvasGroup.FadeTo(Greyed, SetDuration));

    public Sequence PopRewardSequence() => new Sequence()
        .Insert(0, animationTransform.ScaleTo(1, PopDuration).Ease(Ease.OutBack)).Insert(0, imageCanvasGroup.FadeTo(1, PopDuration));

    public Sequence PopBadge() => new Sequence().Append(badge.ScaleTo(1.3f, 0.15f)).Append(badge.ScaleTo(1, 0.2f));
}
