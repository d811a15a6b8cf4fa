using Kinloft.Common;

namespace SharedModel.Tests.Competitions;

public class CompetitionTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 10)]
    [InlineData(2, 25)]
    [InlineData(7, 25)]
    public void Each_entry_costs_more_until_the_last_price(int paidEntries, int expected)
    {
        var tournament = new TournamentHeaderDto { EntryCost = [new(), new() { Quantity = 10 }, new() { Quantity = 25 }] };
        Assert.Equal(expected, tournament.GetCurrentEntryCost(paidEntries).Quantity);
    }

    [Theory]
    [InlineData(100, 150, null, 50)]
    [InlineData(100, 150, 20, 20)]
    [InlineData(100, null, null, null)]
    public void A_page_is_as_long_as_asked_for(int start, int? end, int? size, int? expected)
    {
        var request = new LeaderboardRequest { Start = start, End = end, PageSize = size, AroundUser = 7 }.ToSimpleRequest();
        Assert.Equal((expected, start, 7, true, false), (request.PageSize, request.Start, request.AroundUser, request.IncludePlayers, request.IncludeData));
    }

    [Fact]
    public void A_page_with_players_keeps_its_rows()
    {
        var player = new UserInfo { UserId = 3 };
        var page = new LeaderboardUserInfoResponse(new LeaderboardResponse<UserInfo>
        {
            TotalEntries = 9,
            Leaderboard = [new() { UserId = 3, Rank = 2, DisplayRank = 1, Score = 50, Index = 4, Player = player, Data = "x" }],
        });
        var row = Assert.Single(page.Leaderboard!);
        Assert.Equal((9, 3, 2, 1, 50, 4, player), (page.TotalEntries, row.UserId, row.Rank, row.DisplayRank, row.Score, row.Index, row.Player));
    }

    [Fact]
    public void A_room_pays_what_its_prize_says()
    {
        var reward = new SitAndGoReward(new CommodityCredit { CommodityKey = "gem", CategoryKey = "currency", Quantity = 5 });
        Assert.Equal(("gem", 5, "currency", "currency"), (reward.CommodityKey, reward.Quantity, reward.CategoryKey, reward.CommodityCategoryKey));
    }
}
