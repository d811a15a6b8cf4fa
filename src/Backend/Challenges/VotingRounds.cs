using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// Rounds in which a player votes on pairs of other players' gardens. A round is handed out again until it is finished.
sealed class VotingRounds(Call call, int player)
{
    const int PairsInRound = 5;

    /// Time for which gardens can be judged after their challenge has closed, so that there are some between two votings.
    static readonly TimeSpan maxChallengeAge = TimeSpan.FromDays(2);

    readonly Database data = call.Data;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Rounds (
                Id INTEGER PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Challenge INTEGER NOT NULL, Entries TEXT NOT NULL,
                Begun TEXT NOT NULL, Finished TEXT, IsPaid INTEGER NOT NULL DEFAULT 0)
            """);
        // Entries that the player has voted for.
        data.AddColumn("Rounds", "Chosen TEXT");
        // Date in the player's time zone when the round was finished. It is stored, so that a change of time zone doesn't move the round to another day.
        data.AddColumn("Rounds", "Day TEXT");
        data.Run($"CREATE INDEX IF NOT EXISTS RoundsByPlayer ON Rounds (Player, Begun)");
        data.Run($"CREATE INDEX IF NOT EXISTS RoundsByFinish ON Rounds (Player, Finished)");
    }

    /// Entries of the current round, of which each two are a pair; empty if there is nothing to judge. Challenges that the player has entered come before
    /// unfinished rounds, because the game shows their number on a badge.
    public List<Entry> Current => FindOrBeginRound(Awaited) ?? Open.FirstOrDefault() ?? FindOrBeginRound(ChallengesToJudge) ?? [];

    /// Challenges with a running voting that the player has entered, but not judged yet.
    IEnumerable<Challenge> Awaited
    {
        get
        {
            var schedule = new VotingSchedule(call);
            return Calendar.Between(call.Now - schedule.Voting, call.Now)
                .Where(challenge => challenge.Until <= call.Now && schedule.EndOf(challenge) > call.Now
                    && Entries.Of(call).Find(player, challenge.Id) is not null
                    && !data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Challenge = {challenge.Id} AND Finished IS NOT NULL"))
                .OrderBy(static challenge => challenge.Until);
        }
    }

    /// Unfinished rounds, the latest first.
    IEnumerable<List<Entry>> Open =>
        from ids in data.All(
            $"SELECT Entries FROM Rounds WHERE Player = {player} AND Finished IS NULL AND Begun > {call.Now - maxChallengeAge} ORDER BY Id DESC",
            static row => row.GetString(0).Split(' '))
        let found = ids.Select(Entries.Of(call).Find).OfType<Entry>().ToList()
        // Neighbours' gardens are generated, and an update can change which of them exist.
        where found.Count == ids.Length
        select found;

    /// Whether a round with these entries is unfinished. It has no time limit, since the game may stay open for days in the middle of a round.
    public bool IsOpen(IEnumerable<string> entries) =>
        data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Finished IS NULL AND Entries = {string.Join(' ', entries)}");

    List<Entry>? FindOrBeginRound(IEnumerable<Challenge> challenges) => challenges
        .Select(challenge => Open.FirstOrDefault(round => round[0].Challenge.Id == challenge.Id) ?? Begin(challenge))
        .FirstOrDefault(static round => round is not null);

    /// Starts a round of gardens that the player hasn't seen. Null if there aren't enough for a pair.
    List<Entry>? Begin(Challenge challenge)
    {
        var seen = data.All($"SELECT Entries FROM Rounds WHERE Player = {player} AND Challenge = {challenge.Id}", static row => row.GetString(0))
            .SelectMany(static ids => ids.Split(' ')).ToHashSet();
        Entry[] fresh = [.. Entries.Of(call).In(challenge).Where(entry => entry.Player != player && !seen.Contains(entry.Id))];
        if (fresh.Length < 2) return null;
        GameRandom.Shared.Shuffle(fresh);
        List<Entry> round = [.. fresh.Take(Math.Min(2 * PairsInRound, fresh.Length / 2 * 2))];
        string shown = string.Join(' ', round.Select(static entry => entry.Id));
        data.Run($"INSERT INTO Rounds (Player, Challenge, Entries, Begun) VALUES ({player}, {challenge.Id}, {shown}, {call.Now})");
        return round;
    }

    /// Closed challenges, in the order in which the player should judge them: first those whose voting is running.
    IEnumerable<Challenge> ChallengesToJudge
    {
        get
        {
            var judged = data
                .All($"SELECT Challenge FROM Rounds WHERE Player = {player} AND Begun > {call.Now - maxChallengeAge}", static row => row.GetInt32(0))
                .ToLookup(static challenge => challenge);
            var schedule = new VotingSchedule(call);
            return Calendar.Between(call.Now - (schedule.Voting > maxChallengeAge ? schedule.Voting : maxChallengeAge), call.Now)
                .Where(challenge => challenge.Until <= call.Now)
                .OrderByDescending(challenge => schedule.EndOf(challenge) > call.Now)
                .ThenBy(challenge => judged[challenge.Id].Count()).ThenByDescending(static challenge => challenge.Until);
        }
    }

    public bool IsFinished(IEnumerable<string> entries) =>
        data.Any($"SELECT 1 FROM Rounds WHERE Player = {player} AND Finished IS NOT NULL AND Entries = {string.Join(' ', entries)}");

    /// Finishes the round with these entries. Other unfinished rounds stay as they are.
    public void Finish(IEnumerable<string> entries, bool isPaid, IEnumerable<string?> chosen) => data.Run(
        $"""
        UPDATE Rounds SET Finished = {call.Now}, IsPaid = {isPaid}, Day = {call.Today}, Chosen = {string.Join(' ', chosen)}
        WHERE Player = {player} AND Finished IS NULL AND Entries = {string.Join(' ', entries)}
        """);

    /// Gardens for which the player has voted since then, the latest first.
    public IEnumerable<(int Player, int Challenge)> GetLikedGardens(DateTime since) =>
        data.All($"SELECT Chosen FROM Rounds WHERE Player = {player} AND Begun > {since} AND Chosen <> '' ORDER BY Begun DESC", static row => row.GetString(0))
            .SelectMany(static ids => ids.Split(' ')).Select(Entry.Read).OfType<(int Player, int Challenge)>();

    /// Rounds that were finished on a day in UTC, with their number of gardens.
    public List<(DateTime Time, int Gardens)> FinishedOn(DateTime day) => data.All(
        $"SELECT Finished, Entries FROM Rounds WHERE Player = {player} AND Finished >= {day} AND Finished < {day.AddDays(1)}",
        static row => (row.GetDateTime(0), row.GetString(1).Split(' ').Length));

    public long Count => data.One($"SELECT COUNT(*) FROM Rounds WHERE Player = {player} AND Finished IS NOT NULL", static row => row.GetInt64(0));

    /// Number of rounds that were paid today.
    public int Paid => data.One(
        $"""
        SELECT COUNT(*) FROM Rounds WHERE Player = {player} AND IsPaid
        AND (Day = {call.Today} OR Day IS NULL AND Finished >= {call.StartOfDay(call.Today)} AND Finished < {Tomorrow})
        """,
        static row => row.GetInt32(0));

    /// Time from which on rounds are paid again; null while they are.
    public DateTime? UnpaidUntil =>
        Paid < ConfigurationRoutes.Find(call, "votecap_max_rounds_per_period", Prices.PaidRounds) ? null : Tomorrow;

    DateTime Tomorrow => call.StartOfDay(call.Today.AddDays(1));
}
