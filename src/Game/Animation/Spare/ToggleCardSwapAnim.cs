namespace Hollyrest;

/// Draws two cards apart and puts them back together in the other order.
public class ToggleCardSwapAnim : ToggleAnimation
{
    public enum Position { Start, Separated, End }

    readonly Rectangle top = null!, bottom = null!;

    /// Markers in the order of the Position enum.
    readonly List<Rectangle> topPositions = [], bottomPositions = [];

    /// Puts the cards where Play begins with the same argument, not where it ends.
    public override void Set(bool open)
    {
        IsOpen = open;
        var position = open ? Position.Start : Position.End;
        top.Object.LocalPosition = PlaceOf(topPositions[(int)position], top);
        bottom.Object.LocalPosition = PlaceOf(bottomPositions[(int)position], bottom);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Sequence = new();
        MoveTo(Position.Separated, 0);
        Sequence.Insert(Duration, SwapOrder);
        MoveTo(open ? Position.End : Position.Start, Duration);
    }

    void MoveTo(Position position, double at) => Sequence!
        .Insert(at, bottom.Object.MoveLocalTo(PlaceOf(bottomPositions[(int)position], bottom), Duration))
        .Insert(at, top.Object.MoveLocalTo(PlaceOf(topPositions[(int)position], top), Duration));

    void SwapOrder()
    {
        int former = top.Object.SiblingIndex;
        top.Object.SiblingIndex = bottom.Object.SiblingIndex;
        bottom.Object.SiblingIndex = former;
    }
}
