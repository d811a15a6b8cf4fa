using System.Numerics;

namespace Hollyrest;

/// Challenges beside each other: a list of them, or rows that are read as one comes near them.
public class FeedHorizontalScroll : HorizontalScroll
{
    const int RowsAtOnce = 100;
    const float ReadsOnBefore = 1000;

    List<ChallengeData>? challenges;

    /// Whoever has opened it closes it.
    SqlStream<ChallengeData>? stream;

    /// Under a title with nothing to show there is no gap.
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
        if (stream is { IsOpen: true } && Ahead < ReadsOnBefore) Add(stream.Get(RowsAtOnce));
    }

    public override void Clear()
    {
        base.Clear();
        stream = null;
    }
}
