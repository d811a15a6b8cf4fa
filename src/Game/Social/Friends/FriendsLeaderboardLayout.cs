namespace Hollyrest;

/// Ranks the player and the player's friends, side by side. Without friends, it shows placeholders. The player's own entry is pinned to the edge while it is
/// scrolled out of view.
public class FriendsLeaderboardLayout : Layout
{
    const float Spacing = LeaderboardItem.Spacing, Edge = LeaderboardItem.ListPadding;

    readonly Layout signInLayout = null!, blurredFriendLayout = null!, leaderboardButtonLayout = null!, addFriendButtonLayout = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly LeaderboardItem ownPlace = null!;

    LeaderboardSectionData? section;

    /// Index of the player's own entry in the list; -1 if there is none.
    int ownIndex = -1;

    /// Position of the first entry in the list, in canvas units.
    float start;

    public override void OnCreate()
    {
        scrollRect.Moved += _ => ShowOwnPlace();
        ownPlace.Pressed = () => _ = container.ScrollTo(ownIndex, offset: (container.ViewSize.X - ownPlace.RectTransform.Width) / 2);
    }

    /// The data may be null: then there is no ranking yet.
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
        else PushPlaceholders();
        container.RefreshLayouts();
        if (section != before) scrollRect.SetToHorizontalPosition(0);
        ShowOwnPlace();
    }

    /// Places the button for more friends after the entries that fit into the view.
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

    void ShowOwnPlace() => ownPlace.PinToEdge(container, ownIndex >= 0 && !container.Overlaps(ownIndex), isBefore: ownIndex < container.FirstIndex, start);

    void PushPlaceholders()
    {
        int fitting = CountFitting(blurredFriendLayout);
        container.Push("", addFriendButtonLayout);
        container.PushList(Enumerable.Range(0, fitting - 1), blurredFriendLayout);
    }

    /// How many entries fit into the view, including one that is cut off.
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
