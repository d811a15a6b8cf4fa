using Hollyrest;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;
using Verrow.Common.LoginRewards;

/// Sample co-op teams, as the server sends them.
static class SampleTeam
{
    public const int Partner = 77;

    static readonly RewardTrackCMSData levels = new() { Required = [20, 60, 110], Rewards = [.. Enumerable.Repeat<List<LineItem>>([new(1, 2, 800)], 3)] };

    public static CoopTeamDto Dto(string id, string partner = "Amara", int mine = 0, int theirs = 0, int taken = 0)
    {
        RewardTrackProgressDto progress = new() { Progress = mine + theirs, NextReward = taken };
        // The partner comes first, because the game must not rely on the order of the members.
        return new()
        {
            Id = id, Members =
            [
                new()
                {
                    Profile = new() { Id = Partner, DisplayName = partner },
                    IndividualProgress = theirs,
                    Progress = new() { Progress = mine + theirs, NextReward = taken },
                },
                new() { Profile = new() { Id = GlobalData.UserId, DisplayName = "Me" }, IndividualProgress = mine, Progress = progress },
            ],
        };
    }

    public static CoopTeamData Make(string id, string partner = "Amara", int mine = 0, int theirs = 0, int taken = 0)
    {
        var team = new CoopTeamData();
        team.RewardTrack.Set(levels);
        team.Set(Dto(id, partner, mine, theirs, taken));
        return team;
    }

    public static CoopTeamData Help(this CoopTeamData team, int amount)
    {
        team.AddProgress(new() { UserId = Partner, TeamId = team.Id, Amount = amount });
        return team;
    }
}
