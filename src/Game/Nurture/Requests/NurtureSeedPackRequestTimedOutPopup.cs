using static Hollyrest.StringConstants;

namespace Hollyrest;

/// The friend no longer needs the seed pack.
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
        // It still stands among the player's friends.
        _ = Engine.Get<FriendsManager>()?.UpdateFriends();
    }

    /// Also the question below it has become pointless.
    public override void OnClosePressed() => CanvasManager.Instance?.ClearPopupStack();
}
