using System.Numerics;

namespace Hollyrest;

/// Animates a reward from pending (small, pale and nearly colourless) to owned.
public class ItemRewardAnimation : Component
{
    readonly SceneObject animationTransform = null!;
    readonly CanvasGroup imageCanvasGroup = null!;

    /// Check mark or amount, visible once the reward is owned.
    readonly SceneObject? badge;

    /// Background, which casts a shadow only once the reward is owned.
    readonly Box? ground;

    /// Labels that are grey while the reward is pending.
    readonly List<Label> animationText = [];

    IReadOnlyList<Shadow> shadows = [];

    RewardPicture RewardImage => field ??= Object.Below<RewardPicture>(inactive: true)!;

    public float StartingScale { get; set; } = 0.7f;
    public float WaitingAlpha { get; set; } = 0.5f;
    public float WaitingSaturation { get; set; } = 0.5f;

    /// Seconds.
    public float PopDuration { get; set; } = 0.5f;
    public Ease PopCurve { get; set; } = Ease.OutBack;

    public override void OnCreate() => shadows = ground?.Shadows ?? [];

    public void Set()
    {
        (animationTransform.LocalScale, imageCanvasGroup.Alpha) = (new Vector3(StartingScale), WaitingAlpha);
        RewardImage.SaturationController.Saturation = WaitingSaturation;
        badge.SafeSetActive(false);
        ShowAsWon(false);
    }

    /// Shows the reward as owned, without an animation.
    public void Clear()
    {
        (animationTransform.LocalScale, imageCanvasGroup.Alpha, RewardImage.SaturationController.Saturation) = (Vector3.One, 1, 1);
        badge.SafeSetActive(true);
        ShowAsWon(true);
    }

    void ShowAsWon(bool isWon)
    {
        ground?.Shadows = isWon ? shadows : [];
        foreach (var label in animationText) label.Color = isWon ? GameConstants.Colors.TextDefaultDarkBlue : GameConstants.Colors.DisabledGrey;
    }

    public Sequence PopRewardSequence() => new Sequence()
        .Insert(0, () => ShowAsWon(true))
        .Insert(0, animationTransform.ScaleTo(1, PopDuration).Ease(PopCurve))
        .Insert(0, imageCanvasGroup.FadeTo(1, PopDuration))
        .Insert(0, Tweens.Run(WaitingSaturation, 1, PopDuration, colors => RewardImage.SaturationController.Saturation = colors));

    public Sequence PopBadge() =>
        new Sequence().Append(() => badge.SafeSetActive(true)).Append(static () => EventManager.Invoke(AudioEvent.OnLevelUpItemIncrement));
}
