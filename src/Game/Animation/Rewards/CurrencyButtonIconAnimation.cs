using System.Numerics;

namespace Hollyrest;

/// Enlarges a currency's icon above all other UI and lets it shine while coins or diamonds arrive.
public class CurrencyButtonIconAnimation : Component
{
    /// Normal parent of the icon, and its parent on a higher layer during the animation.
    readonly SceneObject iconContainer = null!, temporaryAnimationContainer = null!;

    /// Object that changes its parent, and the part of it that is scaled.
    readonly SceneObject animatedIconTransform = null!, iconTransform = null!;

    readonly SceneObject shineTransform = null!;
    readonly CanvasGroup shineCanvasGroup = null!;
    readonly Particles? particleSystem;

    Sequence? mainSequence;

    public Ease IconGrowthCurve { get; set; } = Ease.OutBack;
    public Ease IconShrinkCurve { get; set; } = Ease.InOutCubic;
    public Ease ShineGrowthCurve { get; set; } = Ease.OutCubic;
    public Ease ShineShrinkCurve { get; set; } = Ease.InCubic;

    // Seconds.
    public float IconGrowsDuration { get; set; } = 0.25f;
    public float IconStaysBigDuration { get; set; } = 0.6f;
    public float IconShrinksDuration { get; set; } = 0.35f;
    public float ShineAppearsDuration { get; set; } = 0.3f;
    public float ShineDisappearsDuration { get; set; } = 0.8f;

    public float TargetIconScale { get; set; } = 1.6f;
    public float TargetShineScale { get; set; } = 2;

    public override void OnDisable()
    {
        if (mainSequence is not { IsActive: true }) return;
        TweenUtils.SafeKill(mainSequence);
        (iconTransform.LocalScale, shineTransform.LocalScale, shineCanvasGroup.Alpha) = (Vector3.One, Vector3.One, 0);
        particleSystem?.Stop();
        ReturnToContainer();
    }

    public Sequence FullSequence()
    {
        TweenUtils.SafeKill(mainSequence);
        return mainSequence = new Sequence()
            .Insert(0, () => animatedIconTransform.SetParent(temporaryAnimationContainer, keepWorldPlace: true))
            .Insert(0, IconSequence())
            .Insert(0, ShineSequence());
    }

    public Sequence IconSequence() => new Sequence().Append(IconGrowsSequence()).Append(IconShrinksSequence());

    public Sequence IconGrowsSequence() => new Sequence()
        .Append(iconTransform.ScaleTo(TargetIconScale, IconGrowsDuration).Ease(IconGrowthCurve))
        .Append(() => particleSystem?.Play())
        .AppendWait(IconStaysBigDuration);

    public Sequence IconShrinksSequence() => new Sequence()
        .Insert(0, () => particleSystem?.Stop())
        .Insert(0, iconTransform.ScaleTo(1, IconShrinksDuration).Ease(IconShrinkCurve))
        .Insert(0, AnimUtils.DOMoveInTargetLocalSpace(animatedIconTransform, iconContainer, Vector3.Zero, IconShrinksDuration))
        .Append(ReturnToContainer);

    public Sequence ShineSequence() => new Sequence()
        .Insert(0, shineTransform.ScaleTo(TargetShineScale, ShineAppearsDuration).Ease(ShineGrowthCurve))
        .Insert(0, shineCanvasGroup.FadeTo(1, ShineAppearsDuration).Ease(ShineGrowthCurve))
        .Insert(ShineAppearsDuration, shineTransform.ScaleTo(1, ShineDisappearsDuration).Ease(ShineShrinkCurve))
        .Insert(ShineAppearsDuration, shineCanvasGroup.FadeTo(0, ShineDisappearsDuration).Ease(ShineShrinkCurve));

    void ReturnToContainer()
    {
        animatedIconTransform.SetParent(iconContainer, keepWorldPlace: true);
        animatedIconTransform.LocalPosition = Vector3.Zero;
    }
}
