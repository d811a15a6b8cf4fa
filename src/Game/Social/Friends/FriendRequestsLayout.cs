namespace Hollyrest;

/// Row that shows the number of friend requests, with the faces of their senders.
public class FriendRequestsLayout : Layout<int>
{
    readonly Label label = null!;

    readonly List<UserProfileGroup> faces = [];

    /// The requests may load later than their number.
    public override void OnCreate() => this.Listen(UIEvent.OnPendingFetch, SetDirty);

    protected override void Take(int count) =>
        label.Text = string.Format(StringConstants.Friends.YouHaveFriendRequests, TextFormat.CurrencyFormat(count));

    public override void Refresh()
    {
        base.Refresh();
        var waiting = Engine.Get<FriendsManager>()?.Pending ?? [];
        for (int i = 0; i < faces.Count; i++)
        {
            faces[i].SetActive(i < waiting.Count);
            if (i < waiting.Count) faces[i].SetData(waiting[i].Profile);
        }
    }

    public void OnPressed() => Engine.Get<FriendsManager>()?.OpenPendingRequestsPopup();

    public override void Clear()
    {
        base.Clear();
        foreach (var face in faces) face.Clear();
    }
}
