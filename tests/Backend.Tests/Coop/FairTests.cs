using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.SocialInvites;
using Verrow.Common.Constants;
using Verrow.Common.CoopEvent;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using Verrow.Common.SocialInvites;

public class FairTests : ServerTest
{
    const string Tokens = "1_12", Coins = "1_2", Diamonds = "1_1";

    readonly Device player;
    readonly Fair fair;

    public FairTests()
    {
        fair = Fair.Of(new DateTime(2031, 5, 20, 0, 0, 0, DateTimeKind.Utc));
        Travel(fair.From.AddHours(1));
        Server.Controls.SetSetting("coop_feature_enable", "True");
        player = NewGuest();
        player.Post<PlayerXpDto>("player-xp/debug/set-level", null, "&level=9");
    }

    void Travel(DateTime time) => Server.Clock.Offset += time - Server.Clock.Now;

    CoopProgressDto Status => player.Get<CoopProgressDto>("coop-event/status").Data!;
    List<CoopInviteUserDto> Candidates => player.Get<CoopInviteUsersResponse>("coop-event/get-invite-users").Data!.Users ?? [];

    Response<CoopInviteUsersResponse> Invite(int neighbour) =>
        player.Post<CoopInviteUsersResponse>("coop-event/invite", new CoopEventInviteRequest { InvitedUserId = neighbour, InviterUserId = player.PlayerId });
    Response<CoopTeamClaimResponse> Add(CoopTeamDto team, int amount) =>
        player.Post<CoopTeamClaimResponse>("coop-event/add-progress", new CoopEventProgressRequest { TeamId = team.Id, Amount = amount });
    Response<CoopTeamClaimResponse> Take(CoopTeamDto team) =>
        player.Post<CoopTeamClaimResponse>("coop-event/claim", new CoopTeamClaimRequest { TeamId = team.Id });

    static int Progress(CoopTeamDto team) => team.Members![0].Progress!.Progress;

    List<CoopTeamDto> TeamUp(int count = 3)
    {
        foreach (var candidate in Candidates.Take(count)) Assert.Null(Invite(candidate.Profile!.Id).Error);
        Server.Clock.Offset += TimeSpan.FromMinutes(1);
        var teams = Status.Teams!;
        Assert.Equal(count, teams.Count);
        return teams;
    }

    int Act()
    {
        int deeds = 0;
        while (Server.NeighbourScheduler.RunNextAction(player.PlayerId)) deeds++;
        return deeds;
    }

    [Fact]
    public void Only_those_can_be_asked_who_are_far_enough_to_take_part()
    {
        player.Post<PlayerXpDto>("player-xp/debug/set-level", null, "&level=5");
        Assert.NotEmpty(Candidates);
        Assert.All(Candidates, static one => Assert.InRange(Neighbour.Find(one.Profile!.Id)!.Level, 5, int.MaxValue));
    }

