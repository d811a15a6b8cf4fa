using System.Numerics;

namespace Hollyrest;

/// One star of a challenge result. It fills, and pops when it is full.
public class ResultsStar : Component
{
    const float PopSeconds = 0.1f, PressedScale = 0.8f, PressSeconds = 0.01f;

    readonly Stars fill = null!;
    readonly CanvasGroup glow = null!;

    /// Largest scale of the last star, which grows while it fills.
    public float ScaleTarget { get; set; } = 1.5f;

    // Seconds.
    public float DefaultPopDuration { get; set; } = 0.25f;
    public float DefaultShrinkDuration { get; set; } = 0.3f;

    public float Amount { get => fill.Amount; private set => fill.Amount = value; }

    public void Set(float amount) => (Amount, glow.Alpha) = (amount, amount == 1 ? 1 : 0);

    public Sequence Fill(float amount, float duration)
    {
        var sequence = FillSequence(amount, duration);
        return amount == 1 ? sequence.Insert(duration - PopSeconds, PopSequence) : sequence;
    }

    Sequence FillSequence(float amount, float duration) =>
        new Sequence().Insert(0, Tweens.To(() => Amount, value => Amount = value, amount, duration).With(this));

    /// Animation of the last star, which also grows to draw attention.
    public Sequence FillAndGrow(float amount, float duration) => FillSequence(amount, amount * duration)
        .Insert(0, Object.ScaleTo((ScaleTarget - 1) * amount + 1, amount * amount * duration))
        .Append(amount == 1 ? FifthPopSequence : ShrinkSequence);

    void PopSequence() => new Sequence()
        .Insert(0, glow.FadeTo(1, PopSeconds))
        .Insert(0, Object.ScaleTo(PressedScale, PressSeconds))
        .Append(Object.ScaleTo(1, PopSeconds));

    void FifthPopSequence() => new Sequence().Append(glow.FadeTo(1, DefaultPopDuration)).Append(Object.ScaleTo(1, DefaultPopDuration));

    void ShrinkSequence() => Object.ScaleTo(1, DefaultShrinkDuration);

    public void Clear() => (Amount, glow.Alpha, Object.LocalScale) = (0, 0, Vector3.One);
}
