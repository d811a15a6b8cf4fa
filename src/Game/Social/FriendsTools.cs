using Verrow.Common.Friends;

namespace Hollyrest;

/// What developers do to the player's friends.
static class FriendsTools
{
    public static void Add(FriendsManager friends)
    {
        Add("AddDebugFriend", async () => { await FriendsServices.DebugFriendship(); await friends.UpdateFriends(); });
        Add("RemoveAllFriends", async () => { await FriendsServices.RemoveAllFriends(); await friends.UpdateFriends(); });
        Add("GetDebugInvite", async () => { await FriendsServices.DebugGetInvite(); await friends.RefreshPending(true); });
        Add("DropInvites", async () => { await FriendsServices.DropInvites(); await friends.RefreshPending(true); });
        Add("DebugSyncOldUsersUnreadInvites", async () => { await FriendsServices.DebugSyncUnreadInvites(); await friends.FetchPendingCount(); });
        Add("OpenWelcomePopup", () => friends.OpenWelcomePopup(true));
        Add("OpenFriendsAddFromClubsPopup", FriendsManager.OpenFriendsAddFromClubsPopup);
        Add("OpenFriendsHelpedPopup", () =>
        {
            var helped = friends.Friends.Select(static one => one.Profile).OfType<ProfileData>();
            FriendsManager.OpenFriendsHelpedPopup(new(1000 * friends.Friends.Count, [.. helped]));
        });
        Add("OpenFriendRequestAcceptedPopup",
            () => friends.OpenFriendRequestAcceptedPopup(friends.Friends.FirstOrDefault()?.Profile?.UserId ?? 0, isAccepting: false));
        Add("Reset First Seen Flags", friends.ResetFirstSeenFlags);

        static void Add(string name, Action action) => DebugMenu.AddButton("Tests/Friends/" + name, action);
    }
}
