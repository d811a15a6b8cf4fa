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

/// Friends and members of a club use each other's things in their gardens: for nothing, and without taking them away.
static class Lending
{
    /// In one garden, which is all that a day allows, unless the settings say otherwise.
    public const int MostInGarden = 1;

    /// Neighbours lend what they have built with lately. Whoever has begun a garden with it keeps it for as long as a challenge can take.
    static readonly TimeSpan lately = TimeSpan.FromDays(7), longestWork = TimeSpan.FromDays(4);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Loans (
                Id INTEGER PRIMARY KEY, Lender INTEGER NOT NULL, Borrower INTEGER NOT NULL, Item INTEGER NOT NULL,
                Time TEXT NOT NULL, IsThanked INTEGER NOT NULL DEFAULT 0)
            """);
        // The question that was answered with it.
        data.AddColumn("Loans", "ThankedFor TEXT");
        data.AdmitNeighbours("Loans", "Lender", "Borrower");
    }

    /// Whose things the player may use, and who may use his.
    public static IEnumerable<int> Lenders(Call call, int player) => Friendships.Of(call, player).Union(Memberships.Others(call, player));

    public static IEnumerable<int> ItemsOf(Call call, int owner) => ItemsOf(call, owner, call.Now - lately);

    /// By owner.
    public static Dictionary<int, List<int>?> ItemsOf(Call call, IReadOnlyCollection<int> owners)
    {
        Neighbourhood.Prepare(owners.Select(Neighbour.Find).OfType<Neighbour>(), [.. Calendar.Between(call.Now - lately, call.Now)]);
        return owners.ToDictionary(static owner => owner, owner => (List<int>?)[.. ItemsOf(call, owner)]);
    }

    static IEnumerable<int> ItemsOf(Call call, int owner, DateTime since)
    {
        if (Neighbour.Find(owner) is { } neighbour)
            return Calendar.Between(since, call.Now).Select(challenge => Neighbourhood.Find(neighbour, challenge)).OfType<Entry>()
                .Where(entry => entry.Submitted <= call.Now).SelectMany(static entry => entry.Items).Where(static item => item != 0).Distinct();
        var owned = call.Data.All($"SELECT Commodity FROM Balances WHERE Player = {owner} AND Quantity > 0", static row => row.GetString(0)).ToHashSet();
        return Items.All.Select(static item => item.Id).Where(item => owned.Contains(Goods.Key(ConstTables.Items, item)));
    }

    public static BorrowingConfigData TermsOf(Call call) => ConfigurationRoutes.Read<BorrowingConfigData>(call.Data, "borrowing_settings");

    /// Dates in the future, from a clock that was ahead, bind nobody.
    public static DateTime? LastBorrowed(Call call, int player) =>
        call.Data.One($"SELECT MAX(Time) FROM Loans WHERE Borrower = {player} AND Time <= {call.Now}", static row => row.TimeOrNull(0));

    /// Null when the player may use all this.
    public static Error? FaultOf(Call call, IReadOnlyCollection<(int Lender, int Item)> borrowed)
    {
        if (borrowed.Count == 0) return null;
        var terms = TermsOf(call);
        if (borrowed.Count > terms.BorrowingAmountPerDay || call.Now < LastBorrowed(call, call.PlayerId)?.NextAt((int)terms.BorrowingResetTimeHour))
            return VerrowErrors.Entry.BorrowingAmountExceeded;
        return borrowed.All(IsLent) ? null : VerrowErrors.Entry.InvalidBorrowingUserIdsCount.WithMessage("Nobody lends this");

        bool IsLent((int Lender, int Item) one) =>
            Lenders(call, call.PlayerId).Contains(one.Lender)
            && (ItemsOf(call, one.Lender, call.Now - lately - longestWork).Contains(one.Item) || HasOwned(call, one.Lender, one.Item));
    }

    /// A friend may have used up the last one while the garden with it was being designed.
    static bool HasOwned(Call call, int owner, int item) =>
        call.Data.Any($"SELECT 1 FROM Balances WHERE Player = {owner} AND Commodity = {Goods.Key(ConstTables.Items, item)}");

    /// A player hears of it as soon as he looks at what he owns.
    public static void Lend(Call call, int lender, int borrower, int item)
    {
        call.Data.Run($"INSERT INTO Loans (Lender, Borrower, Item, Time) VALUES ({lender}, {borrower}, {item}, {call.Now})");
        Sightings.Note(call, borrower);
        if (Neighbour.Find(lender) is null)
            Holdings.Of(call, lender).Change(
                new(VerrowLedgerEntryType.BorrowingItemReward, VerrowReferenceType.BorrowingItemReward, $"{borrower}"),
                [Goods.Currency(ConstCurrency.Borrowed, 1)]);
    }

    /// Those who have borrowed something from the player since he was last thanked, and how often that is new.
    /// Each of them thanks once, and again only where the same question is asked for want of an answer.
    public static (List<int> Borrowers, int New) TakeThanks(Call call, string question)
    {
        int added = call.Data.Run($"UPDATE Loans SET IsThanked = 1, ThankedFor = {question} WHERE Lender = {call.PlayerId} AND NOT IsThanked");
        return (call.Data.All($"SELECT Borrower FROM Loans WHERE Lender = {call.PlayerId} AND ThankedFor = {question} ORDER BY Id DESC",
            static row => row.GetInt32(0)), added);
    }
}
