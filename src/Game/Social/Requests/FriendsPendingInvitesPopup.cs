namespace Hollyrest;

/// Lists the friend requests that the player has received.
public class FriendsPendingInvitesPopup : Panel
{
    /// Space below the last row, over which the list fades out, in canvas units.
    const float EndSpace = 24;

    readonly Label subtitleLabel = null!;
    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly Sizing listSize = null!;
    readonly Layout row = null!, emptyPendingLayout = null!;

    /// Faces of the players who sent the latest requests.
    readonly List<UserProfileGroup> faces = [];

    public float MaxListHeight { get; set; } = 960;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        scroll.Moved += _ => OnScrolled();
        this.Listen(UIEvent.OnPendingFetch, SetDirty);
        this.Listen(UIEvent.OnFriendPendingAccepted, answered => Remove(answered as FriendButtonData));
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        EventManager.Invoke(AnalyticsEvent.OnPendingInvitesPopupOpen);
    }

    public override void Refresh()
    {
        base.Refresh();
        var waiting = Friends?.Pending ?? [];
        subtitleLabel.SetActive(waiting.Count > 0);
        for (int i = 0; i < faces.Count; i++)
        {
            faces[i].SetActive(i < waiting.Count);
            if (i < waiting.Count) faces[i].SetData(waiting[i].Profile);
        }
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 16), padding: new(8, 12));
        container.PushList(waiting.ConvertAll(static one => new FriendButtonData().Set(one)), row);
        container.Push(waiting.Count == 0, emptyPendingLayout);
        container.PushSpace(EndSpace);
        container.RefreshLayouts();
        listSize.PreferredHeight = MathF.Min(container.Size, MaxListHeight);
    }

    async void OnScrolled()
    {
        if (!scroll.IsNearEnd || Friends is not { } friends) return;
        if (await friends.FetchPending() && this.Exists()) SetDirty();
    }

    void Remove(FriendButtonData? answered)
    {
        if (answered?.UserData is not { } friend) return;
        Friends?.Pending.Remove(friend);
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        faces.ForEach(static face => face.Clear());
    }
}
