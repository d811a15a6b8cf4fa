namespace Hollyrest;

/// How the player and his friends do, side by side, and the way to more friends. While there are none, others stand in for them, far away.
/// The player's own place waits at the edge until it is in sight.
public class FriendsLeaderboardLayout : Layout
{
    const float Spacing = LeaderboardItem.Spacing, Edge = LeaderboardItem.ListStart;

    readonly Layout signInLayout = null!, blurredFriendLayout = null!, leaderboardButtonLayout = null!, addFriendButtonLayout = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly LeaderboardItem ownPlace = null!;

    LeaderboardSectionData? section;

    /// In the list; -1 without one.
    int ownIndex = -1;

    /// Where the places begin.
    float start;

    public override void OnCreate()
    {
        scrollRect.Moved += _ => ShowOwnPlace();
        ownPlace.Pressed = () => _ = container.ScrollTo(ownIndex, offset: (container.ViewSize.X - ownPlace.RectTransform.Width) / 2);
    }

    /// Takes nothing, too: then nobody has a place yet.
    public override void SetData(object? data)
    {
        var before = section;
        base.SetData(data);
        CheckData(data, ref section);
        container.Clear();
        ownIndex = -1;
        container.ChildLayout = new ListLayout(spacing: new(Spacing, 0), padding: new(Edge, 0));
        if (!FriendsManager.IsFacebookConnected) container.Push("", signInLayout);
        start = Math.Max(Edge, container.Size + Spacing);
        var places = section?.LeaderboardItemsData ?? [];
        if (places.Count > 0) PushFriends(places);
        else PushNobody();
        container.RefreshLayouts();
        if (section != before) scrollRect.SetToHorizontalPosition(0);
        ShowOwnPlace();
    }

    /// Behind those who are in sight there is the way to more.
    void PushFriends(List<LeaderboardItemData> places)
    {
        int own = places.FindIndex(static place => place.ProfileData.UserId == GlobalData.UserId), fitting = CountFitting(leaderboardButtonLayout);
        int first = container.Count, inSight = Math.Min(fitting, places.Count);
        container.PushList(places[..inSight], leaderboardButtonLayout);
        container.Push("", addFriendButtonLayout);
        container.PushList(places[inSight..], leaderboardButtonLayout);
        if (own < 0) return;
        ownIndex = first + (own < inSight ? own : own + 1);
        ownPlace.SetData(places[own]);
    }

    void ShowOwnPlace() => ownPlace.WaitAtEdge(container, ownIndex >= 0 && !container.Overlaps(ownIndex), isBefore: ownIndex < container.FirstIndex, start);

    void PushNobody()
    {
        int fitting = CountFitting(blurredFriendLayout);
        container.Push("", addFriendButtonLayout);
        container.PushList(Enumerable.Range(0, fitting - 1), blurredFriendLayout);
    }

    /// The last one may be cut.
    int CountFitting(Layout template) =>
        Math.Max(1, (int)MathF.Ceiling((container.ViewSize.X - start) / (template.RectTransform.Width + Spacing)));

    public override void Clear()
    {
        base.Clear();
        (section, ownIndex) = (null, -1);
        container.Clear();
        ownPlace.Clear();
    }
}
