using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Inbox;

namespace Hollyrest;

public static class MailServices
{
    /// Fetches a page of messages, beginning after lastId.
    public static Task<Response<InboxResponse>> GetMail(int count, string? lastId = null) =>
        KinloftAPI.Get<InboxResponse>("me/inbox", queryParams: KinloftAPI.Query(("lastId", lastId), ("count", count)));

    public static Task<Response<UserInboxCountResponse>> GetUnreadCount() => KinloftAPI.Get<UserInboxCountResponse>("me/inbox/count");

    // ---- one message ----

    public static Task<Response<InboxResponse>> ReadMail(string id) => KinloftAPI.Get<InboxResponse>("me/inbox/" + id);
    public static Task<Response> DeleteMessage(string id) => KinloftAPI.Delete("me/inbox/" + id);
    public static Task<Response<InboxRewardsResponse>> ClaimReward(string id) => KinloftAPI.Get<InboxRewardsResponse>("me/inbox/claim/" + id);

    public static Task<Response<InboxRewardsResponse>> ReadAndClaimMail(string id) =>
        KinloftAPI.Post<InboxRewardsResponse>("me/inbox/read-and-claim", new UserInboxReadClaimRequestDto { MessageId = id });
}
