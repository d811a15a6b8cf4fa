using System.Globalization;

namespace Hollyrest;

/// The number in a level's ring, which rolls away to make room for the next one.
public class LevelCarousel : Component
{
    /// What rolls: the level that shows, and the one below it that comes.
    readonly Rectangle numbers = null!;
    readonly Label nextLabel = null!;

    /// Seconds.
    public float Duration { get; set; } = 0.5f;
    public Ease RollCurve { get; set; } = Ease.OutBack;

    public override void OnDisable() => Clear();

    /// Ends out of place: whoever shows the new level then puts it back.
    public Sequence PlayAnimation(int level) => new Sequence()
        .Append(() => nextLabel.Text = level.ToString(CultureInfo.InvariantCulture))
        .Append(numbers.SlideToY(Rectangle.Height, Duration).Ease(RollCurve));

    public void Clear() => numbers.AnchoredPosition = default;
}
