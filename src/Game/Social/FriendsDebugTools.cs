using Verrow.Common.Friends;

namespace Hollyrest;

/// Debug menu entries for friends and contacts.
sealed class FriendsDebugTools(FriendsManager friends)
{
    public void Add()
    {
        Add("AddDebugFriend", async () => { await FriendsServices.DebugFriendship(); await friends.UpdateFriends(); });
        Add("RemoveAllFriends", async () => { await FriendsServices.RemoveAllFriends(); await friends.UpdateFriends(); });
        Add("GetDebugInvite", async () =>
        {
            Log.LogChannel(JSONUtils.ToJsonString(await FriendsServices.DebugGetInvite()));
            await friends.RefreshPending(true);
        });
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
        Add("RequestContacts", () => friends.RequestContactPermissions(isWished: true));
        Add("RequestContactsPermission", static () => IDevice.Current.RequestPermission(
            FriendsManager.ContactsPermission, static isAllowed => Log.LogChannel(isAllowed ? "Granted!" : "Denied"), isAgain: true));
        Add("TestContactsPlatform", TestContactsPlatform);

        static void Add(string name, Action action) => DebugMenu.AddButton("Tests/Friends/" + name, action);
    }

    /// Logs only the number of contacts, for privacy.
    static async void TestContactsPlatform()
    {
        bool isAllowed = IDevice.Current.IsPermitted(FriendsManager.ContactsPermission);
        Log.LogChannel($"Access? {isAllowed}");
        if (!isAllowed) return;
        try { Log.LogChannel($"Fetch? {(await IContacts.Current.Fetch()).Count} contacts"); }
        catch (Exception exception) { Log.LogException(exception, "Exception thrown when parsing contacts"); }
    }
}
