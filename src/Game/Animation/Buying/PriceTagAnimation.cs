using System.Numerics;

namespace Hollyrest;

/// Reminds the player of what stands in the garden unpaid: its price pops up, shines and fades, again and again.
public class PriceTagAnimation : Component
{
    const float FreezeSeconds = 0.25f;

    readonly Rectangle priceTagTransform = null!;
    readonly CanvasGroup priceTagCanvasGroup = null!;

    Sequence? repeatingSequence, freezeSequence;

    public Ease ScaleInCurve { get; set; } = Ease.OutBack;
    public Ease OnPurchaseCurve { get; set; } = Ease.InBack;

    // Seconds.
    public float DelayBeforeShimmer { get; set; } = 0.6f;
    public float DelayAfterShimmer { get; set; } = 20;
    public float DelayAfterFadeOut { get; set; } = 0.3f;
    public float ScaleInDuration { get; set; } = 0.4f;
    public float FadeOutDuration { get; set; } = 0.3f;
    public float OnPurchaseDuration { get; set; } = 0.3f;

    /// Called when the price tag should shimmer.
    public Action? OnCurveComplete { get; set; }

    public override void OnEnable() => Set();
    public override void OnDisable() => Stop();

    public void Set()
    {
        priceTagTransform.Object.LocalScale = Vector3.Zero;
        priceTagCanvasGroup.Alpha = 1;
    }

    public Sequence Play() => repeatingSequence ??= OneCycle().Repeat().With(this);

    public void Stop()
    {
        TweenUtils.SafeKill(repeatingSequence);
        TweenUtils.SafeKill(freezeSequence);
        (repeatingSequence, freezeSequence) = (null, null);
    }

    /// Keeps the price tag visible and repeats only the shimmer.
    public void Pause()
    {
        repeatingSequence?.Pause();
        priceTagTransform.Object.ScaleTo(1, FreezeSeconds);
        priceTagCanvasGroup.FadeTo(1, FreezeSeconds);
        TweenUtils.SafeKill(freezeSequence);
        freezeSequence = PauseCycle().Repeat().With(this);
    }

    public void Resume()
    {
        TweenUtils.SafeKill(freezeSequence);
        if (Object.IsActive) repeatingSequence?.Play();
    }

    /// Ends the loop and hides the price tag. If the loop hasn't been started, the callback runs at once.
    public Sequence Finalize(Action? onComplete)
    {
        bool wasRunning = repeatingSequence is not null;
        Stop();
        if (wasRunning) return new Sequence().Append(OnPurchaseTween()).Then(onComplete);
        onComplete?.Invoke();
        return new();
    }

    public Sequence OneCycle() => new Sequence().Append(Set).AppendWait(DelayAfterFadeOut).Append(ScaleInTween()).Append(PauseCycle()).Append(FadeOutTween());

    public Sequence PauseCycle() => new Sequence().AppendWait(DelayBeforeShimmer).Append(() => OnCurveComplete?.Invoke()).AppendWait(DelayAfterShimmer);
    public Tween ScaleInTween() => priceTagTransform.Object.ScaleTo(1, ScaleInDuration).Ease(ScaleInCurve);
    public Tween FadeOutTween() => priceTagCanvasGroup.FadeTo(0, FadeOutDuration);
    public Tween OnPurchaseTween() => priceTagTransform.Object.ScaleTo(0, OnPurchaseDuration).Ease(OnPurchaseCurve);
}
