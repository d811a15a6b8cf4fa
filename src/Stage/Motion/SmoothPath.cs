using System.Numerics;

namespace Stage;

/// A path of Bézier curves that is followed at constant speed.
public sealed class SmoothPath
{
    /// Number of straight pieces in which the length of each leg is measured.
    const int Resolution = 10;

    readonly Leg[] legs;
    /// Distance from the start at the end of each piece.
    readonly float[] cumulativeLengths;

    SmoothPath(Leg[] legs)
    {
        this.legs = legs;
        cumulativeLengths = new float[legs.Length * Resolution + 1];
        for (int i = 1; i < cumulativeLengths.Length; i++)
            cumulativeLengths[i] = cumulativeLengths[i - 1] + Vector3.Distance(AtPiece(i - 1), AtPiece(i));
    }

    public float Length => cumulativeLengths[^1];

    /// Creates a path from three points for each leg: its end, the control point near its start and the one near its end.
    public static SmoothPath FromBezier(Vector3 start, IReadOnlyList<Vector3> points)
    {
        if (points.Count == 0 || points.Count % 3 != 0) throw new ArgumentException($"A bent path takes three points a leg, not {points.Count} in all.");
        var legs = new Leg[points.Count / 3];
        for (int i = 0; i < legs.Length; i++)
            legs[i] = new(i == 0 ? start : legs[i - 1].End, points[3 * i + 1], points[3 * i + 2], points[3 * i]);
        return new(legs);
    }

    /// Creates a smooth path through all the points (a Catmull-Rom spline).
    public static SmoothPath Through(params IReadOnlyList<Vector3> points)
    {
        if (points.Count < 2) throw new ArgumentException("A path goes through two points at least.");
        var legs = new Leg[points.Count - 1];
        for (int i = 0; i < legs.Length; i++)
        {
            var (start, end) = (points[i], points[i + 1]);
            var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 2, points.Count - 1)]);
            legs[i] = new(start, start + (end - before) / 6, end - (after - start) / 6, end);
        }
        return new(legs);
    }

    /// The position at a share of the path's length, from 0 to 1.
    public Vector3 At(double share)
    {
        if (share <= 0 || Length == 0) return legs[0].Start;
        if (share >= 1) return legs[^1].End;
        float way = (float)share * Length;
        int piece = Array.BinarySearch(cumulativeLengths, way);
        if (piece < 0) piece = ~piece;
        return AtPiece(piece - (cumulativeLengths[piece] - way) / Math.Max(cumulativeLengths[piece] - cumulativeLengths[piece - 1], 1e-12f));
    }

    Vector3 AtPiece(float piece)
    {
        int leg = Math.Min((int)(piece / Resolution), legs.Length - 1);
        return legs[leg].At(piece / Resolution - leg);
    }

    readonly record struct Leg(Vector3 Start, Vector3 FirstBend, Vector3 SecondBend, Vector3 End)
    {
        public Vector3 At(float t)
        {
            float left = 1 - t;
            return left * left * left * Start + 3 * left * left * t * FirstBend + 3 * left * t * t * SecondBend + t * t * t * End;
        }
    }
}
