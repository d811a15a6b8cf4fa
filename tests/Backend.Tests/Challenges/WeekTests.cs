using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Verrow.Common.Constants;
using Verrow.Common.Entry;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using Verrow.Common.Leaderboards;
using Verrow.Common.TopEntries;
using Verrow.Common.User;
using Verrow.Common.Vote;

/// Life cycle of challenges as the clock moves on: entering, voting, results, letters and prizes.
public class WeekTests : ServerTest
{
    const string Coins = "1_2", Diamonds = "1_1";

    readonly Device guest;

    public WeekTests()
    {
        Server.Clock.Now = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);
        guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, "1_11", 50 * 20 * 19);
        guest.Post<Kinloft.Common.PlayerXp.PlayerXpLevelUpResponse>("player-xp/level-up", null);
    }

    IEnumerable<Challenge> Open => Calendar.Between(Server.Clock.Now, Server.Clock.Now);

    string Enter(Challenge challenge) => guest.HandIn(challenge).EntryId!;

    List<UserMessageDto> Inbox => guest.Get<InboxResponse>("me/inbox").Data!.Inbox!;
    UserMessageDto? ResultOf(string entry) => Inbox.Find(mail => mail.ResultData?.EntryId == entry);

    Response<SubmitVoteResponse> Vote(GetVotingPairsResponse round, Action<List<Verrow.Common.Dtos.SubmitVoteDto>>? change = null)
    {
        var pairs = round.Entries!.Chunk(2)
            .Select(static (pair, i) => new Verrow.Common.Dtos.SubmitVoteDto { EntryIdA = pair[0].EntryId, EntryIdB = pair[1].EntryId, Vote = i % 3 })
            .ToList();
        change?.Invoke(pairs);
        return guest.Post<SubmitVoteResponse>("verrow-vote/submit-votes", new SubmitVoteRequest { VotingPairs = pairs });
    }

    GetVotingPairsResponse Round => guest.Get<GetVotingPairsResponse>("verrow-vote/voting-pairs").Data!;

    [Fact]
    public void A_garden_is_judged_once_voting_is_over_and_its_prize_is_claimed_once()
    {
        var challenge = Open.First(static one => one.Type == ChallengeType.Daily);
        string entry = Enter(challenge);

        Server.Clock.Now = challenge.Until!.Value + Challenge.Voting - TimeSpan.FromSeconds(1);
        Assert.Null(ResultOf(entry));
        Server.Clock.Now = challenge.Until.Value + Challenge.Voting;
        var letter = ResultOf(entry)!;
        var result = letter.ResultData!;
        Assert.Equal((true, null, challenge.Until.Value + Challenge.Voting), (result.Rewarded, result.RewardsClaimedOn, letter.Sent));
        Assert.Equal(result.Score >= 5 ? 2 : result.Score >= 4 ? 1 : 0, letter.Rewards?.Count ?? 0);

        double Stars() => guest.Get<SyncUserResponse>("verrow-user/sync").Data!.Profiles!.Users![0].StarScore;
        Assert.NotEqual(result.Score, Stars(), 2);
        var before = (guest.Balance(Coins), guest.Balance(Diamonds));
        for (int i = 0; i < 2; i++)
            Assert.Null(guest.Post<InboxRewardsResponse>("me/inbox/read-and-claim", new UserInboxReadClaimRequestDto { MessageId = letter.Guid }).Error);
        long Prize(string commodity) => letter.Rewards!.Where(one => one.CommodityKey == commodity).Sum(static one => one.Quantity);
        Assert.Equal((before.Item1 + Prize(Coins), before.Item2 + Prize(Diamonds)), (guest.Balance(Coins), guest.Balance(Diamonds)));
        Assert.NotNull(ResultOf(entry)!.ResultData!.RewardsClaimedOn);
        Assert.Equal(result.Score, Stars(), 2);
    }

    [Fact]
    public void Whose_game_is_open_hears_of_a_result_without_asking()
    {
        var challenge = Open.First(static one => one.Type == ChallengeType.Daily);
        Enter(challenge);
        int before = guest.Get<UserInboxCountResponse>("me/inbox/count").Data!.TotalUnread;
        using var listener = new Listener(Server, guest);
        Server.Clock.Now = challenge.Until!.Value + Challenge.Voting;
        while (Server.NeighbourScheduler.RunNextAction(guest.PlayerId)) { }
        Assert.Equal(before + 1, listener.Receive<InboxCountEvent>().UnreadCount);
    }

    [Fact]
    public void Nothing_gives_a_result_away_before_its_letter_was_opened()
    {
        var challenge = Open.First(static one => one.Type == ChallengeType.Daily);
        string entry = Enter(challenge);
        Server.Data.Run($"UPDATE Entries SET Score = 5 WHERE Player = {guest.PlayerId}");
        Server.Clock.Now = challenge.Until!.Value + Challenge.Voting;
        var letter = ResultOf(entry)!;
        Assert.Equal((null, false), Told());
        guest.Post<InboxRewardsResponse>("me/inbox/read-and-claim", new UserInboxReadClaimRequestDto { MessageId = letter.Guid });
        Assert.Equal((500, true), Told());

        (long? StarsOfSeason, bool IsAmongTheBest) Told() => (
            guest.Get<VerrowLeaderboardResponse>("leaderboard/specific/total-score-seasonal").Data!.UserEntry?.Score,
            guest.Get<TopUserEntriesDto>($"entry/top/{challenge.Id}").Data!.Entries!.Exists(one => one.EntryId == entry));
    }

    [Fact]
    public void A_round_is_handed_out_until_it_is_finished_and_some_a_day_are_paid()
    {
        string own = Enter(Open.First(static one => one.Type == ChallengeType.Daily));
        Server.Clock.Now = Server.Clock.Now.Date.AddDays(1).AddHours(8);
        var first = Round;
        Assert.Equal(first.Entries!.Select(static entry => entry.EntryId), Round.Entries!.Select(static entry => entry.EntryId));
        Assert.Equal(first.Entries!.Select(static entry => entry.EntryId!.Split('_')[0]), first.Profiles!.Select(static profile => $"{profile.Id}"));

        Assert.Equal(VerrowErrors.Voting.SelfVote.ErrorCode, Vote(first, pairs => pairs[0].EntryIdB = own).Error!.ErrorCode);
        Assert.Equal(VerrowErrors.Voting.InvalidVotingPair.ErrorCode, Vote(first, static pairs => pairs.Reverse()).Error!.ErrorCode);
        Assert.Null(Vote(first).Error);
        Assert.Equal(VerrowErrors.Voting.RepeatedVote.ErrorCode, Vote(first).Error!.ErrorCode);

        long coins = guest.Balance(Coins);
        var seen = first.Entries!.Select(static entry => entry.EntryId).ToHashSet();
        for (int round = 2; round <= 20; round++)
        {
            var next = Round;
            Assert.All(next.Entries!, entry => Assert.True(seen.Add(entry.EntryId) && entry.EntryId != own));
            Assert.Equal(round > Prices.PaidRounds, next.TemporalCapEndTime is not null);
            Assert.Equal(
                (Math.Min(round, Prices.PaidRounds), round >= Prices.PaidRounds),
                Vote(next).Data is { } answer ? (answer.CapVotingRounds, answer.CapValidationIsHit) : default);
        }
        Assert.Equal(coins + (Prices.PaidRounds - 1) * Prices.VotingReward.Quantity, guest.Balance(Coins));
        Server.Clock.Now = Server.Clock.Now.AddDays(1);
        Assert.Null(Round.TemporalCapEndTime);
    }

    [Fact]
    public void A_challenge_of_the_players_own_goes_before_a_round_that_waits()
    {
        var own = Open.First(static one => one.Type == ChallengeType.Daily);
        Enter(own);
        var waiting = Round;
        Server.Clock.Now = own.Until!.Value;
        var first = Round;
        Assert.All(IdsOf(first), id => Assert.EndsWith($"_{own.Id}", id));
        Assert.Equal(IdsOf(first), IdsOf(Round));
        Assert.Null(Vote(first).Error);
        Assert.Equal(IdsOf(waiting), IdsOf(Round));
        Assert.Null(Vote(waiting).Error);

        static IEnumerable<string?> IdsOf(GetVotingPairsResponse round) => round.Entries!.Select(static entry => entry.EntryId);
    }

    [Fact]
    public void A_round_counts_although_its_challenge_is_over_meanwhile()
    {
        var round = Round;
        Server.Clock.Now = Challenge.Find(int.Parse(round.Entries![0].EntryId!.Split('_')[^1]))!.Until!.Value + Challenge.Voting + TimeSpan.FromMinutes(1);
        Assert.Equal(round.Entries.Select(static entry => entry.EntryId), Round.Entries!.Select(static entry => entry.EntryId));
        Assert.NotNull(Vote(round).Data?.Transaction);
    }

    [Fact]
    public void Whoever_left_a_round_open_for_a_month_can_still_finish_it()
    {
        var round = Round;
        Server.Clock.Now = Server.Clock.Now.AddDays(30);
        Assert.NotNull(Vote(round).Data?.Transaction);
        Assert.NotEqual(round.Entries!.Select(static entry => entry.EntryId), Round.Entries!.Select(static entry => entry.EntryId));
    }

    [Fact]
    public void A_round_that_was_left_open_doesnt_count_among_those_of_another_day()
    {
        _ = Round;
        Server.Clock.Now = Server.Clock.Now.AddDays(3);
        Assert.Equal(1, Vote(Round).Data!.CapVotingRounds);
        Assert.Equal(1, guest.Get<SyncUserResponse>("verrow-user/sync").Data!.Profiles!.Users![0].NumVotingRounds);
    }

    [Fact]
    public void Whoever_enters_a_whole_series_finds_its_prize_and_whoever_misses_one_doesnt()
    {
        var missed = Play(leaveOut: 2);
        Assert.DoesNotContain(Inbox, static mail => mail.MessageType == (int)MessageTypes.SeriesCompletionInbox);

        var finished = Play(leaveOut: null);
        Assert.Equal(
            $"{{\"SeriesId\":{finished.Id},\"CompletedChallenges\":4}}",
            Assert.Single(Inbox, static mail => mail.MessageType == (int)MessageTypes.SeriesCompletionInbox).DynamicContent);
        Assert.NotEqual(missed.Id, finished.Id);

        Series Play(int? leaveOut)
        {
            var series = Calendar.SeriesBetween(Server.Clock.Now, Server.Clock.Now.AddDays(14)).First(one => one.From > Server.Clock.Now);
            for (int i = 0; i < series.Challenges.Length; i++)
            {
                var challenge = Challenge.Find(series.Challenges[i])!;
                Server.Clock.Now = challenge.From!.Value.AddHours(1);
                if (i != leaveOut) Enter(challenge);
            }
            return series;
        }
    }

    [Fact]
    public void The_letter_about_a_series_counts_gardens_that_came_after_its_prize()
    {
        foreach (int challenge in Series.OfTutorial.Challenges) Enter(Challenge.Find(challenge)!);
        Assert.Equal(
            $"{{\"SeriesId\":{Series.OfTutorial.Id},\"CompletedChallenges\":4}}",
            Assert.Single(Inbox, static mail => mail.MessageType == (int)MessageTypes.SeriesCompletionInbox).DynamicContent);
    }

    [Fact]
    public void The_best_gardens_are_shown_once_all_are_judged()
    {
        var challenge = Open.First(static one => one.Type == ChallengeType.Classic);
        Assert.Empty(guest.Get<TopUserEntriesDto>($"entry/top/{challenge.Id}").Data!.Entries ?? []);
        Server.Clock.Now = challenge.Until!.Value + Challenge.Voting;

        var best = guest.Get<TopUserEntriesDto>($"entry/top/{challenge.Id}").Data!.Entries!;
        Assert.Equal(9, best.Count);
        Assert.Equal(best.OrderByDescending(static entry => entry.Score), best);
        Assert.Contains(guest.Get<TopEntriesResponse>("entry/top").Data!.Entries!.Values, list => list.Entries![0].EntryId == best[0].EntryId);
        // The score of a top entry is public even before its owner has opened the result letter.
        var shown = guest.Get<GetEntriesResponse>($"entry/user/{best[0].UserId}/detail").Data!.Entries!.Single(entry => entry.EntryId == best[0].EntryId);
        Assert.Equal((best[0].Score, true), (shown.Score, shown.RewardsClaimedOn is not null));
    }

    [Fact]
    public void Whoever_comes_back_after_a_month_finds_a_letter_and_whoever_looks_in_now_and_then_none()
    {
        int Letters() => Inbox.Count(static mail => mail.TemplateId == Letter.Return.Id);
        for (int week = 0; week < 5; week++)
        {
            Server.Clock.Now = Server.Clock.Now.AddDays(7);
            Assert.Equal(0, Letters());
        }
        Server.Clock.Now = Server.Clock.Now.AddDays(30);
        Assert.Equal((1, 1), (Letters(), Letters()));

        guest.Post<InboxRewardsResponse>("me/inbox/read-and-claim", new UserInboxReadClaimRequestDto
        {
            MessageId = Inbox.First(static mail => mail.TemplateId == Letter.Return.Id).Guid,
        });
        Server.Clock.Now = Server.Clock.Now.AddDays(10);
        Assert.Equal(1, Letters());
        Server.Clock.Now = Server.Clock.Now.AddDays(50);
        Assert.Equal([(1003, false), (1001, false)],
            Inbox.Where(static mail => mail.Rewards is { Count: > 0 }).Select(static mail => (mail.TemplateId ?? 0, mail.IsRead)));
    }

    [Fact]
    public void A_new_player_finds_a_letter_and_something_to_judge_at_any_hour()
    {
        Assert.Equal((1, 1001), (guest.Get<UserInboxCountResponse>("me/inbox/count").Data!.TotalUnread, Inbox.Single().TemplateId));
        for (int hour = 0; hour < 24; hour++)
        {
            Server.Clock.Now = Server.Clock.Now.AddHours(1);
            Assert.NotEmpty(NewGuest().Get<GetVotingPairsResponse>("verrow-vote/voting-pairs").Data!.Entries!);
        }
    }
}
