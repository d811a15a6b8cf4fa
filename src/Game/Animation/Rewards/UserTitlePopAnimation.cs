using System.Numerics;

namespace Hollyrest;

/// Lets a title that was just won appear with a pop.
public class UserTitlePopAnimation : Component
{
    const float InitialScale = 0.9f, PoppedScale = 1.2f, BurstDelay = 0.1f, SettleSeconds = 1;

    readonly SceneObject titleLabelTransform = null!;
    readonly CanvasGroup titleLabelCanvasGroup = null!;
    readonly Particles? particleBurst;

    public Ease PopCurve { get; set; } = Ease.OutBack;

    /// Seconds.
    public float PopDuration { get; set; } = 0.3f;

    /// Hides the title until it pops.
    public void Prepare() => Show(InitialScale, 0);

    public void Clear() => Show(1, 1);

    void Show(float scale, float alpha) => (titleLabelTransform.LocalScale, titleLabelCanvasGroup.Alpha) = (new Vector3(scale), alpha);

    public Sequence PopTitleSequence() => new Sequence()
        .Insert(0, titleLabelTransform.ScaleTo(PoppedScale, PopDuration).Ease(PopCurve))
        .Insert(0, titleLabelCanvasGroup.FadeTo(1, PopDuration).Ease(PopCurve))
        .Insert(BurstDelay, () => particleBurst?.Play())
        .Append(titleLabelTransform.ScaleTo(1, SettleSeconds));
}
