using Verrow.Common.Friends;

namespace Hollyrest;

// For developers.
public partial class FriendsManager
{
    void AddTools()
    {
        Add("AddDebugFriend", async () => { await FriendsServices.DebugFriendship(); await UpdateFriends(); });
        Add("RemoveAllFriends", async () => { await FriendsServices.RemoveAllFriends(); await UpdateFriends(); });
        Add("GetDebugInvite", async () => { await FriendsServices.DebugGetInvite(); await RefreshPending(true); });
        Add("DropInvites", async () => { await FriendsServices.DropInvites(); await RefreshPending(true); });
        Add("DebugSyncOldUsersUnreadInvites", async () => { await FriendsServices.DebugSyncUnreadInvites(); await FetchPendingCount(); });
        Add("OpenWelcomePopup", () => OpenWelcomePopup(true));
        Add("OpenFriendsAddFromClubsPopup", OpenFriendsAddFromClubsPopup);
        Add("OpenFriendsHelpedPopup", () => OpenFriendsHelpedPopup(new(1000 * Friends.Count, [.. Friends.Select(static one => one.Profile).OfType<ProfileData>()])));
        Add("OpenFriendRequestAcceptedPopup", () => OpenFriendRequestAcceptedPopup(Friends.FirstOrDefault()?.Profile?.UserId ?? 0, isAccepting: false));
        Add("Reset First Seen Flags", ResetFirstSeenFlags);

        static void Add(string name, Action action) => DebugMenu.AddButton("Tests/Friends/" + name, action);
    }
}
