using System.Globalization;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Gifting;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

/// Gifts between friends, and the prize wheel that they turn. The tutorial has routes of its own, which always have something to open and to win.
public static partial class GiftingServices
{
    const string GiftKey = "fortune-wheel";

    // ---- gifts ----

    /// Fetches a page of friends and their gifts, beginning after lastUserId. 0 fetches the first page.
    public static Task<Response<List<GiftingFriendDto>>> FetchGiftingStatus(int lastUserId, int pageSize)
    {
        var query = KinloftAPI.Query(("giftKey", GiftKey), ("pageSize", pageSize));
        if (lastUserId != 0) query["lastUserId"] = lastUserId.ToString(CultureInfo.InvariantCulture);
        return KinloftAPI.Get<List<GiftingFriendDto>>("gifting/v1/status", queryParams: query);
    }

    public static Task<Response<List<GiftingFriendDto>>> NUFFriendsStatus() => KinloftAPI.Get<List<GiftingFriendDto>>("gifting/v1/nuf/status");

    public static Task<Response<GiftingTransactionResponse>> SendGift(int id) =>
        KinloftAPI.Post<GiftingTransactionResponse>("gifting/v1/send", new SendGiftToFriendRequest { FriendId = id, GiftKey = GiftKey });

    public static Task<Response<GiftingTransactionResponse>> OpenGift(int id) => Claim("gifting/v1/claim", id);
    public static Task<Response<GiftingTransactionResponse>> NUFFriendsClaim(int id) => Claim("gifting/v1/nuf/claim", id);

    static Task<Response<GiftingTransactionResponse>> Claim(string route, int id) =>
        KinloftAPI.Post<GiftingTransactionResponse>(route, new ClaimGiftsFromFriendRequest { FriendId = id, GiftKey = GiftKey });

    // ---- the wheel ----

    public static Task<Response<GiftingWheelStatusResponse>> FetchWheelStatus() => KinloftAPI.Get<GiftingWheelStatusResponse>("gifting-wheel/v1/status");
    public static Task<Response<GiftingWheelStatusResponse>> NUFWheelStatus() => KinloftAPI.Get<GiftingWheelStatusResponse>("gifting-wheel/v1/nuf/status");

    public static Task<Response<GiftingWheelStatusResponse>> BuyWheelSpin() => KinloftAPI.Post<GiftingWheelStatusResponse>("gifting-wheel/v1/start", null);

    public static Task<Response<GiftingWheelStatusResponse>> NUFBuyWheelSpin() =>
        KinloftAPI.Post<GiftingWheelStatusResponse>("gifting-wheel/v1/nuf/start", null);

    public static Task<Response<GiftingWheelSpinResponse>> WheelSpin(string wheelId) =>
        KinloftAPI.Post<GiftingWheelSpinResponse>("gifting-wheel/v1/spin", new SpinGiftingWheelRequest { WheelId = wheelId });

    public static Task<Response<GiftingWheelSpinResponse>> NUFWheelSpin(string wheelId) =>
        KinloftAPI.Post<GiftingWheelSpinResponse>("gifting-wheel/v1/nuf/spin", new SpinGiftingWheelRequest { WheelId = wheelId });

    public static Task<Response<GiftingWheelClaimResponse>> SpinClaim(string wheelId) =>
        KinloftAPI.Post<GiftingWheelClaimResponse>("gifting-wheel/v1/claim", new GiftingWheelClaimRequest { WheelId = wheelId });

    public static Task<Response<GiftingWheelClaimResponse>> NUFSpinClaim(string wheelId) =>
        KinloftAPI.Post<GiftingWheelClaimResponse>("gifting-wheel/v1/nuf/claim", new GiftingWheelClaimRequest { WheelId = wheelId });

    // ---- for developers ----

    public static Task<Response> ResetWheelStatus() => KinloftAPI.Post("gifting-wheel/v1/debug/reset-state", null);

    public static Task<Response> DebugResetFriendsState() =>
        KinloftAPI.Put("gifting/v1/debug/reset-friends-state", new ResetFriendsGiftingStateRequest { GiftKey = GiftKey });

    public static Task<Response> DebugGetGiftFromFriend(int friendId) =>
        KinloftAPI.Put("gifting/v1/debug/get-gift-from-friend", new SendGiftToFriendRequest { FriendId = friendId, GiftKey = GiftKey });
}
