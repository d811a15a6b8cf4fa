using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Invites;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Friendships. One between two players has a row for each of them, one with a neighbour only a single row.
static class Friendships
{
    /// Highest number of friends, unless the settings name another.
    public const int MaxFriends = 100;

    public static void Prepare(Database data)
    {
        bool isNew = !data.Any($"SELECT 1 FROM sqlite_master WHERE name = 'Friendships'");
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Friendships (
                Player INTEGER NOT NULL REFERENCES Players, Friend INTEGER NOT NULL, Since TEXT NOT NULL,
                Source INTEGER NOT NULL, Ended TEXT, PRIMARY KEY (Player, Friend))
            """);
        data.AdmitNeighbours("Friendships", "Friend");
        InviteRoutes.Prepare(data);
        if (!isNew) return;
        // Migration: invitations that are older than this table count as friendships.
        data.Run(
            $"""
            INSERT OR IGNORE INTO Friendships (Player, Friend, Since, Source)
            SELECT Player, Inviter, Time, {FriendshipSourceEnum.SocialInvites} FROM Invitations WHERE Player IN (SELECT Id FROM Players)
            """);
        data.Run(
            $"""
            INSERT OR IGNORE INTO Friendships (Player, Friend, Since, Source)
            SELECT Inviter, Player, Time, {FriendshipSourceEnum.SocialInvites} FROM Invitations
            """);
    }

    public static bool AreFriends(Call call, int player, int other) =>
        call.Data.Any($"SELECT 1 FROM Friendships WHERE Player = {player} AND Friend = {other} AND Ended IS NULL");

    public static FriendshipSourceEnum SourceOf(Call call, int player, int other) =>
        call.Data.One($"SELECT Source FROM Friendships WHERE Player = {player} AND Friend = {other} AND Ended IS NULL",
            static row => (FriendshipSourceEnum)row.GetInt32(0));

    public static List<int> Of(Call call, int player) =>
        call.Data.All($"SELECT Friend FROM Friendships WHERE Player = {player} AND Ended IS NULL ORDER BY Since, Friend", static row => row.GetInt32(0));

    public static List<int> GetFormerFriends(Call call, int player) =>
        call.Data.All($"SELECT Friend FROM Friendships WHERE Player = {player} AND Ended IS NOT NULL", static row => row.GetInt32(0));

    public static bool IsFull(Call call, params int[] players)
    {
        int most = ConfigurationRoutes.Find(call, "friends_soft_cap", MaxFriends);
        return Array.Exists(players, player => Of(call, player).Count >= most);
    }

    public static void Begin(Call call, int player, int other, FriendshipSourceEnum source)
    {
        FriendRequests.Forget(call, player, other);
        foreach (var (one, friend) in ((int, int)[])[(player, other), (other, player)])
            if (Players.Player.Find(call.Data, one) is not null)
                call.Data.Run(
                    $"""
                    INSERT INTO Friendships (Player, Friend, Since, Source) VALUES ({one}, {friend}, {call.Now}, {source})
                    ON CONFLICT DO UPDATE SET Since = excluded.Since, Source = excluded.Source, Ended = NULL
                    """);
    }

    public static bool End(Call call, int player, int other) =>
        call.Data.Run(
            $"""
            UPDATE Friendships SET Ended = {call.Now}
            WHERE Ended IS NULL AND (Player = {player} AND Friend = {other} OR Player = {other} AND Friend = {player})
            """) > 0;
}
