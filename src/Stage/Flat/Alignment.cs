namespace Stage;

public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

static class Alignments
{
    /// The share of the free space that lies to the left.
    public static float Across(this Alignment alignment) => (int)alignment % 3 * 0.5f;

    /// The share of the free space that lies above.
    public static float Upright(this Alignment alignment) => (int)alignment / 3 * 0.5f;
}
