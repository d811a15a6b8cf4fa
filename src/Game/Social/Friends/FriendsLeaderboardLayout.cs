namespace Hollyrest;

/// How the player and his friends do, side by side, and the way to more friends. While there are none, others stand in for them, far away.
public class FriendsLeaderboardLayout : Layout
{
    const float Spacing = 6, Edge = 32;

    readonly Layout signInLayout = null!, blurredFriendLayout = null!, leaderboardButtonLayout = null!, addFriendButtonLayout = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;

    LeaderboardSectionData? section;

    /// Takes nothing, too: then nobody has a place yet.
    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref section);
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(Spacing, 0), padding: new(Edge, 0));
        var places = section?.LeaderboardItemsData ?? [];
        if (places.Exists(static place => place.ProfileData.UserId != GlobalData.UserId)) PushFriends(places);
        else PushNobody();
        if (!FriendsManager.IsFacebookConnected) container.Push("", signInLayout);
        container.RefreshLayouts();
        scrollRect.SetToHorizontalPosition(0);
    }

    /// More can be found without scrolling.
    void PushFriends(List<LeaderboardItemData> places)
    {
        int inSight = Math.Min(places.Count, CountFitting(leaderboardButtonLayout) - 1);
        container.PushList(places[..inSight], leaderboardButtonLayout);
        container.Push("", addFriendButtonLayout);
        container.PushList(places[inSight..], leaderboardButtonLayout);
    }

    void PushNobody()
    {
        container.Push("", addFriendButtonLayout);
        container.PushList(Enumerable.Range(1, CountFitting(blurredFriendLayout) - 1), blurredFriendLayout);
    }

    int CountFitting(Layout template) => Math.Max(1, (int)((container.ViewSize.X - Edge + Spacing) / (template.RectTransform.Width + Spacing)));

    public override void Clear()
    {
        base.Clear();
        container.Clear();
    }
}
