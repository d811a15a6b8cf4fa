using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Neighbours;
using Verrow.Common;
using Verrow.Common.Configuration;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Friends;

/// Lets players use items of friends and club members in their gardens. That costs nothing, and the owner keeps the item.
static class Lending
{
    /// Number of borrowed items in a garden, which is also the limit for a day, unless the settings name another.
    public const int MaxBorrowedItems = 1;

    /// Neighbours lend the items of their recent gardens. Borrowed items stay valid for as long as a challenge can take, for gardens that were begun with them.
    static readonly TimeSpan maxGardenAge = TimeSpan.FromDays(7), maxDesignTime = TimeSpan.FromDays(4);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Loans (
                Id INTEGER PRIMARY KEY, Lender INTEGER NOT NULL, Borrower INTEGER NOT NULL, Item INTEGER NOT NULL,
                Time TEXT NOT NULL, IsThanked INTEGER NOT NULL DEFAULT 0)
            """);
        // Idempotency key of the request in which the lender was thanked for the loan.
        data.AddColumn("Loans", "ThankedFor TEXT");
        data.AdmitNeighbours("Loans", "Lender", "Borrower");
    }

    /// Players who lend items to the player, and can borrow from the player in turn.
    public static IEnumerable<int> Lenders(Call call, int player) => Friendships.Of(call, player).Union(Memberships.Others(call, player));

    public static IEnumerable<int> ItemsOf(Call call, int owner) => ItemsOf(call, owner, call.Now - maxGardenAge);

    public static Dictionary<int, List<int>?> ItemsOf(Call call, IReadOnlyCollection<int> owners)
    {
        NeighbourGardens.Prepare(owners.Select(Neighbour.Find).OfType<Neighbour>(), [.. Calendar.Between(call.Now - maxGardenAge, call.Now)]);
        return owners.ToDictionary(static owner => owner, owner => (List<int>?)[.. ItemsOf(call, owner)]);
    }

    static IEnumerable<int> ItemsOf(Call call, int owner, DateTime since)
    {
        if (Neighbour.Find(owner) is { } neighbour)
            return Calendar.Between(since, call.Now).Select(challenge => NeighbourGardens.Find(neighbour, challenge)).OfType<Entry>()
                .Where(entry => entry.Submitted <= call.Now).SelectMany(static entry => entry.Items).Where(static item => item != 0).Distinct();
        var owned = call.Data.All($"SELECT Commodity FROM Balances WHERE Player = {owner} AND Quantity > 0", static row => row.GetString(0)).ToHashSet();
        return Items.All.Select(static item => item.Id).Where(item => owned.Contains(Goods.Key(ConstTables.Items, item)));
    }

    public static BorrowingConfigData GetConfig(Call call) => ConfigurationRoutes.Read<BorrowingConfigData>(call.Data, "borrowing_settings");

    /// Time of the last loan. Dates in the future are ignored, since they come from a clock that was ahead.
    public static DateTime? FindLastLoanTime(Call call, int player) =>
        call.Data.One($"SELECT MAX(Time) FROM Loans WHERE Borrower = {player} AND Time <= {call.Now}", static row => row.TimeOrNull(0));

    /// Error if the player may not borrow these items, or null.
    public static Error? Validate(Call call, IReadOnlyCollection<(int Lender, int Item)> borrowed)
    {
        if (borrowed.Count == 0) return null;
        var terms = GetConfig(call);
        if (borrowed.Count > terms.BorrowingAmountPerDay || call.Now < FindLastLoanTime(call, call.PlayerId)?.NextTimeAtHour((int)terms.BorrowingResetTimeHour))
            return VerrowErrors.Entry.BorrowingAmountExceeded;
        return borrowed.All(IsLent) ? null : VerrowErrors.Entry.InvalidBorrowingUserIdsCount.WithMessage("Nobody lends this");

        bool IsLent((int Lender, int Item) one) =>
            Lenders(call, call.PlayerId).Contains(one.Lender)
            && (ItemsOf(call, one.Lender, call.Now - maxGardenAge - maxDesignTime).Contains(one.Item) || HasOwned(call, one.Lender, one.Item));
    }

    /// Whether the owner has ever had the item. A friend may have used up the last one while the garden was being designed.
    static bool HasOwned(Call call, int owner, int item) =>
        call.Data.Any($"SELECT 1 FROM Balances WHERE Player = {owner} AND Commodity = {Goods.Key(ConstTables.Items, item)}");

    /// Records a loan. A player who lends something gets a token, by which the game notices the loan.
    public static void Lend(Call call, int lender, int borrower, int item)
    {
        call.Data.Run($"INSERT INTO Loans (Lender, Borrower, Item, Time) VALUES ({lender}, {borrower}, {item}, {call.Now})");
        NeighbourPresence.Note(call, borrower);
        if (Neighbour.Find(lender) is null)
            Holdings.Of(call, lender).Change(
                new(VerrowLedgerEntryType.BorrowingItemReward, VerrowReferenceType.BorrowingItemReward, $"{borrower}"),
                [Goods.Currency(ConstCurrency.Borrowed, 1)]);
    }

    /// Returns the players who have borrowed something since the lender was last thanked, and the number of new loans. Idempotent: if the response was lost,
    /// the same question gets the same borrowers.
    public static (List<int> Borrowers, int New) ClaimNewLoans(Call call, string question)
    {
        int added = call.Data.Run($"UPDATE Loans SET IsThanked = 1, ThankedFor = {question} WHERE Lender = {call.PlayerId} AND NOT IsThanked");
        return (call.Data.All($"SELECT Borrower FROM Loans WHERE Lender = {call.PlayerId} AND ThankedFor = {question} ORDER BY Id DESC",
            static row => row.GetInt32(0)), added);
    }
}