    [Fact]
    public void Whoever_follows_a_link_into_the_team_asks_to_join_it()
    {
        Assert.DoesNotContain(Candidates, static one => one.Type == CoopTeamUserType.Pending);
        player.Post<SocialInviteResponse>("verrow-social-invites/v2/link", new VerrowSocialInviteLinkRequest
        {
            RewardContext = SocialInviteRewardContexts.CoopEvent,
        });
        Server.Clock.Offset += TimeSpan.FromHours(25);
        using var listener = new Listener(Server, player);
        Act();
        int newcomer = listener.Receive<CoopInviteRequestEvent>(skipOthers: true).SenderUserId;
        Assert.Equal(newcomer, Candidates.Single(static one => one.Type == CoopTeamUserType.Pending).Profile!.Id);

        // Crossing invitations: inviting a neighbour who has already asked forms a team at once, and the player gets the event.
        Assert.Null(Invite(newcomer).Error);
        Assert.Equal(newcomer, listener.Receive<CoopInviteAcceptEvent>(skipOthers: true).AcceptedUserId);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whose_link_the_player_has_followed_waits_for_his_answer_wherever_he_comes_from(bool isNew)
    {
        var listed = Candidates;
        int sender = Neighbour.All.First(one => listed.TrueForAll(known => known.Profile!.Id != one.Id)).Id;
        Assert.Null(isNew
            ? player.Post<StringResponse>("verrow-social-invites/start-invite-flow", new StartInviteFlowRequest
            {
                InviterUserId = sender, RewardContext = SocialInviteRewardContexts.CoopEvent,
            }).Error
            : player.Post<CoopInviteUsersResponse>("coop-event/invite", new CoopEventInviteRequest
            {
                InvitedUserId = player.PlayerId, InviterUserId = sender, IsExistingUserFromSocialInvite = true,
            }).Error);
        Assert.Equal((sender, CoopTeamUserType.Pending, CoopTeamUserStatus.Pending), (Candidates[0].Profile!.Id, Candidates[0].Type, Candidates[0].Status));
        Assert.Equal(isNew ? "invite_new_user" : "invite_existing_user", Candidates[0].Source!["source"]);
    }

    /// Some slots of each garden stay empty. The tokens go to the team with the least progress.
    [Fact]
    public void Three_gardens_a_day_finish_all_teams_on_the_fourth_day()
    {
        TeamUp();
        var done = new HashSet<int>();
        DateTime? finished = null;
        for (int day = 0; day < 5 && finished is null; day++)
            for (int garden = 0; garden < 3 && finished is null; garden++)
            {
                Travel(fair.From.AddDays(day).AddHours(3 + garden * 5));
                var challenge = Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(one => done.Add(one.Id));
                player.HandIn(challenge);
                while (player.Balance(Tokens) is > 0 and var left && Status.Teams!.MinBy(Progress) is { } team && Progress(team) < 60)
                    Assert.Null(Add(team, (int)Math.Min(left, 3)).Error);
                foreach (var team in Status.Teams!)
                    while (Take(team).IsSuccess) { }
                if (Status.IsGrandPrizeClaimable) finished = Server.Clock.Now;
            }
        Assert.InRange((finished ?? default) - fair.From, TimeSpan.FromDays(3), TimeSpan.FromDays(4));
        Assert.All(Status.Teams!, static team => Assert.InRange(team.Members![1].IndividualProgress, 24, 34));

        long diamonds = player.Balance(Diamonds);
        Response<CoopEventClaimResponse> Win() =>
            player.Post<CoopEventClaimResponse>("coop-event/claim-grand-prize", new CoopEventClaimRequest { Id = $"{fair.Id}" });
        Assert.Null(Win().Error);
        Assert.Equal(VerrowErrors.Coop.GrandPrizeClaimed.Code, Win().Error?.Code);
        Assert.Equal((1, diamonds + 500), (player.Balance($"2_{Items.Of(fair.Prize).Id}"), player.Balance(Diamonds)));
    }

    [Fact]
    public void A_team_takes_no_more_than_it_needs_and_rewards_each_level_once()
    {
        var team = TeamUp(1)[0];
        Assert.Equal(VerrowErrors.Coop.NotEnoughTokens.Code, Add(team, 5).Error?.Code);
        Server.Controls.Give(player.PlayerId, Tokens, 100);
        Assert.Equal(VerrowErrors.Coop.InvalidProgressAmount.Code, Add(team, -5).Error?.Code);
        Add(team, 10);
        Add(team, 90);
        Assert.Equal((60, 40), (Progress(Status.Teams![0]), player.Balance(Tokens)));
        Assert.Equal(VerrowErrors.Coop.CompletedTrack.Code, Add(team, 1).Error?.Code);
        for (int level = 1; level <= 5; level++) Assert.Equal(level, Take(team).Data!.TeamProgress!.Members![0].Progress!.NextReward);
        Assert.Equal(VerrowErrors.Coop.CompletedTrack.Code, Take(team).Error?.Code);
    }

    [Fact]
    public void Partners_come_while_nobody_looks_and_leave_the_last_to_the_player()
    {
        var team = TeamUp(1)[0];
        Server.Controls.Give(player.PlayerId, Tokens, 20);
        Add(team, 2);
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(5, Progress(Status.Teams![0]));
        Add(team, 8);
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(15, Progress(Status.Teams![0]));

        // Push messages report only the partner's progress, not the player's own.
        Act();
        using var listener = new Listener(Server, player);
        Add(team, 4);
        Server.Clock.Offset += TimeSpan.FromMinutes(10);
        Assert.Equal(1, Act());
        var news = listener.Receive<CoopProgressEvent>();
        var partner = Status.Teams![0].Members![1];
        Assert.Equal((partner.Profile!.Id, team.Id, partner.IndividualProgress), (news.UserId, news.TeamId, news.Total));
    }

    [Fact]
    public void Somebody_asks_after_the_first_garden_and_whoever_comes_too_late_says_so()
    {
        _ = Status;
        Server.Clock.Offset += TimeSpan.FromMinutes(3);
        Assert.Equal(0, Act());
        player.HandIn(Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily));
        Server.Clock.Offset += TimeSpan.FromMinutes(3);
        Assert.Equal(1, Act());
        var asking = Assert.Single(Candidates, static one => one.Type == CoopTeamUserType.Pending);
        Assert.InRange(asking.LastLoginTime, Server.Clock.Now.AddMinutes(-1), Server.Clock.Now);
        var answer = player.Post<CoopProgressDto>("coop-event/answer-invite", new CoopEventInviteRequest
        {
            InvitedUserId = player.PlayerId,
            InviterUserId = asking.Profile!.Id,
            InviteReply = CoopInviteReply.Accept,
        });
        Assert.Equal(asking.Profile!.Id, Assert.Single(answer.Data!.Teams!).Members![1].Profile!.Id);

        // A stranger who hasn't asked can't be made a partner.
        var others = Candidates.Where(one => one.Profile!.Id != asking.Profile!.Id).Take(4).ToList();
        var yes = new CoopEventInviteRequest { InviterUserId = others[0].Profile!.Id, InviteReply = CoopInviteReply.Accept };
        Assert.Equal(VerrowErrors.Coop.UserIsUnavailable.Code, player.Post<CoopProgressDto>("coop-event/answer-invite", yes).Error?.Code);
        foreach (var one in others) Assert.Null(Invite(one.Profile!.Id).Error);
        Server.Clock.Offset += TimeSpan.FromMinutes(1);
        Assert.Equal(3, Status.Teams!.Count);
        Assert.Equal(2, Candidates.Count(static one => one.Status == CoopTeamUserStatus.Unavailable));
    }

