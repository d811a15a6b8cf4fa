using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Gifting;
using Verrow.Common.Inventory;

namespace Hollyrest;

// Without friends: only the player's own tickets and gifts change.
public static partial class GiftingServices
{
    const int FirstMockUserId = 1_000_001;

    static readonly GiftStatus[] mockUserStatus =
    [
        GiftStatus.Available, GiftStatus.Available, GiftStatus.Claimable, GiftStatus.Claimable, GiftStatus.Available, GiftStatus.Available,
        GiftStatus.Full, GiftStatus.Available, GiftStatus.Full,
    ];

    /// Returns friends with various gift states, who were last seen two hours ago.
    public static Task<Response<List<GiftingFriendDto>>> MockFetchGiftingStatus()
    {
        var now = Time.DateTimeNow;
        return Task.FromResult(Response.Success(mockUserStatus.Select((status, i) => new GiftingFriendDto
        {
            FriendId = FirstMockUserId + i, Status = status, LastLoginTime = now.AddHours(-2), CoolDownEndTime = now.AddHours(-1),
        }).ToList()));
    }

    public static Task<Response<GiftingTransactionResponse>> MockOpenGift(GiftingFriendDto friend) =>
        Adjust(friend, Currency.FriendTicket, 1, GiftStatus.Available);

    public static Task<Response<GiftingTransactionResponse>> MockSendGift(GiftingFriendDto friend) =>
        Adjust(friend, Currency.FriendGift, -1, GiftStatus.Sent);

    static async Task<Response<GiftingTransactionResponse>> Adjust(GiftingFriendDto friend, int currency, long amount, GiftStatus status)
    {
        var answer = await KinloftAPI.Post<InventoryTransactionResponse>(
            "inventory/adjust", new CommodityCreditRequest { CommodityKey = new LineItem(Table.Currency, currency, 0).Key, Quantity = amount });
        if (answer is not { IsSuccess: true, Data: { } change }) return answer.Cast<GiftingTransactionResponse>();
        return new GiftingTransactionResponse
        {
            Transaction = new() { Inventory = change.Inventory, Adjustments = change.Adjustments, ExtraData = change.ExtraData },
            Friend = new()
            {
                FriendId = friend.FriendId, LastLoginTime = friend.LastLoginTime, GiftStreak = friend.GiftStreak,
                GiftReceivedCount = friend.GiftReceivedCount, GiftSentCount = friend.GiftSentCount, CoolDownEndTime = friend.CoolDownEndTime, Status = status,
            },
        };
    }
}
