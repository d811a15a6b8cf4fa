namespace Hollyrest;

/// Purchase animation of a tile in a bundle: it shrinks and turns grey, then pops up again with a check mark.
public class BundleTileItemRewardAnimation : Component
{
    const float GreyedLevel = 0.5f, Large = 1.3f;

    readonly SceneObject animationTransform = null!;
    readonly CanvasGroup imageCanvasGroup = null!;
    readonly RewardPicture rewardPicture = null!;

    /// Badge with the amount.
    readonly SceneObject badge = null!;

    /// Check mark that fades out again.
    readonly CanvasGroup rewardBadge = null!;

    /// Whether the amount stays visible, for currencies that are still to fly to the currency button.
    public bool KeepsAmountVisible { get; set; }

    public float StartingScale { get; set; } = 0.85f;

    // Seconds.
    public float SetDuration { get; set; } = 0.3f;
    public float PopDuration { get; set; } = 0.5f;

    const float BadgeFadeSeconds = 1;

    public void Clear()
    {
        animationTransform.LocalScale = System.Numerics.Vector3.One;
        imageCanvasGroup.Alpha = 1;
        badge.LocalScale = System.Numerics.Vector3.One;
        rewardPicture.SaturationController.Saturation = 1;
        (rewardBadge.Object.ActiveSelf, rewardBadge.Alpha) = (false, 1);
    }

    public Sequence ShrinkSequence() => new Sequence()
        .Insert(0, badge.ScaleTo(KeepsAmountVisible ? 1 : 0, SetDuration)).Insert(0, Saturate(1, GreyedLevel, SetDuration))
        .Insert(0, animationTransform.ScaleTo(StartingScale, SetDuration).Ease(Ease.OutQuad)).Insert(0, imageCanvasGroup.FadeTo(GreyedLevel, SetDuration));

    public Sequence PopRewardSequence() => new Sequence()
        .Insert(0, Saturate(GreyedLevel, 1, PopDuration))
        .Insert(0, animationTransform.ScaleTo(1, PopDuration).Ease(Ease.OutBack)).Insert(0, imageCanvasGroup.FadeTo(1, PopDuration));

    public Sequence PopBadge() => new Sequence().Append(() => rewardBadge.Object.ActiveSelf = true).Append(badge.ScaleTo(Large, 0.15f)).Append(badge.ScaleTo(1, 0.2f));

    public Sequence FadeAwayBadge() => new Sequence().Insert(0, rewardBadge.FadeTo(0, BadgeFadeSeconds));

    Tween Saturate(float from, float to, float seconds) => Tweens.Run(from, to, seconds, colors => rewardPicture.SaturationController.Saturation = colors);
}
