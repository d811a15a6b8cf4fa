using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// The rounds in which a player judges others' gardens, pair by pair. One that was begun is handed out until it is finished.
sealed class Rounds(Call call, int player)
{
    const int PairsInRound = 5;

    /// Between the votings of two challenges, the gardens of the last ones are still worth a look.
    static readonly TimeSpan lookBack = TimeSpan.FromDays(2);

    readonly Database data = call.Data;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Rounds (
                Id INTEGER PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Challenge INTEGER NOT NULL, Entries TEXT NOT NULL,
                Begun TEXT NOT NULL, Finished TEXT, IsPaid INTEGER NOT NULL DEFAULT 0)
            """);
        // The gardens that the player liked better.
        data.AddColumn("Rounds", "Chosen TEXT");
        // The player's own day. Whoever travels hasn't begun another one by that.
        data.AddColumn("Rounds", "Day TEXT");
        data.Run($"CREATE INDEX IF NOT EXISTS RoundsByPlayer ON Rounds (Player, Begun)");
        data.Run($"CREATE INDEX IF NOT EXISTS RoundsByFinish ON Rounds (Player, Finished)");
    }

    /// Two by two; empty when there is nothing to judge. The player's own challenges go before a round that waits: the game counts them.
    public List<Entry> Current => AboutFirstOf(Awaited) ?? Open.FirstOrDefault() ?? AboutFirstOf(ToJudge) ?? [];

    /// Those in voting in which the player took part and has judged nobody yet.
    IEnumerable<Challenge> Awaited
    {
        get
        {
            var judging = new Judging(call);
            return Calendar.Between(call.Now - judging.Voting, call.Now)
                .Where(challenge => challenge.Until <= call.Now && judging.EndOf(challenge) > call.Now
                    && Entries.Of(call).Find(player, challenge.Id) is not null
                    && !data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Challenge = {challenge.Id} AND Finished IS NOT NULL"))
                .OrderBy(static challenge => challenge.Until);
        }
    }

    /// The last one first.
    IEnumerable<List<Entry>> Open =>
        from ids in data.All(
            $"SELECT Entries FROM Rounds WHERE Player = {player} AND Finished IS NULL AND Begun > {call.Now - lookBack} ORDER BY Id DESC",
            static row => row.GetString(0).Split(' '))
        let found = ids.Select(Entries.Of(call).Find).OfType<Entry>().ToList()
        // Neighbours whose taste has changed since then may have taken their gardens back.
        where found.Count == ids.Length
        select found;

    /// Whoever left the game open in the middle of a round may finish it days later.
    public bool IsOpen(IEnumerable<string> entries) =>
        data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Finished IS NULL AND Entries = {string.Join(' ', entries)}");

    List<Entry>? AboutFirstOf(IEnumerable<Challenge> challenges) => challenges
        .Select(challenge => Open.FirstOrDefault(round => round[0].Challenge.Id == challenge.Id) ?? Begin(challenge))
        .FirstOrDefault(static round => round is not null);

    /// Null when the player has seen all gardens.
    List<Entry>? Begin(Challenge challenge)
    {
        var seen = data.All($"SELECT Entries FROM Rounds WHERE Player = {player} AND Challenge = {challenge.Id}", static row => row.GetString(0))
            .SelectMany(static ids => ids.Split(' ')).ToHashSet();
        Entry[] fresh = [.. Entries.Of(call).In(challenge).Where(entry => entry.Player != player && !seen.Contains(entry.Id))];
        if (fresh.Length < 2) return null;
        Luck.Dice.Shuffle(fresh);
        List<Entry> round = [.. fresh.Take(Math.Min(2 * PairsInRound, fresh.Length / 2 * 2))];
        string shown = string.Join(' ', round.Select(static entry => entry.Id));
        data.Run($"INSERT INTO Rounds (Player, Challenge, Entries, Begun) VALUES ({player}, {challenge.Id}, {shown}, {call.Now})");
        return round;
    }

    /// First those that wait for a verdict.
    IEnumerable<Challenge> ToJudge
    {
        get
        {
            var judged = data.All($"SELECT Challenge FROM Rounds WHERE Player = {player} AND Begun > {call.Now - lookBack}", static row => row.GetInt32(0))
                .ToLookup(static challenge => challenge);
            var judging = new Judging(call);
            return Calendar.Between(call.Now - (judging.Voting > lookBack ? judging.Voting : lookBack), call.Now)
                .Where(challenge => challenge.Until <= call.Now)
                .OrderByDescending(challenge => judging.EndOf(challenge) > call.Now)
                .ThenBy(challenge => judged[challenge.Id].Count()).ThenByDescending(static challenge => challenge.Until);
        }
    }

    public bool WasFinished(IEnumerable<string> entries) =>
        data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Finished IS NOT NULL AND Entries = {string.Join(' ', entries)}");

    /// Others that were begun and left stay as they are.
    public void Finish(IEnumerable<string> entries, bool isPaid, IEnumerable<string?> chosen) => data.Run(
        $"""
        UPDATE Rounds SET Finished = {call.Now}, IsPaid = {isPaid}, Day = {call.Today}, Chosen = {string.Join(' ', chosen)}
        WHERE Player = {player} AND Finished IS NULL AND Entries = {string.Join(' ', entries)}
        """);

    /// The gardens that the player has liked since then, the last one first.
    public IEnumerable<(int Player, int Challenge)> Liked(DateTime since) =>
        data.All($"SELECT Chosen FROM Rounds WHERE Player = {player} AND Begun > {since} AND Chosen <> '' ORDER BY Begun DESC", static row => row.GetString(0))
            .SelectMany(static ids => ids.Split(' ')).Select(Entry.Read).OfType<(int Player, int Challenge)>();

    /// When, and with how many gardens.
    public List<(DateTime Time, int Gardens)> FinishedOn(DateTime day) => data.All(
        $"SELECT Finished, Entries FROM Rounds WHERE Player = {player} AND Finished >= {day} AND Finished < {day.AddDays(1)}",
        static row => (row.GetDateTime(0), row.GetString(1).Split(' ').Length));

    public long Count => data.One($"SELECT COUNT(*) FROM Rounds WHERE Player = {player} AND Finished IS NOT NULL", static row => row.GetInt64(0));

    /// Those of today that were paid.
    public int Paid => data.One(
        $"""
        SELECT COUNT(*) FROM Rounds WHERE Player = {player} AND IsPaid
        AND (Day = {call.Today} OR Day IS NULL AND Finished >= {call.BeginOf(call.Today)} AND Finished < {Tomorrow})
        """,
        static row => row.GetInt32(0));

    /// When rounds are paid again; null as long as they are.
    public DateTime? UnpaidUntil =>
        Paid < ConfigurationRoutes.Find(call, "votecap_max_rounds_per_period", Prices.PaidRounds) ? null : Tomorrow;

    DateTime Tomorrow => call.BeginOf(call.Today.AddDays(1));
}
