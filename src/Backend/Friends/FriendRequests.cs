using Hollyrest.Backend.Neighbours;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Friend requests. A declined one is kept: its sender isn't notified, and can't ask again.
static class FriendRequests
{
    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS FriendRequests (
                Inviter INTEGER NOT NULL, Invited INTEGER NOT NULL, Time TEXT NOT NULL, Source INTEGER NOT NULL,
                IsRead INTEGER NOT NULL DEFAULT 0, IsDeclined INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Inviter, Invited))
            """);
        data.AdmitNeighbours("FriendRequests", "Inviter", "Invited");
    }

    public static bool HasAsked(Call call, int inviter, int invited) =>
        call.Data.Any($"SELECT 1 FROM FriendRequests WHERE Inviter = {inviter} AND Invited = {invited}");

    public static bool IsWaiting(Call call, int inviter, int invited) =>
        call.Data.Any($"SELECT 1 FROM FriendRequests WHERE Inviter = {inviter} AND Invited = {invited} AND NOT IsDeclined");

    public static InviteSource SourceOf(Call call, int inviter, int invited) =>
        call.Data.One($"SELECT Source FROM FriendRequests WHERE Inviter = {inviter} AND Invited = {invited}", static row => (InviteSource)row.GetInt32(0));

    /// Requests that wait for the player's answer, the latest first.
    public static List<(int Inviter, bool IsRead)> To(Call call, int player) =>
        call.Data.All($"SELECT Inviter, IsRead FROM FriendRequests WHERE Invited = {player} AND NOT IsDeclined ORDER BY Time DESC, Inviter",
            static row => (row.GetInt32(0), row.GetBoolean(1)));

    public static List<int> From(Call call, int player) =>
        call.Data.All($"SELECT Invited FROM FriendRequests WHERE Inviter = {player} ORDER BY Time DESC, Invited", static row => row.GetInt32(0));

    public static void Ask(Call call, int inviter, int invited, InviteSource source)
    {
        call.Data.Run($"INSERT INTO FriendRequests (Inviter, Invited, Time, Source) VALUES ({inviter}, {invited}, {call.Now}, {source})");
        NeighbourPresence.Note(call, inviter);
    }

    public static void Read(Call call, int inviter, int invited) =>
        call.Data.Run($"UPDATE FriendRequests SET IsRead = 1 WHERE Inviter = {inviter} AND Invited = {invited}");
    public static void Decline(Call call, int inviter, int invited) =>
        call.Data.Run($"UPDATE FriendRequests SET IsDeclined = 1, IsRead = 1 WHERE Inviter = {inviter} AND Invited = {invited}");

    public static bool Retract(Call call, int inviter, int invited) =>
        call.Data.Run($"DELETE FROM FriendRequests WHERE Inviter = {inviter} AND Invited = {invited} AND NOT IsDeclined") > 0;

    public static void Forget(Call call, int one, int other) =>
        call.Data.Run($"DELETE FROM FriendRequests WHERE Inviter = {one} AND Invited = {other} OR Inviter = {other} AND Invited = {one}");
}
