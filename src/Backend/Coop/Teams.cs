using System.Globalization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Players;
using Verrow.Common.CoopEvent;
using Verrow.Common.LoginRewards;

namespace Hollyrest.Backend.Coop;

/// A player's teams at one fair, and the state of the prizes.
sealed class Teams(Call call, Fair fair)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS CoopTeams (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Player INTEGER NOT NULL REFERENCES Players, Fair INTEGER NOT NULL, Slot INTEGER NOT NULL,
                Partner INTEGER NOT NULL, Mine INTEGER NOT NULL DEFAULT 0, Theirs INTEGER NOT NULL DEFAULT 0, Taken INTEGER NOT NULL DEFAULT 0,
                NextVisit TEXT NOT NULL, UNIQUE (Player, Fair, Slot), UNIQUE (Player, Fair, Partner))
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS CoopPlayers (
                Player INTEGER NOT NULL REFERENCES Players, Fair INTEGER NOT NULL, HasPrize INTEGER NOT NULL DEFAULT 0,
                IsTold INTEGER NOT NULL DEFAULT 0, IsSettled INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Player, Fair))
            """);
    }

    /// Teams at the fair that is running, or else at the last one.
    public static Teams Of(Call call) => new(call, Fair.Of(call.Now));

    public Fair Fair => fair;

    public List<Team> All => data.All(
        $"SELECT Id, Slot, Partner, Mine, Theirs, Taken, NextVisit FROM CoopTeams WHERE Player = {player} AND Fair = {fair.Id} ORDER BY Slot",
        static row => new Team(row.GetInt64(0), row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4), row.GetInt32(5), row.GetDateTime(6)));

    public Team? Find(string? id) => All.Find(team => $"{team.Id}" == id);
    public bool IsFull => All.Count >= Fair.Teams;

    public void Save(Team team) => data.Run(
        $"UPDATE CoopTeams SET Mine = {team.PlayerTokens}, Theirs = {team.PartnerTokens}, Taken = {team.ClaimedLevels}, NextVisit = {team.NextVisit} WHERE Id = {team.Id}");

    public void Drop(Team team) => data.Run($"DELETE FROM CoopTeams WHERE Id = {team.Id}");

    public void Found(int partner, DateTime at, DateTime firstVisit)
    {
        int slot = Enumerable.Range(0, Fair.Teams).Except(All.Select(static team => team.Slot)).First();
        data.Run(
            $"""
            INSERT INTO CoopTeams (Player, Fair, Slot, Partner, NextVisit)
            VALUES ({player}, {fair.Id}, {slot}, {partner}, {(firstVisit < at ? at : firstVisit)})
            """);
    }

    // ---- the grand prize, and the end ----

    /// End of the time for claiming rewards.
    public DateTime Closing => fair.ClosingAfter(ConfigurationRoutes.Find(call, "coop_event_ended_grace_period_days", Fair.ClaimDays));

    (bool HasPrize, bool IsTold, bool IsSettled) Marks => data.One(
        $"SELECT HasPrize, IsTold, IsSettled FROM CoopPlayers WHERE Player = {player} AND Fair = {fair.Id}",
        static row => (row.GetBoolean(0), row.GetBoolean(1), row.GetBoolean(2)));

    public bool HasPrize
    {
        get => Marks.HasPrize;
        set => data.Run(
            $"""
            INSERT INTO CoopPlayers (Player, Fair, HasPrize) VALUES ({player}, {fair.Id}, {value})
            ON CONFLICT DO UPDATE SET HasPrize = excluded.HasPrize
            """);
    }

    /// Whether the player was notified of the end of the fair, and has got coins for the remaining tokens.
    public bool IsNotified
    {
        get => Marks.IsTold;
        set => data.Run(
            $"""
            INSERT INTO CoopPlayers (Player, Fair, IsTold) VALUES ({player}, {fair.Id}, {value})
            ON CONFLICT DO UPDATE SET IsTold = excluded.IsTold
            """);
    }

    public bool IsSettled => Marks.IsSettled;
    public void Settle() => data.Run($"UPDATE CoopPlayers SET IsSettled = 1 WHERE Player = {player} AND Fair = {fair.Id}");

    public void Enter() => data.Run($"INSERT INTO CoopPlayers (Player, Fair) VALUES ({player}, {fair.Id}) ON CONFLICT DO NOTHING");

    public bool CanClaimPrize =>
        !HasPrize && call.Now < Closing && All is { Count: Fair.Teams } teams && teams.TrueForAll(static team => team.IsFinished);

    // ---- messages ----

    public CoopProgressDto ToDto()
    {
        var teams = All;
        return new()
        {
            Id = fair.Id.ToString(CultureInfo.InvariantCulture), IsGrandPrizeClaimed = HasPrize, IsGrandPrizeClaimable = CanClaimPrize,
            // The position in the list is the slot, so an empty slot needs a team without members.
            Teams = [.. Enumerable.Range(0, teams.Count == 0 ? 0 : teams[^1].Slot + 1)
                .Select(slot => teams.Find(team => team.Slot == slot) is { } team ? ToDto(team) : new CoopTeamDto())],
        };
    }

    public CoopTeamDto ToDto(Team team) =>
        new() { Id = $"{team.Id}", Members = [Member(player, team.PlayerTokens, team), Member(team.Partner, team.PartnerTokens, team)] };

    CoopUserDto Member(int member, int added, Team team) => new()
    {
        Profile = ProfileRoutes.Find(call, member), IndividualProgress = added,
        Progress = new RewardTrackProgressDto { TrackId = fair.Id * 10 + team.Slot + 1, Progress = team.Tokens, NextReward = team.ClaimedLevels },
    };
}
