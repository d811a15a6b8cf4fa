using Microsoft.Data.Sqlite;

namespace Hollyrest.Backend.Challenges;

/// The gardens that players have handed in.
sealed class Entries(Database data)
{
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Entries (
            Player INTEGER NOT NULL REFERENCES Players, Challenge INTEGER NOT NULL, Items TEXT NOT NULL, Submitted TEXT NOT NULL, PRIMARY KEY (Player, Challenge))
        """);

    public void Add(Entry entry) => data.Run($"INSERT INTO Entries (Player, Challenge, Items, Submitted) VALUES ({entry.Player}, {entry.Challenge}, {string.Join(' ', entry.Items)}, {entry.Submitted})");

    public Entry? Find(int player, int challenge) => data.One($"SELECT Player, Challenge, Items, Submitted FROM Entries WHERE Player = {player} AND Challenge = {challenge}", Read);

    /// The latest first.
    public List<Entry> Of(int player) => data.All($"SELECT Player, Challenge, Items, Submitted FROM Entries WHERE Player = {player} ORDER BY Submitted DESC, Challenge DESC", Read);

    static Entry Read(SqliteDataReader row) => new(row.GetInt32(0), row.GetInt32(1), [.. row.GetString(2).Split(' ').Select(int.Parse)], row.GetDateTime(3));
}
