using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Players;
using Stage;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Gifts;

/// Routes for the daily gifts between friends, and for the first gift, which new players get from the game.
static class GiftRoutes
{
    const string Route = "gifting/v1";
    const int DefaultPageSize = 25, MaxPageSize = 100;

    public static readonly string GiftKey = Goods.Key(ConstTables.Currency, ConstCurrency.FriendGift),
        TicketKey = Goods.Key(ConstTables.Currency, ConstCurrency.FriendTicket);

    public static void MapGifts(this IEndpointRouteBuilder server)
    {
        GiftRecords.Prepare(server.Data);
        NeighbourGifts.Prepare(server.Scheduler);

        server.Get($"{Route}/status", static call => Response.Success(PageOf(call)));
        server.Get($"{Route}/nuf/status", static call => GiftRecords.HasFirst(call)
            ? VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted
            : Response.Success(new List<GiftingFriendDto> { new() { Status = GiftStatus.Claimable, ClaimableItemsCount = Prices.TicketsForFirstWheel } }));
        server.Post<ClaimGiftsFromFriendRequest>($"{Route}/claim", Open);
        server.Post<ClaimGiftsFromFriendRequest>($"{Route}/nuf/claim", static (call, _) => OpenFirst(call));
        if (!Product.IsDebugBuild) return;

        server.Put<ResetFriendsGiftingStateRequest>($"{Route}/debug/reset-friends-state", static (call, _) =>
        {
            call.Data.Run($"DELETE FROM Gifts WHERE Sender = {call.PlayerId} OR Receiver = {call.PlayerId} AND Sender != {GiftRecords.GameSender}");
            return Response.Success();
        });
        server.Put<SendGiftToFriendRequest>($"{Route}/debug/get-gift-from-friend", static (call, request) =>
        {
            if (!Friendships.AreFriends(call, call.PlayerId, request.FriendId)) return VerrowErrors.FriendsGifting.UserIsNotFriend;
            if (GiftRecords.Waiting(call, request.FriendId, call.PlayerId) is null) GiftRecords.Give(call, request.FriendId, call.PlayerId);
            return Response.Success();
        });
        server.Post($"{Route}/debug/begin-anew", static call =>
        {
            call.Data.Run($"DELETE FROM Gifts WHERE Sender = {GiftRecords.GameSender} AND Receiver = {call.PlayerId}");
            WheelRoutes.Forget(call, isFirst: true);
            foreach (string flag in (string[])[ConstGifting.FriendsGiftingNUFCompletedFlag, ConstGifting.CompletedGiftWheelNUFKey]) SetFlag(call, flag, false);
            return Response.Success();
        });
    }

    /// Sets a flag by which the game knows how far the player is in the tutorials about gifts.
    public static void SetFlag(Call call, string flag, bool isSet = true) => FlagRoutes.Set(call, "gifting", flag, $"{isSet}");

    /// Whether the player's level is high enough for gifts.
    public static bool IsReady(Call call) => Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level
        >= ConfigurationRoutes.Find(call, "friends_gifting_min_level", ConstGifting.DefaultMinLevelForFriendsGifting);

    /// Returns a page of friends, first those whose gifts can be opened, then those who can get one. The order matters, since the game only fetches the first
    /// page.
    static List<GiftingFriendDto> PageOf(Call call)
    {
        var friends = Friendships.Of(call, call.PlayerId).Select(friend => GiftRecords.Describe(call, friend))
            .OrderBy(static friend => friend.Status switch { GiftStatus.Claimable => 0, GiftStatus.Available => 1, GiftStatus.Sent => 2, _ => 3 })
            .ThenByDescending(static friend => friend.GiftStreak).ThenByDescending(static friend => friend.LastLoginTime).ToList();
        return [.. call.Page(friends, static friend => $"{friend.FriendId}", "lastUserId", DefaultPageSize, MaxPageSize)];
    }

    public static Response<GiftingTransactionResponse> Send(Call call, SendGiftToFriendRequest request)
    {
        int friend = request.FriendId;
        if (friend == call.PlayerId) return VerrowErrors.FriendsGifting.CannotSendGiftToSelf;
        if (!Friendships.AreFriends(call, call.PlayerId, friend)) return VerrowErrors.FriendsGifting.UserIsNotFriend;
        if (GiftRecords.StatusOf(call, call.PlayerId, friend) is var status and not GiftStatus.Available)
            return status == GiftStatus.Sent ? VerrowErrors.FriendsGifting.CoolDownNotExpired : VerrowErrors.FriendsGifting.SendGiftsFull;

        var taken = Holdings.Of(call).Change(new(LedgerEntryType.GiftingGameDebit, VerrowReferenceType.GiftSent, $"{friend}"), [Goods.Some(GiftKey, -1)]);
        if (taken.Error is { } error) return error;
        GiftRecords.Give(call, call.PlayerId, friend);
        NeighbourGifts.Thank(call, friend);
        return new GiftingTransactionResponse { Friend = GiftRecords.Describe(call, friend), Transaction = taken.Data!.ToInventoryResponse() };
    }

    /// Opens a gift, even if its sender is no longer a friend.
    static Response<GiftingTransactionResponse> Open(Call call, ClaimGiftsFromFriendRequest request)
    {
        if (request.GiftKey != ConstGifting.FortuneWheelGiftingKey) return VerrowErrors.FriendsGifting.InvalidGiftKey;
        if (GiftRecords.Waiting(call, request.FriendId, call.PlayerId) is not { } gift) return VerrowErrors.FriendsGifting.NoGiftsToClaim;
        if (Holdings.Of(call).Balance(TicketKey) >= Prices.TicketsForWheel) return VerrowErrors.FriendsGifting.UserTicketCapReached;
        GiftRecords.Open(call, gift);
        return CreditTickets(call, gift.Sender, gift.Tickets) is { Data: { } given }
            ? new GiftingTransactionResponse { Friend = GiftRecords.Describe(call, gift.Sender), Transaction = given.ToInventoryResponse() }
            : VerrowErrors.FriendsGifting.ClaimGiftsFailed;
    }

    static Response<GiftingTransactionResponse> OpenFirst(Call call)
    {
        if (!IsReady(call)) return VerrowErrors.FriendsGifting.NufGiftingUserLevelTooLow;
        if (GiftRecords.HasFirst(call)) return VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted;
        GiftRecords.GiveFirst(call);
        SetFlag(call, ConstGifting.FriendsGiftingNUFCompletedFlag);
        return CreditTickets(call, GiftRecords.GameSender, Prices.TicketsForFirstWheel) is { Data: { } given }
            ? new GiftingTransactionResponse { Transaction = given.ToInventoryResponse() }
            : VerrowErrors.FriendsGifting.NUFClaimGiftsFailed;
    }

    /// Credits the tickets of a gift. Those above the cap are kept until the prize wheel is started.
    static Response<InventoryTransactionResponse> CreditTickets(Call call, int sender, int tickets)
    {
        var given = Holdings.Of(call).Change(
            new(LedgerEntryType.GiftingGameReward, VerrowReferenceType.GiftClaim, $"{sender}"), [Goods.Some(TicketKey, tickets)]);
        WheelRoutes.KeepTickets(call, tickets - (int)(given.Data?.Adjustments?.Adjustments?.Sum(static one => one.Quantity) ?? tickets));
        return given;
    }
}
