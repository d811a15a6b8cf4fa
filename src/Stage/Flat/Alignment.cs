namespace Stage;

public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

static class Alignments
{
    /// The share of the free space that lies to the left.
    public static float HorizontalFraction(this Alignment alignment) => (int)alignment % 3 * 0.5f;

    /// The share of the free space that lies above.
    public static float VerticalFraction(this Alignment alignment) => (int)alignment / 3 * 0.5f;
}
