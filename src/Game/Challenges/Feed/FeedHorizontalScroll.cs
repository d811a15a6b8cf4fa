namespace Hollyrest;

/// Challenges beside each other.
public class FeedHorizontalScroll : HorizontalScroll
{
    List<ChallengeData>? challenges;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref challenges)) Show(challenges);
    }
}
