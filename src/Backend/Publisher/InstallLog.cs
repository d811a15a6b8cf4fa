using System.Text.Json;

namespace Hollyrest.Backend.Publisher;

/// Stores the latest install tracking calls, from which advertisers would learn what became of an install.
static class InstallLog
{
    /// Maximum size in bytes. The game's longest calls have a few hundred.
    const int MaxCallSize = 4000;

    const int Kept = 1000;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Installs (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Time TEXT NOT NULL, Install TEXT NOT NULL, Player INTEGER, Call TEXT NOT NULL, Parameters TEXT NOT NULL)
            """);
        data.AdmitNeighbours("Installs", "Player");
    }

    public static InstallCall? Read(byte[] body)
    {
        if (body.Length > MaxCallSize) return null;
        try
        {
            var told = JsonSerializer.Deserialize<InstallCall>(body, JsonSerializerOptions.Web);
            return told is { Call: not null, Session: not null, Parameters: not null } ? told : null;
        }
        catch (JsonException) { return null; }
    }

    /// Stores the call and returns the player's value, which is the number of gardens that he has submitted. Calls name the player only when he changes, so the
    /// last one is looked up.
    public static int Add(Database data, InstallCall told, DateTime now)
    {
        string install = told.Session.GetValueOrDefault("context_install") ?? "";
        int? player = int.TryParse(told.Parameters.GetValueOrDefault("user_id"), out int named) ? named : data.One(
            $"SELECT Player FROM Installs WHERE Install = {install} AND Player IS NOT NULL ORDER BY Id DESC LIMIT 1", static row => (int?)row.GetInt32(0));
        string parameters = JsonSerializer.Serialize(told.Parameters);
        data.Run($"INSERT INTO Installs (Time, Install, Player, Call, Parameters) VALUES ({now}, {install}, {player}, {told.Call}, {parameters})");
        data.Run($"DELETE FROM Installs WHERE Id <= (SELECT MAX(Id) FROM Installs) - {Kept}");
        return data.One($"SELECT COUNT(*) FROM Entries WHERE Player = {player}", static row => row.GetInt32(0));
    }

    public static List<LoggedEvent> List(Database data) => data.All($"SELECT Time, Call, Player, Parameters FROM Installs ORDER BY Id",
        static row => new LoggedEvent(
            row.GetDateTime(0), 0, row.GetString(1), row.TextOrNull(2), JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(row.GetString(3))!));

    public sealed record InstallCall(string Call, Dictionary<string, string> Session, Dictionary<string, string> Parameters);
}