    [Fact]
    public void Whoever_was_asked_while_the_clock_was_ahead_answers_now_and_comes_soon()
    {
        Travel(fair.From.AddDays(3));
        var candidates = Candidates;
        Assert.Null(Invite(candidates[0].Profile!.Id).Error);
        Server.Clock.Offset += TimeSpan.FromMinutes(1);
        Assert.Single(Status.Teams!);
        Assert.Null(Invite(candidates[1].Profile!.Id).Error);
        Travel(fair.From.AddHours(1));
        Assert.Equal(2, Status.Teams!.Count);
        Server.Clock.Offset += TimeSpan.FromHours(2);
        Assert.All(Status.Teams!, static team => Assert.NotEqual(0, Progress(team)));
    }

    [Fact]
    public void A_developers_partner_is_nobody_who_was_asked_already()
    {
        Invite(Candidates[0].Profile!.Id);
        player.Post<CoopProgressDto>("coop-event/debug-partner", null);
        Server.Clock.Offset += TimeSpan.FromMinutes(1);
        Assert.Equal(2, Status.Teams!.Count);
    }

    [Fact]
    public void Left_tokens_become_coins_once()
    {
        TeamUp(1);
        Server.Controls.Give(player.PlayerId, Tokens, 7);
        Assert.Null(player.Get<CoopEventEndStatus>("coop-event/end-status").Data!.InventoryStatus);
        Travel(fair.Until.AddDays(2));
        long coins = player.Balance(Coins);
        var end = player.Get<CoopEventEndStatus>("coop-event/end-status").Data!;
        var changed = end.InventoryStatus!.Adjustments!.Adjustments![1];
        Assert.Equal((fair.Id, Coins, 175), (end.LatestEndedEvent, changed.CommodityKey, changed.Quantity));
        Assert.Null(player.Get<CoopEventEndStatus>("coop-event/end-status").Data!.InventoryStatus);
        Assert.Equal((0, coins + 175), (player.Balance(Tokens), player.Balance(Coins)));
    }

    [Fact]
    public void Whoever_returns_late_finds_what_was_reached_in_a_letter_and_begins_the_next_without_old_tokens()
    {
        var team = TeamUp(1)[0];
        Server.Controls.Give(player.PlayerId, Tokens, 30);
        Add(team, 16);
        Take(team);
        Travel(fair.Until.AddDays(10));
        Assert.Equal((fair.Id + 1, 0), (int.Parse(Status.Id!), Status.Teams?.Count ?? 0));
        Assert.Equal(0, player.Balance(Tokens));
        var letter = Assert.Single(player.Get<InboxResponse>("me/inbox").Data!.Inbox!, static mail => mail.TemplateId == Letter.FairOver.Id);
        Assert.Equal(["1_13", Coins], letter.Rewards!.Select(static reward => reward.CommodityKey));
    }
}
