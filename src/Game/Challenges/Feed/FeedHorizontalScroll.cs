namespace Hollyrest;

/// Challenges beside each other.
public class FeedHorizontalScroll : Layout
{
    readonly Container container = null!;
    readonly Layout card = null!;

    List<ChallengeData>? challenges;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref challenges)) return;
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(20, 0), padding: new(32, 0));
        container.PushList(challenges, card);
        container.RefreshLayouts();
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
    }
}
