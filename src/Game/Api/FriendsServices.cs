using Kinloft.Common;
using Kinloft.Common.AddressBook;
using Kinloft.Common.PhoneAuthentication;
using Verrow.Client;
using Verrow.Common.Borrowing;
using Verrow.Common.Friends;

namespace Hollyrest;

/// Friends and invitations, and the ways to find people: their names, their telephone numbers.
public static class FriendsServices
{
    public static Task<Response<List<FriendsUserDto>>> FetchFriendsList(int pageSize) =>
        KinloftAPI.Get<List<FriendsUserDto>>("friends/v2", queryParams: KinloftAPI.Query(("pageSize", pageSize)));

    /// Fetches a page of pending invitations, beginning after lastUserId: those that the player has sent, or else received.
    public static Task<Response<List<FriendsUserDto>>> FetchPending(string? lastUserId, int pageSize, bool fetchSent) =>
        KinloftAPI.Get<List<FriendsUserDto>>("friends/pending-invites", queryParams: KinloftAPI.Query(
            ("lastUserId", lastUserId ?? "0"), ("fetchSent", fetchSent), ("pageSize", pageSize)));

    public static Task<Response<UnreadInvitesCountResponse>> GetUnreadInvitesCount() => KinloftAPI.Get<UnreadInvitesCountResponse>("friends/unread-count");

    public static Task<Response<UnreadInvitesCountResponse>> ReadPendingInvite(List<int> inviterUserIds) =>
        KinloftAPI.Post<UnreadInvitesCountResponse>("friends/read-invites", new ReadInvitesRequest { InviterUserIds = inviterUserIds });

    public static Task<Response<List<FriendsUserDto>>> FetchSuggestedFriends() => KinloftAPI.Get<List<FriendsUserDto>>("friends/suggestions");
    public static Task<Response<List<FriendsUserDto>>> FetchClubMembers() => KinloftAPI.Get<List<FriendsUserDto>>("friends/club");

    public static Task<Response<VerrowFriendsResponse>> FetchSearchResults(string searchQuery, string? lastUserId, int pageSize) =>
        KinloftAPI.Get<VerrowFriendsResponse>("friends/search", queryParams: KinloftAPI.Query(
            ("lastUserId", lastUserId ?? "0"), ("searchQuery", searchQuery), ("pageSize", pageSize)));

    public static Task<Response> AddFriend(int userId) => KinloftAPI.Post("friends/add", new AddFriendRequest { FriendUserId = userId });
    public static Task<Response> DeleteFriend(int userId) => KinloftAPI.Delete("friends/remove", new RemoveFriendRequest { FriendUserId = userId });

    public static Task<Response> InviteFriend(int userId, InviteSource source) =>
        KinloftAPI.Post("friends/send-invite", new InviteRequest { InvitedUserId = userId, Source = source });

    public static Task<Response> DeleteInvite(int userId, InviteSource source) =>
        KinloftAPI.Delete("friends/delete-invite", new InviteRequest { InvitedUserId = userId, Source = source });

    public static Task<Response<ReplyInviteResponse>> ReplyInvite(int userId, InviteReply reply) =>
        KinloftAPI.Post<ReplyInviteResponse>("friends/reply-invite", new ReplyInviteRequest { InviterUserId = userId, Reply = reply });

    /// Fetches the items that friends lend.
    public static Task<Response<BorrowingInventoryResponse>> GetFriendsItem() => KinloftAPI.Get<BorrowingInventoryResponse>("borrowing/inventory");

    // ---- telephone ----

    public static Task<Response<SynchronizeResponse>> SyncContacts(List<string> phoneNumbers) =>
        KinloftAPI.Post<SynchronizeResponse>("address-book/sync", new SynchronizeRequest { PhoneNumbers = phoneNumbers });

    public static Task<Response> AuthenticatePhoneNumber(string countryCode, string phoneNumber) =>
        KinloftAPI.Post("phone/authenticate", new AuthenticateRequest { CountryCode = countryCode, PhoneNumber = phoneNumber });

    public static Task<Response> ValidateSmsCode(string code) => KinloftAPI.Post("phone/verify", new VerifyRequest { Code = code });
    public static Task<Response> UnlinkPhoneNumber() => KinloftAPI.Post("phone/revoke", null);

    // ---- for developers ----

    public static Task<Response<FriendsUserDto>> DebugFriendship() => KinloftAPI.Post<FriendsUserDto>("friends/debug-friendship", new InviteRequest());
    public static Task<Response<FriendsUserDto>> DebugGetInvite() => KinloftAPI.Post<FriendsUserDto>("friends/debug-invite", new InviteRequest());
    public static Task<Response<FriendsUserDto>> RemoveAllFriends() => KinloftAPI.Delete<FriendsUserDto>("friends/debug-remove-friends");
    public static Task<Response> DropInvites() => KinloftAPI.Post("friends/debug-drop-invites", null);

    public static Task<Response<UnreadInvitesCountResponse>> DebugSyncUnreadInvites() =>
        KinloftAPI.Post<UnreadInvitesCountResponse>("friends/debug-sync-unread", null);
}
