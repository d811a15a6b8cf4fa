namespace Hollyrest.Backend.Support;

/// A player's question to the support, or an answer to him.
public sealed record SupportMessage(int Player, string Text, bool IsAnswer, DateTime Time, bool IsUnread);

static class SupportMessages
{
    public static void Prepare(Database data)
    {
        data.Run($"""
            CREATE TABLE IF NOT EXISTS SupportMessages (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Player INTEGER NOT NULL REFERENCES Players, Text TEXT NOT NULL,
                IsAnswer INTEGER NOT NULL, Time TEXT NOT NULL, IsUnread INTEGER NOT NULL)
            """);
        data.Run($"CREATE TABLE IF NOT EXISTS SupportRatings (Player INTEGER NOT NULL REFERENCES Players, Rating INTEGER NOT NULL, Time TEXT NOT NULL)");
    }

    public static void Add(Database data, int player, string text, bool isAnswer, DateTime now, bool isUnread = false) =>
        data.Run($"INSERT INTO SupportMessages (Player, Text, IsAnswer, Time, IsUnread) VALUES ({player}, {text}, {isAnswer}, {now}, {isUnread})");

    public static List<SupportMessage> Of(Database data, int player) => [.. All(data).Where(one => one.Player == player)];

    /// Messages of all players, the oldest first.
    public static List<SupportMessage> All(Database data) => data.All($"SELECT Player, Text, IsAnswer, Time, IsUnread FROM SupportMessages ORDER BY Id",
        static row => new SupportMessage(row.GetInt32(0), row.GetString(1), row.GetBoolean(2), row.GetDateTime(3), row.GetBoolean(4)));

    /// Stores how helpful the player finds the answers, from 1 to 5.
    public static void Rate(Database data, int player, int rating, DateTime now) =>
        data.Run($"INSERT INTO SupportRatings (Player, Rating, Time) VALUES ({player}, {rating}, {now})");

    /// Ratings of all players, the oldest first.
    public static List<(int Player, int Rating, DateTime Time)> Ratings(Database data) =>
        data.All($"SELECT Player, Rating, Time FROM SupportRatings ORDER BY rowid", static row => (row.GetInt32(0), row.GetInt32(1), row.GetDateTime(2)));

    public static void MarkRead(Database data, int player) => data.Run($"UPDATE SupportMessages SET IsUnread = 0 WHERE Player = {player} AND IsUnread = 1");
}
