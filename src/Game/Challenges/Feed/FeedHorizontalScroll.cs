using System.Numerics;

namespace Hollyrest;

/// Horizontal list of challenges. Takes a list, or a stream from which more rows are read while the player scrolls.
public class FeedHorizontalScroll : HorizontalScroll
{
    const int RowsAtOnce = 100;
    const float PrefetchDistance = 1000;

    List<ChallengeData>? challenges;

    /// The stream belongs to the caller, who has to close it.
    SqlStream<ChallengeData>? stream;

    /// An empty list takes up no height.
    public override Vector2 GetSize(Vector2 container, object? data) =>
        data is List<ChallengeData> { Count: 0 } ? container with { Y = 0 } : base.GetSize(container, data);

    public override void SetData(object? data)
    {
        base.SetData(data);
        stream = data as SqlStream<ChallengeData>;
        if (stream is not null) Show(stream.Get(RowsAtOnce));
        else if (CheckData(data, ref challenges)) Show(challenges);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (stream is { IsOpen: true } && DistanceToEnd < PrefetchDistance) Add(stream.Get(RowsAtOnce));
    }

    public override void Clear()
    {
        base.Clear();
        stream = null;
    }
}
