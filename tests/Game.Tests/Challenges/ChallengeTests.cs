using Hollyrest;
using Kinloft.Client.Config;
using Tollmere.Transactions;

public sealed class ChallengeTests : ChallengeTest
{
    [Theory]
    [InlineData(1, 2, "future")]
    [InlineData(-1, 2, "live")]
    [InlineData(-2, -1, "in voting, expired")]
    [InlineData(-50, -25, "closed, expired")]
    [InlineData(0, 1, "expired")]
    [InlineData(-1, 0, "expired")]
    [InlineData(-25, -24, "expired")]
    public void A_challenge_is_to_come_then_live_then_in_voting_then_closed(int start, int end, string expected)
    {
        var one = Add(start, end);
        (string Name, bool Holds)[] states =
        [
            ("future", ChallengeUtils.IsFuture(one)), ("live", ChallengeUtils.IsLive(one)),
            ("in voting", ChallengeUtils.IsInVoting(one)), ("closed", ChallengeUtils.IsClosed(one)),
            ("expired", ChallengeUtils.IsExpired(one.Id)),
        ];
        Assert.Equal(expected, string.Join(", ", states.Where(static state => state.Holds).Select(static state => state.Name)));
    }

    [Fact]
    public void Lists_have_each_challenge_where_it_stands_and_none_of_the_tutorial()
    {
        var tutorial = AddAt(0, 0);
        Add(-3, 5);
        Add(-1, 9);
        Add(-1, 4, Elite);
        Add(-30, -1);
        Add(2, 3);
        for (int i = 0; i < 12; i++) Add(-100 - i, -50);
        Reach(7);
        Assert.Equal("3 2", Names(ChallengeUtils.GetLive()));
        Reach(8);
        Assert.Equal(("4 3 2", "5", "6", "7 8 9 10 11 12 13 14 15 16"),
            (Names(ChallengeUtils.GetLive()), Names(ChallengeUtils.GetVoting()), Names(ChallengeUtils.GetFuture()), Names(ChallengeUtils.GetPast())));
        Assert.Equal((true, true, false), (ChallengeUtils.IsNUF(tutorial), ChallengeUtils.IsOpenToPlay(tutorial), ChallengeUtils.IsClosed(tutorial)));
    }

    [Fact]
    public void Whoever_has_sent_a_garden_in_has_played()
    {
        var one = Add(-1, 1);
        Enter(one.Id, "");
        Assert.True(ChallengeUtils.IsOpenToPlay(one));
        Enter(one.Id);
        Assert.Equal((false, true, 1), (ChallengeUtils.IsOpenToPlay(one.Id), ChallengeUtils.IsSubmitted(one), ChallengeUtils.EnteredCount));
    }

    [Fact]
    public void Daily_challenges_come_first_and_then_what_ends_soonest()
    {
        List<ChallengeData> feed = [Add(-1, 5), Add(-1, 3, Series), Add(-1, 9, Daily), Add(-1, 8, Daily)];
        feed.Sort(ChallengeUtils.LiveSort);
        Assert.Equal("4 3 2 1", Names(feed));
    }

    [Theory]
    [InlineData(7, Series, true, null)]
    [InlineData(7, 1234, true, null)]
    [InlineData(0, Series, false, null)]
    [InlineData(7, Daily, false, "Challenge 1 linked to 7 does not have a Challenge Type Series assigned.")]
    [InlineData(8, Series, false, "Challenge 1 tried to look up for Series 8 and couldn't find it.")]
    [InlineData(1015, Series, false, "Challenge 1 linked to 1015, but the Series doesn't have this challenge in its list.")]
    public void A_series_and_its_challenges_have_to_agree(int series, int type, bool expected, string? error)
    {
        Assert.Equal(expected, ChallengeUtils.IsSeries(Add(-1, 1, type, series), out _, out _));
        var errors = TakeErrors();
        if (error is null) Assert.Empty(errors);
        else Assert.Contains(errors, text => text.Contains(error));
    }

    [Fact]
    public void The_goal_of_a_series_is_read_from_the_settings()
    {
        var (tea, first) = (Add(-1, 1, Series, 7), Add(-1, 1, Series, 1015));
        (ConfigService.Config["series_reward_placement"], ConfigService.Config["nuf_series_reward_placement"]) = ("[2,5]", "[]");
        Assert.Equal((2, 3, 4), (ChallengeUtils.GetSeriesGoal(tea), ChallengeUtils.GetSeriesGoal(first), ChallengeUtils.GetSeriesGoal(null)));
        Assert.Equal("Enter 2 of 2 challenges", ChallengeUtils.GetSeriesGoalString(tea, Content.Series[7]));
    }

    [Fact]
    public void Taking_part_pays_nothing_that_the_player_cannot_use_or_has_no_room_for()
    {
        var challenge = Add(-1, 1, rewards: """[{"t":1,"id":2,"c":500},{"t":1,"id":7,"c":3},{"t":1,"id":18,"c":1}]""");
        string Paid() => string.Join(" ", ChallengeUtils.GetRewardsFiltered(challenge).ConvertAll(static reward => reward.id));
        Reach(4);
        Assert.Equal("2", Paid());
        ConfigService.Config["nurture_collection"] = "true";
        Engine.Get<ChallengeManager>()!.Gifts = new Gifts();
        Assert.Equal("2 7 18", Paid());
        GlobalData.UserData!.Inventory!.Set(new LineItem(1, 7, 12));
        GlobalData.UserData.Inventory.Set(new LineItem(1, 18, 5));
        Assert.Equal("2", Paid());
        GlobalData.UserData.Inventory.Set(new LineItem(1, 7, 11));
        Assert.Equal("2 7", Paid());
        Reach(3);
        Assert.Equal("2", Paid());
    }

    sealed class Gifts : IGiftCurrency
    {
        public bool IsVisible => true;
        public int RequiredLevel => 4;
        public long Cap => 5;
    }

    [Theory]
    [InlineData("https://a/1/b.jpg?t=5", "https://a/1/b.jpg?t=7", true)]
    [InlineData("https://a/1/b.jpg?t=7", "https://a/1/b.jpg?t=5", false)]
    [InlineData("https://a/1/b.jpg", "https://a/1/b.jpg?x=1&t=5", true)]
    [InlineData("https://a/1/b.jpg?t=5", "https://a/1/c.jpg?t=7", false)]
    [InlineData("", "https://a/1/b.jpg", true)]
    [InlineData("https://a/1/b.jpg", null, false)]
    public void A_picture_taken_anew_is_known_by_its_address(string? old, string? fresh, bool expected) =>
        Assert.Equal(expected, ChallengeUtils.IsNewVersion(old, fresh));

    [Fact]
    public void The_empty_garden_lies_beside_its_entries() =>
        Assert.Equal("https://a/1383/1024/0.jpg", ChallengeUtils.GetEmptyChallengeRender("https://a/1383/1024/a-b-c.jpg"));
}
