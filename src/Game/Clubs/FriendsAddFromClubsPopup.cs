using Verrow.Common.Friends;

namespace Hollyrest;

/// Lists the members of the player's club, to add them as friends. Existing friends come last.
public class FriendsAddFromClubsPopup : Panel
{
    readonly Container container = null!;
    readonly Layout row = null!;

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 20), padding: new(8, 12));
        var members = FriendsUtils.GetButtonData(Engine.Get<FriendsManager>()?.Clubs, InviteSource.Club);
        container.PushList(members.OrderBy(static member => member.UserData?.Status switch
        {
            FriendsUserStatus.Accepted => 2,
            FriendsUserStatus.Sent or FriendsUserStatus.Pending => 1,
            _ => 0,
        }), row);
        container.RefreshLayouts();
    }

    public override void HandleLink(string link) { }
}
