using System.Globalization;

namespace Hollyrest;

/// The number in a level's ring, which grows and rolls away to make room for the next one.
public class LevelCarousel : Component
{
    const float Grown = 1.2f;
    const double GrowSeconds = 0.3;

    /// What rolls: the level that shows, and the one below it that comes.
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

    /// Ends out of place: whoever shows the new level then puts it back.
    public Sequence PlayAnimation(int level) => new Sequence()
        .Append(() => nextLabel.Text = level.ToString(CultureInfo.InvariantCulture))
        .Append(numbers.SlideToY(Rectangle.Height * Grown, Duration).Ease(RollCurve))
        .Join(numbers.ScaleTo(Grown, GrowSeconds));

    /// The new level has been read.
    public Sequence Shrink(double seconds) => new Sequence().Append(numbers.ScaleTo(1, seconds)).Join(numbers.SlideToY(Rectangle.Height, seconds));

    public void Clear() => numbers.AnchoredPosition = default;
}
