using System.Text.Json;

namespace Hollyrest.Backend.Publisher;

/// Stores the latest error reports of games. Equal errors are stored once and counted.
static class ErrorLog
{
    const int Kept = 100, KeptSessions = 1000;

    /// Maximum lengths in characters.
    const int MaxReportLength = 200_000, MaxNameLength = 100;

    public static void Prepare(Database data)
    {
        data.Run($"CREATE TABLE IF NOT EXISTS Errors (Key TEXT PRIMARY KEY, Time TEXT NOT NULL, Player TEXT, Report TEXT NOT NULL)");
        data.Run($"""
            CREATE TABLE IF NOT EXISTS ErrorCounts (
                Key TEXT NOT NULL REFERENCES Errors ON DELETE CASCADE, Session TEXT NOT NULL, Count INTEGER NOT NULL, PRIMARY KEY (Key, Session))
            """);
        data.Run($"CREATE TABLE IF NOT EXISTS ErrorSessions (Id INTEGER PRIMARY KEY AUTOINCREMENT, Session TEXT NOT NULL UNIQUE)");
    }

    /// Records that a game has started, to count the sessions without errors.
    public static void AddSession(Database data, string session)
    {
        data.Run($"INSERT INTO ErrorSessions (Session) VALUES ({session}) ON CONFLICT DO NOTHING");
        data.Run($"DELETE FROM ErrorSessions WHERE Id <= (SELECT MAX(Id) FROM ErrorSessions) - {KeptSessions}");
    }

    public static (int All, int WithoutErrors) CountSessions(Database data) => data.One(
        $"SELECT COUNT(*), COUNT(*) FILTER (WHERE Session NOT IN (SELECT Session FROM ErrorCounts)) FROM ErrorSessions",
        static row => (row.GetInt32(0), row.GetInt32(1)));

    public static List<ErrorReport>? Read(byte[] body)
    {
        try
        {
            var reports = JsonSerializer.Deserialize<List<ErrorReport>>(body);
            return reports?.TrueForAll(IsComplete) == true ? reports : null;
        }
        catch (JsonException) { return null; }
    }

    public static string? ReadSession(byte[] body)
    {
        try { return JsonSerializer.Deserialize<string>(body) is { Length: > 0 and <= MaxNameLength } session ? session : null; }
        catch (JsonException) { return null; }
    }

    /// Validation: JSON can set properties to null that the game never does.
    static bool IsComplete(ErrorReport? one) => one is
    {
        Session.Length: <= MaxNameLength, Key.Length: <= MaxNameLength, Count: > 0,
        Class: not null, Message: not null, Before: not null, About: not null,
    };

    /// Idempotent: a report contains the session's total for its error, so a report that is sent again isn't counted twice.
    public static void Add(Database data, List<ErrorReport> reports)
    {
        foreach (var one in reports)
        {
            string report = JsonSerializer.Serialize(one);
            if (report.Length > MaxReportLength) continue;
            data.Run($"""
                INSERT INTO Errors (Key, Time, Player, Report) VALUES ({one.Key}, {one.Time}, {one.Player}, {report})
                ON CONFLICT DO UPDATE SET Time = excluded.Time, Player = excluded.Player, Report = excluded.Report WHERE excluded.Time > Time
                """);
            data.Run($"""
                INSERT INTO ErrorCounts (Key, Session, Count) VALUES ({one.Key}, {one.Session}, {one.Count})
                ON CONFLICT DO UPDATE SET Count = MAX(Count, excluded.Count)
                """);
            data.Run(
                $"""
                DELETE FROM ErrorCounts WHERE Key = {one.Key} AND rowid NOT IN (SELECT rowid FROM ErrorCounts WHERE Key = {one.Key}
                ORDER BY rowid DESC LIMIT {KeptSessions})
                """);
        }
        data.Run($"DELETE FROM Errors WHERE Key NOT IN (SELECT Key FROM Errors ORDER BY Time DESC LIMIT {Kept})");
    }

    public static List<ErrorSummary> List(Database data) => data.All(
        $"SELECT Player, Report, (SELECT SUM(Count) FROM ErrorCounts WHERE ErrorCounts.Key = Errors.Key) FROM Errors ORDER BY Time",
        static row => new ErrorSummary(row.GetInt64(2), row.TextOrNull(0), JsonSerializer.Deserialize<ErrorReport>(row.GetString(1))!));
}
