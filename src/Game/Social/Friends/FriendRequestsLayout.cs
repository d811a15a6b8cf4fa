namespace Hollyrest;

/// Says that somebody waits for the player's answer, and who.
public class FriendRequestsLayout : Layout<int>
{
    readonly Label label = null!;

    readonly List<UserProfileGroup> faces = [];

    /// Who it is may be known later than that there is somebody.
    public override void OnCreate() => this.Listen(UIEvent.OnPendingFetch, SetDirty);

    /// Takes how many there are.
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
