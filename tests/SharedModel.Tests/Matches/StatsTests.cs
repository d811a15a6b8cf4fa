using Kinloft.Common;

namespace SharedModel.Tests.Matches;

public class StatsTests
{
    [Theory]
    [InlineData(7, 2, 4)]
    [InlineData(5, 2, 2)]
    [InlineData(-5, 2, -2)]
    [InlineData(5, 0, 0)]
    [InlineData(16_777_217, 1, 16_777_217)]
    public void An_average_is_a_whole_number(long total, long count, long expected) =>
        Assert.Equal(expected, new Stats { TotalScore = total, GamesCompleted = count }.AverageScore);

    [Theory]
    [InlineData(AggregationMethod.Add, 3, 5, 8, true)]
    [InlineData(AggregationMethod.Add, 3, 0, 3, false)]
    [InlineData(AggregationMethod.Min, 0, 5, 5, true)]
    [InlineData(AggregationMethod.Min, 3, 5, 3, false)]
    [InlineData(AggregationMethod.Min, 3, 0, 3, false)]
    [InlineData(AggregationMethod.Max, 3, 5, 5, true)]
    [InlineData(AggregationMethod.Max, 5, 5, 5, true)]
    [InlineData(AggregationMethod.Max, 5, 3, 5, false)]
    [InlineData(AggregationMethod.Set, 5, 3, 3, true)]
    [InlineData((AggregationMethod)9, 5, 3, 5, false)]
    public void What_a_game_counts_joins_the_totals(AggregationMethod method, long old, long value, long expected, bool counts)
    {
        var stats = new Stats { Wins = old };
        Assert.Equal(counts, new CustomStatistic("Wins", value, method).Update(stats));
        Assert.Equal(expected, stats.Wins);
    }

    [Fact]
    public void Other_things_may_stand_among_the_numbers()
    {
        var stats = new Stats(new() { ["Wins"] = "12", ["Name"] = "abc", ["Ties"] = null, ["Win.Roses"] = 4 });

        Assert.Equal(13, stats.Increment("Wins", 1));
        Assert.Equal(0, stats.Ties);
        Assert.Equal(0, stats.TryGetLong("Name"));
        Assert.Throws<FormatException>(() => stats.GetLong("Name"));
        Assert.Equal(new() { ["Wins"] = 13, ["Win.Roses"] = 4 }, stats.ToDictionary());
        Assert.Equal(["Win.Roses"], stats.GetLongs("Win.").Keys);
        Assert.Null(stats.Version);

        stats.Version = 3;
        Assert.Equal(3, stats.Clone().Version);
    }

    [Fact]
    public void A_day_ends_at_eight_in_the_morning()
    {
        var day = new UserDailyStats { Date = new(2024, 3, 1) };
        Assert.True(day.IsValid(new(2024, 3, 2, 7, 59, 0)));
        Assert.False(day.IsValid(new(2024, 3, 2, 8, 0, 0)));
        Assert.Equal(TimeSpan.Zero, new UserDailyStats().Date.TimeOfDay);
    }

    [Fact]
    public void Each_player_of_a_game_is_added_once()
    {
        var game = new GameStats();
        game.AddWinner(1, 300);
        game.AddResigned(2);
        game.Accumulate(1, "rounds", [1]);
        game.Accumulate(1, "rounds", [2]);

        Assert.Equal([2], game.GetStatsForPlayer(1).AccumulationStats["rounds"]);
        Assert.Throws<InvalidOperationException>(() => game.AddTie(2, 5));
        Assert.True(game.GetStatsForPlayer(2) is { Resigned: true, Tie: false });
        Assert.Throws<InvalidOperationException>(() => game.SetUserCompletedGame(3));
    }

    [Fact]
    public void The_opponent_sees_the_scores_the_other_way_round()
    {
        var blowout = new BiggestBlowoutStatDto { Month = 4, Score = 300, OpponentScore = 120, TotalPlayed = 12 };
        Assert.True(blowout.GetInverted() is BiggestBlowoutStatDto { Month: 4, Score: 120, OpponentScore: 300, TotalPlayed: 12 });
    }

    [Fact]
    public void Names_are_what_servers_keep()
    {
        Assert.Equal("WinFastPlayGoldCup", StandardStats.Tournaments.GetWinFastPlayTierStat("Gold Cup"));
        Assert.Equal("EventCurrency-1_2Owned", StandardStats.GetEventCurrencyOwnedStat("1_2"));
        Assert.Equal(["GiftingGame.GiftsSent", "GiftingGame.GiftsReceived"], StandardStats.GetConstants(typeof(StandardStats.GiftingGame)));
    }
}
