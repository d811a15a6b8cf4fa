using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Players;
using Verrow.Common;
using Verrow.Common.Borrowing;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Friends;

/// Routes for the items that friends lend, and for the reward that players get for lending.
static class LendingRoutes
{
    public static void MapLending(this IEndpointRouteBuilder server)
    {
        Lending.Prepare(server.Data);
        server.Scheduler.AddRepeating("borrow something", TimeSpan.FromHours(20), Borrow);

        server.Get("borrowing/inventory", static call => Response.Success(new BorrowingInventoryResponse
        {
            Inventories = Lending.ItemsOf(call, Friendships.Of(call, call.PlayerId)),
        }));
        server.Get("borrowing/status", Thank);
    }

    static Response<BorrowingStatusResponse> Thank(Call call)
    {
        var holdings = Holdings.Of(call);
        var (borrowers, added) = Lending.ClaimNewLoans(call, call.Query("question") ?? $"{Guid.NewGuid()}");
        long each = Lending.GetConfig(call).BorrowingReward, earned = added * each;
        long tokens = holdings.Balance(Goods.Key(ConstTables.Currency, ConstCurrency.Borrowed));
        if (borrowers.Count == 0 && tokens == 0) return VerrowErrors.Borrowing.NoXpTokens;
        var reason = new Reason(VerrowLedgerEntryType.BorrowingItemReward, VerrowReferenceType.BorrowingItemReward);
        if (earned > 0) holdings.Change(reason, [Goods.Some(Goods.ExperienceKey, earned)]);
        if (tokens > 0) holdings.Change(reason, [Goods.Currency(ConstCurrency.Borrowed, -tokens)]);
        return new BorrowingStatusResponse
        {
            Borrowed = (int)(borrowers.Count * each),
            Borrowers = [.. borrowers.Distinct().Select(player => ProfileRoutes.Find(call, player)).OfType<Verrow.Common.Dtos.ProfileDto>()],
            PlayerLevelStatus = Progress.Of(call.Data, call.PlayerId, holdings),
        };
    }

    /// A neighbour who is a friend or in the same club borrows one of the player's items.
    static void Borrow(Call call)
    {
        int[] neighbours = [.. Lending.Lenders(call, call.PlayerId).Where(static one => Neighbour.Find(one) is not null)],
            items = [.. Lending.ItemsOf(call, call.PlayerId)];
        if (neighbours.Length > 0 && items.Length > 0)
            Lending.Lend(call, call.PlayerId, GameRandom.Shared.GetItems(neighbours, 1)[0], GameRandom.Shared.GetItems(items, 1)[0]);
    }
}
