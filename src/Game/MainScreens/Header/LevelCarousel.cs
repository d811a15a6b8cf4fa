using System.Globalization;

namespace Hollyrest;

/// Animates the number in a level's ring: the old level grows and rolls up, and the next one takes its place.
public class LevelCarousel : Component
{
    const float Grown = 1.2f;
    const double GrowSeconds = 0.3;

    /// Holds the label of the current level and, below it, that of the next one.
    readonly Rectangle numbers = null!;
    readonly Label nextLabel = null!;

    /// Seconds.
    public float Duration { get; set; } = 0.5f;
    public Ease RollCurve { get; set; } = Ease.OutBack;

    public override void OnDisable()
    {
        Clear();
        numbers.Object.LocalScale = System.Numerics.Vector3.One;
    }

    /// The labels stay displaced when the animation ends. Call Clear once the new level is set.
    public Sequence PlayAnimation(int level) => new Sequence()
        .Append(() => nextLabel.Text = level.ToString(CultureInfo.InvariantCulture))
        .Append(numbers.SlideToY(Rectangle.Height * Grown, Duration).Ease(RollCurve))
        .Join(numbers.ScaleTo(Grown, GrowSeconds));

    /// Returns the number to its normal size after PlayAnimation.
    public Sequence Shrink(double seconds) => new Sequence().Append(numbers.ScaleTo(1, seconds)).Join(numbers.SlideToY(Rectangle.Height, seconds));

    public void Clear() => numbers.AnchoredPosition = default;
}
