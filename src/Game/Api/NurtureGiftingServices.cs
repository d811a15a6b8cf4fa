using System.Globalization;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Gifting;

namespace Hollyrest;

/// Friends ask each other for seed packs. Plants go by their numbers.
public static class NurtureGiftingServices
{
    const string BaseRoute = "gifting/v1", SeedPackGiftKey = "seedpack";

    static string Key(int nurtureId) => nurtureId.ToString(CultureInfo.InvariantCulture);

    public static Task<Response<AskForGiftStatusDto>> GetStatus() => KinloftAPI.Get<AskForGiftStatusDto>(BaseRoute + "/request-status");

    public static Task<Response<AskForGiftStatusDto>> RequestGift(int nurtureId) =>
        KinloftAPI.Post<AskForGiftStatusDto>(BaseRoute + "/request", new AskForGiftRequest { CommodityKey = Key(nurtureId) });

    public static Task<Response<GiftingTransactionResponse>> SendGiftToFriend(int nurtureId, int friendId, string transaction) =>
        KinloftAPI.Post<GiftingTransactionResponse>(BaseRoute + "/send", new SendGiftToFriendRequest
        {
            CommodityKey = Key(nurtureId), FriendId = friendId, GiftKey = SeedPackGiftKey, TransactionId = transaction,
        });

    /// Claims all seed packs that have arrived. A retry with the same transaction id also returns those of the first attempt.
    public static Task<Response<ClaimAllGiftsFromFriendsResponse>> ClaimGift(string transaction) =>
        KinloftAPI.Post<ClaimAllGiftsFromFriendsResponse>(BaseRoute + "/claim/all", new ClaimAllGiftsFromFriendsRequest
        {
            GiftKey = SeedPackGiftKey, TransactionId = transaction,
        });

    // ---- for developers; requests are logged ----

    public static Task<Response<AskForGiftStatusDto>> DebugResetStatus(int userId) =>
        Debug("/debug-reset-request", new ResetAskForGiftRequest { UserId = userId, GiftKey = SeedPackGiftKey, FullReset = true });

    public static Task<Response<AskForGiftStatusDto>> DebugHaveFriendRequestSeedPack(int userId, int nurtureId) =>
        Debug("/debug-request", new DebugAskForGiftRequest { UserId = userId, GiftKey = SeedPackGiftKey, CommodityKey = Key(nurtureId) });

    /// Sends a seed pack from a friend. If nurtureId is 0, it contains a plant that the player hasn't found yet.
    public static Task<Response<AskForGiftStatusDto>> DebugGetSeedPackFromFriend(int userId, int nurtureId) =>
        Debug("/debug/get-seedpack-from-friend", new GetSeedPackFromFriendRequest
        {
            FriendId = userId, NurtureId = nurtureId == 0 ? null : nurtureId, GetNew = nurtureId == 0,
        });

    static Task<Response<AskForGiftStatusDto>> Debug(string route, Request request)
    {
        Log.LogChannel($"{BaseRoute}{route} | {JSONUtils.ToJsonString(request)}");
        return KinloftAPI.Post<AskForGiftStatusDto>(BaseRoute + route, request);
    }
}
