using Hollyrest.Backend.Content;
using Verrow.Common.CoopEvent;

namespace Hollyrest.Backend.Coop;

/// Invitations to form a team at a fair, both sent and received by the player.
sealed class Invitations(Call call, Fair fair)
{
    /// Answers is the time at which the neighbour will reply.
    public sealed record Invitation(
        int Neighbour, bool IsFromPlayer, CoopTeamUserStatus Status, DateTime Answers, PartnershipSources Source = PartnershipSources.unknown);

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS CoopInvitations (
                Player INTEGER NOT NULL REFERENCES Players, Fair INTEGER NOT NULL, Neighbour INTEGER NOT NULL,
                IsFromPlayer INTEGER NOT NULL, Status INTEGER NOT NULL, Answers TEXT NOT NULL, PRIMARY KEY (Player, Fair, Neighbour))
            """);
        data.AddColumn("CoopInvitations", "Source INTEGER NOT NULL DEFAULT 0");
    }

    public List<Invitation> All => data.All(
        $"SELECT Neighbour, IsFromPlayer, Status, Answers, Source FROM CoopInvitations WHERE Player = {player} AND Fair = {fair.Id} ORDER BY Answers",
        static row => new Invitation(
            row.GetInt32(0), row.GetBoolean(1), (CoopTeamUserStatus)row.GetInt32(2), row.GetDateTime(3), (PartnershipSources)row.GetInt32(4)));

    public Invitation? Find(int neighbour) => All.Find(one => one.Neighbour == neighbour);

    public void Put(Invitation one) => data.Run(
        $"""
        INSERT INTO CoopInvitations (Player, Fair, Neighbour, IsFromPlayer, Status, Answers, Source)
        VALUES ({player}, {fair.Id}, {one.Neighbour}, {one.IsFromPlayer}, {(int)one.Status}, {one.Answers}, {(int)one.Source})
        ON CONFLICT DO UPDATE SET IsFromPlayer = excluded.IsFromPlayer, Status = excluded.Status, Answers = excluded.Answers, Source = excluded.Source
        """);

    public void Drop() => data.Run($"DELETE FROM CoopInvitations WHERE Player = {player} AND Fair = {fair.Id}");
}
