using System.Numerics;

namespace Hollyrest;

/// Widens a count badge to say that one more item is owned, and shrinks it again.
public class OwnedCountAnimation : Component
{
    const float OwnedLabelWidth = 95;

    const float PopSeconds = 0.3f, ShineDelay = 0.3f, ShrinkDelay = 0.55f, FadeSeconds = 0.3f, ShrinkSeconds = 0.45f;

    /// The count that pops, and the background that widens beside it.
    readonly Rectangle centeredTransform = null!, rightAnchoredTransform = null!;

    readonly Rectangle itemCountContainer = null!;
    readonly CanvasGroup ownedLabelCanvasGroup = null!;
    readonly ResultsShineAnimation shineAnimation = null!;
    readonly Badge badge = null!;
    Sequence? sequence;

    public Ease ShrinkCurve { get; set; } = Ease.InOutCubic;

    bool IsPlaying => sequence is { IsPlaying: true };

    public void Play() => FullSequence();

    public Sequence FullSequence()
    {
        TweenUtils.SafeKill(sequence);
        shineAnimation.Clear();
        rightAnchoredTransform.Size = new(badge.GetWidth() + OwnedLabelWidth, badge.Height);
        (centeredTransform.Object.LocalScale, ownedLabelCanvasGroup.Alpha) = (Vector3.Zero, 1);
        return sequence = new Sequence()
            .Append(centeredTransform.Object.ScaleTo(1, PopSeconds))
            .AppendWait(ShineDelay)
            .Append(shineAnimation.ShineSequence())
            .AppendWait(ShrinkDelay)
            .Append(ShrinkSequence());
    }

    public Sequence ShrinkSequence() => new Sequence()
        .Insert(0, ownedLabelCanvasGroup.FadeTo(0, FadeSeconds))
        .Insert(0, rightAnchoredTransform.Object.ResizeTo(new(badge.GetWidth(), badge.Height), ShrinkSeconds).Ease(ShrinkCurve));

    public void SetItemCountContainerWidth(float width)
    {
        if (!IsPlaying) rightAnchoredTransform.Width = itemCountContainer.Width = width;
    }

    public void Clear()
    {
        if (IsPlaying) return;
        shineAnimation.Clear();
        rightAnchoredTransform.Size = new(badge.Height);
        (centeredTransform.Object.LocalScale, ownedLabelCanvasGroup.Alpha) = (Vector3.One, 0);
    }
}
