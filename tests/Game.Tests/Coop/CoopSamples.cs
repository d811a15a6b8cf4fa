using Hollyrest;
using Verrow.Common.CoopEvent;

sealed class CoopSamples : Samples
{
    public CoopSamples()
    {
        Add("CoopTeamProgressPopup", static () => SampleTeam.Make("1", "Bartholomew of the Long Meadow", mine: 26, theirs: 38),
            ("reached", static () => SampleTeam.Make("5", mine: 14, theirs: 6)));
        Add("CoopTeamUserLayout", static () => SampleTeam.Make("2", "Bartholomew of the Long Meadow", mine: 2600, theirs: 3800));
        Add("CoopTeamButton", static () => SampleTeam.Make("3"), ("empty", null));
        Add("CoopTeamAddFriendLayout", 0);
        Add("CoopInviteUserLayout", static () => (Candidate("Amara", CoopTeamUserType.Friend, CoopTeamUserStatus.Unknown), 1),
            ("sent", (Candidate("Bartholomew of the Long Meadow", CoopTeamUserType.Suggested, CoopTeamUserStatus.Pending), 2)),
            ("asks", (Candidate("Ida", CoopTeamUserType.Pending, CoopTeamUserStatus.Pending), 1)),
            ("taken", (Candidate("Ida", CoopTeamUserType.Friend, CoopTeamUserStatus.Unavailable), 1)));
        Add("SectionTitleLayout", "Suchen auch ein Team");
        Add("CoopPartnerGoalLayout", SampleTeam.Partner);
        Add("CoopCountdownLayout", Tollmere.Time.Now + 200_000, ("soon", Tollmere.Time.Now + 900));
        Add("CoopCurrencyLayout", "<sprite=40>");
        Add("CoopRewardTrackAnimation", new RewardTrackLayout.Data(RewardTrackSamples.Track(5, progress: 12, next: 1)),
            ("reached", new RewardTrackLayout.Data(RewardTrackSamples.Track(5, progress: 20, next: 1))));
        Add("CoopHeaderUserImage", static () => SampleTeam.Make("4"));
    }

    static CoopInviteUserDto Candidate(string name, CoopTeamUserType type, CoopTeamUserStatus status) => new()
    {
        Profile = new() { Id = name.Length, DisplayName = name },
        Type = type,
        Status = status,
        LastLoginTime = Tollmere.Time.DateTimeNow.AddHours(-5),
        DescriptionKey = "Friends_MadeAGardenYouLiked",
    };
}
