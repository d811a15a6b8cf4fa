using System.Numerics;

namespace Hollyrest;

/// First half of a flight: the images rise from the source into a loose cluster.
public class FlyUpAnimationMotionFromSource : FlyUpAnimationMotion
{
    /// Smallest distance between the middle of the cluster and the sides of the window.
    const float Border = 250;
    const int Attempts = 30;

    /// Whether only the first image flies. The others stay invisible.
    public bool IsSingle { get; set; }

    // Heights as a share of the distance from the source to the window's upper edge.
    public float ExitPointVerticalPosition { get; set; } = 0.1f;
    public float CurrencyClusterVerticalPosition { get; set; } = 0.3f;

    // Range of the images' scale in the cluster. The first images are the smallest.
    public float MinGrowthScale { get; set; } = 0.8f;
    public float MaxGrowthScale { get; set; } = 1.2f;

    /// Smallest distance between two images in the cluster, whose radius is 1.
    public float MinSeparationDistance { get; set; } = 0.4f;

    public override Sequence FullSequence(FlyUpAnimation flyUp)
    {
        int count = Math.Min(flyUp.FlyUpInstanceList.Count, IsSingle ? 1 : int.MaxValue);
        float[] scales = [.. Enumerable.Range(0, count).Select(_ => float.Lerp(MinGrowthScale, MaxGrowthScale, Random.Shared.NextSingle())).Order()];
        flyUp.ClusterOffsets = IsSingle ? new Vector2[count] : NonOverlappingCluster(count);
        var source = GetSourceInWindow(flyUp.SourcePosition);
        Vector3 exit = GetPointAbove(source, ExitPointVerticalPosition), cluster = GetPointAbove(source, CurrencyClusterVerticalPosition);
        var sequence = new Sequence();
        for (int i = 0; i < count; i++)
        {
            var spot = InCluster(cluster, flyUp.ClusterOffsets[i]);
            sequence.Insert(0, Leg(flyUp, i, ExitWindow / count * i, Duration, Duration, () => [spot, exit, exit], scales[i]));
        }
        return sequence;
    }

    static Vector3 GetPointAbove(Vector3 source, float share) =>
        new(source.X + GetCanvasBorderAdjustment(source.X), float.Lerp(source.Y, Window.YMax, share), 0);

    static float GetCanvasBorderAdjustment(float x)
    {
        float border = Border * Scale, left = x - Window.XMin, right = Window.XMax - x;
        return left < border ? border - left : right < border ? right - border : 0;
    }

    Vector2[] NonOverlappingCluster(int count)
    {
        // Entries without a position yet are at the origin and count in the distance check, which keeps the middle of the cluster free.
        var cluster = new Vector2[count];
        for (int i = 0; i < count; i++)
        {
            int attempts = 0;
            Vector2 place;
            do place = GetRandomPointInCircle();
            while (++attempts < Attempts && cluster.Any(other => Vector2.Distance(place, other) < MinSeparationDistance));
            cluster[i] = place;
        }
        return cluster;
    }

    static Vector2 GetRandomPointInCircle()
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * Random.Shared.NextSingle());
        return MathF.Sqrt(Random.Shared.NextSingle()) * new Vector2(cosine, sine);
    }
}
