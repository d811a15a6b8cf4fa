using System.Numerics;

namespace Hollyrest;

/// Replaces the text of a pill with a check mark, and restores it afterwards.
public class PillClaimAnimation : Component
{
    const float CheckSeconds = 1;

    readonly SceneObject pillTransform = null!, labelTransform = null!, checkTransform = null!;
    readonly CanvasGroup labelCanvasGroup = null!, checkCanvasGroup = null!;
    readonly ProceduralImageShadow? shadow;

    (Color Color, Vector2 Distance, float Softness) originalShadow;

    // Seconds of the four steps: the pill grows, the check mark appears, settles and disappears.
    public float FirstSequenceDuration { get; set; } = 0.15f;
    public float SecondSequenceDuration { get; set; } = 0.2f;
    public float ThirdSequenceDelay { get; set; }
    public float ThirdSequenceDuration { get; set; } = 0.2f;
    public float FourthSequenceDuration { get; set; } = 0.3f;

    // Scales.
    public float PillGrowthTarget { get; set; } = 1.1f;
    public float CheckGrowthTarget { get; set; } = 1.3f;
    public float LabelShrinkTarget { get; set; } = 0.6f;

    public override void OnCreate() => SetShadow();

    /// Remembers the shadow as it is now.
    public void SetShadow()
    {
        if (shadow is not null) originalShadow = (shadow.EffectColor, shadow.EffectDistance, shadow.Softness);
    }

    public void Clear()
    {
        pillTransform.LocalScale = labelTransform.LocalScale = Vector3.One;
        checkTransform.LocalScale = Vector3.Zero;
        (labelCanvasGroup.Alpha, checkCanvasGroup.Alpha) = (1, 0);
        ResetShadow();
    }

    public void ResetShadow() => ApplyShadow(originalShadow.Color, originalShadow.Distance, originalShadow.Softness);

    public void ActivateDeepShadow() => ApplyShadow(originalShadow.Color.WithAlpha(170 / 255f), new(5, -5), 30);

    void ApplyShadow(Color color, Vector2 distance, float softness)
    {
        if (shadow is not null) (shadow.EffectColor, shadow.EffectDistance, shadow.Softness) = (color, distance, softness);
    }

    public Sequence FullSequence() =>
        new Sequence().Append(Clear).Append(AnimateCheckmarkInSequence()).AppendWait(CheckSeconds).Append(AnimateCheckmarkOutSequence());

    public Sequence AnimateCheckmarkInSequence() => new Sequence().Append(FirstSequence()).Append(SecondSequence()).Append(ThirdSequence());
    public Sequence AnimateCheckmarkOutSequence() => FourthSequence();

    public Sequence FirstSequence() => new Sequence()
        .Insert(0, pillTransform.ScaleTo(PillGrowthTarget, FirstSequenceDuration))
        .Insert(0, labelTransform.ScaleTo(LabelShrinkTarget, FirstSequenceDuration))
        .Insert(0, labelCanvasGroup.FadeTo(0, FirstSequenceDuration))
        .Append(ActivateDeepShadow);

    public Sequence SecondSequence() => new Sequence()
        .Insert(0, pillTransform.ScaleTo(1, SecondSequenceDuration))
        .Insert(0, checkTransform.ScaleTo(CheckGrowthTarget, SecondSequenceDuration))
        .Insert(0, checkCanvasGroup.FadeTo(1, SecondSequenceDuration));

    public Sequence ThirdSequence() => new Sequence()
        .Insert(ThirdSequenceDelay, checkTransform.ScaleTo(1, ThirdSequenceDuration))
        .Insert(ThirdSequenceDelay, labelTransform.ScaleTo(1, ThirdSequenceDuration));

    public Sequence FourthSequence() => new Sequence()
        .Insert(0, ResetShadow)
        .Insert(0, labelCanvasGroup.FadeTo(1, FourthSequenceDuration))
        .Insert(0, checkCanvasGroup.FadeTo(0, FourthSequenceDuration));
}
