using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Microsoft.Data.Sqlite;

namespace Hollyrest.Backend.Challenges;

/// Finds submitted gardens. Those of players are stored, those of neighbours are generated.
sealed class Entries(Database data, DateTime now)
{
    /// Age up to which a neighbour's gardens are listed.
    static readonly TimeSpan maxNeighbourEntryAge = TimeSpan.FromDays(21);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Entries (
                Player INTEGER NOT NULL REFERENCES Players, Challenge INTEGER NOT NULL,
                Items TEXT NOT NULL, Submitted TEXT NOT NULL, PRIMARY KEY (Player, Challenge))
            """);
        data.AddColumn("Entries", "Score REAL NOT NULL DEFAULT 0");
        data.AddColumn("Entries", "Setting INTEGER NOT NULL DEFAULT 0");
        data.AddColumn("Entries", "Pictured TEXT");
    }

    public static Entries Of(Call call) => new(call.Data, call.Now);

    public void Add(Entry entry) => data.Run(
        $"""
        INSERT INTO Entries (Player, Challenge, Items, Submitted, Score, Setting)
        VALUES ({entry.Player}, {entry.Challenge.Id}, {string.Join(' ', entry.Items)}, {entry.Submitted}, {entry.Score}, {entry.Setting.Id})
        """);

    public void SavePictureTime(Entry entry) =>
        data.Run($"UPDATE Entries SET Pictured = {entry.PictureTime} WHERE Player = {entry.Player} AND Challenge = {entry.Challenge.Id}");

    public Entry? Find(string? id) => Entry.Read(id) is var (player, challenge) ? Find(player, challenge) : null;

    public Entry? Find(int player, int challenge) => Neighbour.Find(player) is { } neighbour
        ? Challenge.Find(challenge) is { } known ? Find(neighbour, known) : null
        : data.One($"SELECT * FROM Entries WHERE Player = {player} AND Challenge = {challenge}", Read);

    Entry? Find(Neighbour neighbour, Challenge challenge) =>
        NeighbourGardens.Find(neighbour, challenge) is { } entry && entry.Submitted <= now ? entry : null;

    /// Gardens of a player or a neighbour, the latest first.
    public List<Entry> By(int player)
    {
        if (Neighbour.Find(player) is not { } neighbour)
            return data.All($"SELECT * FROM Entries WHERE Player = {player} ORDER BY Submitted DESC, Challenge DESC", Read);
        var known = Calendar.Between(now - maxNeighbourEntryAge, now).Select(challenge => Find(neighbour, challenge)).OfType<Entry>();
        return [.. known.OrderByDescending(static entry => entry.Submitted)];
    }

    public List<Entry> In(Challenge challenge) =>
    [
        .. NeighbourGardens.EntriesFor(challenge).Where(entry => entry.Submitted <= now),
        .. data.All($"SELECT * FROM Entries WHERE Challenge = {challenge.Id}", Read),
    ];

    public IEnumerable<Entry> BestOf(Challenge challenge) =>
        In(challenge).OrderByDescending(static entry => entry.Score).ThenBy(static entry => entry.Submitted);

    public List<Entry> PlayerEntries => data.All($"SELECT * FROM Entries", Read);

    static Entry Read(SqliteDataReader row) => new(
        row.GetInt32(0), Challenge.Find(row.GetInt32(1))!, [.. row.GetString(2).Split(' ').Select(int.Parse)], row.GetDateTime(3))
    {
        Score = row.GetFloat(4),
        Setting = Setting.Find(row.GetInt32(5))!,
        PictureTime = row.IsDBNull(6) ? default : row.GetDateTime(6),
    };
}
