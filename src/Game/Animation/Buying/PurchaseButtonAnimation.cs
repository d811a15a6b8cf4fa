using System.Numerics;

namespace Hollyrest;

/// Pops a button that buys something. Until all of it shows, it can't be pressed: a double tap must not pay.
public class PurchaseButtonAnimation : Component
{
    readonly Button button = null!;
    readonly Rectangle pillTransform = null!;

    Sequence? sequence;

    public Ease PopInCurve { get; set; } = Ease.OutBack;

    /// Seconds.
    public float PopInDuration { get; set; } = 0.3f;

    public bool IsPopping => sequence is { IsActive: true };

    public void Clear()
    {
        if (IsPopping) return;
        (pillTransform.Object.LocalScale, button.Interactable) = (Vector3.One, true);
    }

    public Sequence OpenSequence()
    {
        TweenUtils.SafeKill(sequence);
        (pillTransform.Object.LocalScale, button.Interactable) = (Vector3.Zero, false);
        return sequence = new Sequence()
            .Insert(0, pillTransform.Object.ScaleTo(1, PopInDuration).Ease(PopInCurve))
            .Append(() => button.Interactable = true);
    }
}
