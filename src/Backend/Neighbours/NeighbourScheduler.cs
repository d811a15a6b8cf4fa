using System.Runtime.InteropServices;
using Hollyrest.Backend.Realtime;
using Microsoft.AspNetCore.Http;
using Stage;

namespace Hollyrest.Backend.Neighbours;

/// Scheduler for the actions of neighbours towards each player. They run while the player is online; overdue ones follow one after another in the first
/// minutes.
sealed class NeighbourScheduler(Database data, Clock clock, Pushes pushes)
{
    static readonly TimeSpan pollInterval = TimeSpan.FromSeconds(2), actionInterval = TimeSpan.FromSeconds(20);

    /// Actions that fell due within this time run first. Responses to the player don't wait for older actions that fell due while he was away.
    static readonly TimeSpan inTime = TimeSpan.FromMinutes(5);

    /// Maximum time ahead for which actions are planned. Later ones were planned while the clock was wrong.
    static readonly TimeSpan maxDelay = TimeSpan.FromDays(4);

    readonly Dictionary<string, Action<Call, ScheduledAction>> actions = [];
    readonly Dictionary<string, TimeSpan> repeatIntervals = [];

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Intentions (
                Id INTEGER PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players,
                Kind TEXT NOT NULL, Neighbour INTEGER NOT NULL, Due TEXT NOT NULL, About TEXT)
            """);
        data.Run($"CREATE INDEX IF NOT EXISTS IntentionsByPlayer ON Intentions (Player, Due)");
    }

    // ---- planning ----

    /// Registers what happens when an action of this kind falls due. The call belongs to the player, although his game hasn't made it.
    public void Add(string kind, Action<Call, ScheduledAction> happens) => actions.Add(kind, happens);

    /// Registers an action that repeats for every player at about this interval. It chooses its neighbour when it runs.
    public void AddRepeating(string kind, TimeSpan every, Action<Call> happens)
    {
        repeatIntervals.Add(kind, every);
        Add(kind, (call, _) =>
        {
            Plan(call, kind, 0, every * (0.5 + GameRandom.Shared.NextDouble()));
            happens(call);
        });
    }

    /// Plans an action, at most four days ahead.
    public static void Plan(Call call, string kind, int neighbour, TimeSpan after, string? about = null)
    {
        var due = call.Now + (after < maxDelay ? after : maxDelay);
        call.Data.Run($"INSERT INTO Intentions (Player, Kind, Neighbour, Due, About) VALUES ({call.PlayerId}, {kind}, {neighbour}, {due}, {about})");
    }

    /// Changes what planned actions are about, but not their time.
    public static void Change(Call call, string kind, string about) =>
        call.Data.Run($"UPDATE Intentions SET About = {about} WHERE Player = {call.PlayerId} AND Kind = {kind}");

    /// Whether an action of this kind is planned, for one neighbour or for any.
    public static bool IsPlanned(Call call, string kind, int? neighbour = null) =>
        call.Data.Any($"SELECT 1 FROM Intentions WHERE Player = {call.PlayerId} AND Kind = {kind} AND Neighbour = COALESCE({neighbour}, Neighbour)");

    /// Cancels planned actions of this kind, for one neighbour or for all.
    public static void Forget(Call call, string kind, int? neighbour = null) =>
        call.Data.Run($"DELETE FROM Intentions WHERE Player = {call.PlayerId} AND Kind = {kind} AND Neighbour = COALESCE({neighbour}, Neighbour)");

    // ---- execution ----

    /// Plans missing repeating actions when a player opens the game. Actions that were planned while the clock was ahead fall due at once.
    public void Welcome(Call call)
    {
        call.Data.Run($"UPDATE Intentions SET Due = {call.Now} WHERE Player = {call.PlayerId} AND Due > {call.Now + maxDelay}");
        foreach (var (kind, every) in repeatIntervals)
            if (!IsPlanned(call, kind)) Plan(call, kind, 0, every * GameRandom.Shared.NextDouble());
    }

    /// Runs due actions until the server stops.
    public async Task Live(CancellationToken end)
    {
        var quietUntil = new Dictionary<int, DateTime>();
        while (!end.IsCancellationRequested)
        {
            await Task.Delay(pollInterval, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (end.IsCancellationRequested) return;
            try
            {
                foreach (int player in pushes.Listening)
                {
                    ref var quiet = ref CollectionsMarshal.GetValueRefOrAddDefault(quietUntil, player, out bool isKnown);
                    if (!isKnown || (Loop.UtcNow >= quiet && RunNextAction(player))) quiet = Loop.UtcNow + actionInterval;
                }
                foreach (int gone in quietUntil.Keys.Except(pushes.Listening).ToArray()) quietUntil.Remove(gone);
            }
            catch (Exception exception) { Output.Exception(exception, "The neighbours can't do anything"); }
        }
    }

    /// Runs the next action that is due, and returns whether there was one. Failed actions aren't retried.
    public bool RunNextAction(int player)
    {
        var caller = new Caller(data, pushes, player, HasToken: true, clock.Now, QueryCollection.Empty, []);
        var call = new Call(new DefaultHttpContext(), caller);
        using (var transaction = data.Begin())
        {
            var (id, next) = data.One(
                $"""
                SELECT Id, Kind, Neighbour, Due, About FROM Intentions WHERE Player = {player} AND Due <= {clock.Now}
                ORDER BY Due < {clock.Now - inTime}, Due, Id LIMIT 1
                """,
                static row => (row.GetInt64(0), new ScheduledAction(row.GetString(1), row.GetInt32(2), row.GetDateTime(3), row.TextOrNull(4))));
            if (next is null) return false;
            data.Run($"DELETE FROM Intentions WHERE Id = {id}");
            data.Run($"SAVEPOINT deed");
            try { actions.GetValueOrDefault(next.Kind)?.Invoke(call, next); }
            catch (Exception exception) when (data.IsInTransaction)
            {
                Output.Exception(exception, $"A neighbour can't do what he wanted to: {next.Kind}");
                data.Run($"ROLLBACK TO deed");
                call.PostCommitActions.Clear();
            }
            data.Run($"RELEASE deed");
            transaction.Commit();
        }
        foreach (var action in call.PostCommitActions) action();
        return true;
    }
}
