namespace Hollyrest;

/// A plant's part in a collection's bar, round where the bar ends.
public class NurtureCollectionProgressBarSegment : Layout<NurtureCollectionProgressBarSegment.Data>
{
    public new sealed record Data(bool IsFront, bool IsEnd, bool IsFilled);

    readonly Box box = null!;

    public Color On { get; set; } = Color.White;
    public Color Off { get; set; } = new(0.5f, 0.5f, 0.5f);
    public float Radius { get; set; }

    protected override void Take(Data part)
    {
        float left = part.IsFront ? Radius : 0, right = part.IsEnd ? Radius : 0;
        (box.Radius, box.Color) = (new(left, right, right, left), part.IsFilled ? On : Off);
    }
}
