using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Tells the player that the friend's request for a seed pack has ended before he could send it.
public class NurtureSeedPackRequestTimedOutPopup : SeedPackMessagePopup
{
    public new sealed record Data(int NurtureId, FriendUserData Friend);

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var friend = this.data.Friend.Profile;
        string body = string.Format(Nurture.SeedPackRequestTimedOutBody, friend?.Name);
        Show(Nurture.SeedPackRequestTimedOutTitle, body, this.data.NurtureId, friend);
        // The friends list is out of date: it still shows the request.
        _ = Engine.Get<FriendsManager>()?.UpdateFriends();
    }

    /// Closes the confirmation popup below as well, since its question is obsolete.
    public override void OnClosePressed() => CanvasManager.Instance?.ClearPopupStack();
}
