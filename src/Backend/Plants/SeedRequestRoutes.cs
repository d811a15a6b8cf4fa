using System.Globalization;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Gifts;
using Hollyrest.Backend.Levels;
using Stage;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Plants;

/// Routes for seed packs that friends request from each other. Requests name a plant by its id.
static class SeedRequestRoutes
{
    const string Route = "gifting/v1";

    public static void MapSeedRequests(this IEndpointRouteBuilder server)
    {
        SeedRequests.Prepare(server.Data);
        NeighbourSeedPacks.Prepare(server.Scheduler);

        server.Get($"{Route}/request-status", static call =>
        {
            NeighbourSeedPacks.SendOverduePack(call);
            return Response.Success(SeedRequests.StatusOf(call, call.PlayerId));
        });
        server.Post<AskForGiftRequest>($"{Route}/request", Ask);
        // Daily gifts use the same route with another key.
        server.Post<SendGiftToFriendRequest>($"{Route}/send",
            static (call, request) => request.GiftKey == ConstGifting.FortuneWheelGiftingKey ? GiftRoutes.Send(call, request) : Send(call, request));
        server.Post<ClaimAllGiftsFromFriendsRequest>($"{Route}/claim/all", Claim);
        if (!Product.IsDebugBuild) return;

        server.Post<ResetAskForGiftRequest>($"{Route}/debug-reset-request", static (call, request) =>
        {
            SeedRequests.Forget(call, request.UserId);
            return Response.Success(SeedRequests.StatusOf(call, request.UserId));
        });
        server.Post<DebugAskForGiftRequest>($"{Route}/debug-request", static (call, request) =>
        {
            SeedRequests.Ask(call, request.UserId, Find(request.CommodityKey) ?? Seed.All[0]);
            return Response.Success(SeedRequests.StatusOf(call, request.UserId));
        });
        server.Post<GetSeedPackFromFriendRequest>($"{Route}/debug/get-seedpack-from-friend", static (call, request) =>
        {
            SeedRequests.Send(
                call, request.FriendId ?? call.PlayerId, call.PlayerId, Seed.Find(request.NurtureId ?? 0) ?? GameRandom.Shared.GetItems([.. Seed.All], 1)[0]);
            return Response.Success(SeedRequests.StatusOf(call, call.PlayerId));
        });
    }

    static Seed? Find(string? key) => int.TryParse(key, CultureInfo.InvariantCulture, out int id) ? Seed.Find(id) : null;

    static Response<AskForGiftStatusDto> Ask(Call call, AskForGiftRequest request)
    {
        if (Find(request.CommodityKey) is not { } seed) return VerrowErrors.AskForGift.InvalidCommodity;
        var terms = SeedRequests.ReadSettings(call);
        if (!terms.RarityMax.Contains(seed.Rarity.Id)) return VerrowErrors.AskForGift.InvalidNurtureRarity;
        var holdings = Holdings.Of(call);
        if (!terms.IsEnabledFor(Progress.Of(call.Data, call.PlayerId, holdings).Level)) return VerrowErrors.AskForGift.InvalidUserLevel;
        if (holdings.Balance(seed.PackKey) > 0) return VerrowErrors.AskForGift.CommodityIsNotNew;
        if (!SeedRequests.StatusOf(call, call.PlayerId).CanRequest) return VerrowErrors.AskForGift.CoolDownActive;
        SeedRequests.Ask(call, call.PlayerId, seed);
        NeighbourSeedPacks.ScheduleSeedPack(call);
        return SeedRequests.StatusOf(call, call.PlayerId);
    }

    /// Sends a friend the seed pack that he has requested, unless he has got it from somebody else.
    static Response<GiftingTransactionResponse> Send(Call call, SendGiftToFriendRequest request)
    {
        if (Find(request.CommodityKey) is not { } seed) return VerrowErrors.AskForGift.InvalidCommodity;
        var holdings = Holdings.Of(call);
        if (holdings.Find(request.TransactionId) is { } made) return ToResponse(call, request.FriendId, made);
        if (!Friendships.AreFriends(call, call.PlayerId, request.FriendId)) return VerrowErrors.NurtureGifting.NoFriendsFound;
        var wish = SeedRequests.StatusOf(call, request.FriendId);
        if (wish.RequestedCommodityKey != seed.PackKey || wish.CanRequest) return VerrowErrors.AskForGift.InactiveRequest;
        if (wish.HasReceivedNew) return VerrowErrors.AskForGift.UserAlreadyReceivedNew;
        if (SeedRequests.StatusOf(call, call.PlayerId).SentAmount >= SeedRequests.ReadSettings(call).SendThreshold)
            return VerrowErrors.AskForGift.ThresholdReached;

        var taken = holdings.Change(
            new(VerrowLedgerEntryType.CollectionSeedPackSend, VerrowReferenceType.FriendsList, $"{request.FriendId}") { TransactionId = request.TransactionId },
            [Goods.SeedPack(seed, -1)]);
        if (taken.Error is { } error) return error;
        SeedRequests.Send(call, call.PlayerId, request.FriendId, seed);
        return ToResponse(call, request.FriendId, taken.Data!);
    }

    static GiftingTransactionResponse ToResponse(Call call, int friend, InventoryTransactionResponse change) =>
        new() { Transaction = change.ToInventoryResponse(), AskForGiftStatus = SeedRequests.StatusOf(call, friend) };

    static Response<ClaimAllGiftsFromFriendsResponse> Claim(Call call, ClaimAllGiftsFromFriendsRequest request)
    {
        var gifts = SeedRequests.Claim(call, request.TransactionId);
        if (gifts.Count == 0) return new ClaimAllGiftsFromFriendsResponse();
        var given = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.CollectionSeedPackReceived, VerrowReferenceType.CollectionSeedPackRequest),
            gifts.Where(static gift => !gift.IsGiven).Select(static gift => Goods.SeedPack(gift.Seed, 1)));
        if (given.Error is { } error) return error;
        return new ClaimAllGiftsFromFriendsResponse
        {
            Gifts = gifts.GroupBy(static gift => gift.Sender, static gift => Goods.SeedPack(gift.Seed, 1))
                .ToDictionary(static friend => friend.Key, static friend => (List<LineItemAdjustmentDto>?)[.. friend]),
            Transaction = given.Data!.ToInventoryResponse(),
        };
    }
}
