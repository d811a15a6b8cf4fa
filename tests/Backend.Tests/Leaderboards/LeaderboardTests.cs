using Hollyrest.Backend.Content;
using Kinloft.Common;
using Verrow.Common.Constants;
using Verrow.Common.Friends;
using Verrow.Common.Inbox;
using Verrow.Common.Leaderboards;
using Verrow.Common.OneTreePlanted;

public class LeaderboardTests : ServerTest
{
    static VerrowLeaderboardResponse Ask(Device player, string board, string query = "") =>
        player.Get<VerrowLeaderboardResponse>($"leaderboard/specific/{board}", query).Data!;

    [Fact]
    public void Pages_follow_each_other_without_a_gap_and_say_where_one_stands()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, "1_11", 1500);

        var first = Ask(guest, "xp", "&pageSize=100");
        var second = Ask(guest, "xp", "&start=101&pageSize=100");

        var places = first.LeaderboardData!.Leaderboard!.Concat(second.LeaderboardData!.Leaderboard!).ToList();
        Assert.Equal(Enumerable.Range(1, 200).Select(static place => (long)place), places.Select(static row => row.Rank));
        Assert.Equal(places.OrderByDescending(static row => row.Score), places);
        Assert.Equal((guest.PlayerId, 1500), (first.UserEntry!.UserId, first.UserEntry.Score));
    }

    [Theory]
    [InlineData("total-score-seasonal")]
    [InlineData("total-xp-seasonal")]
    public void A_season_begins_with_nothing(string board)
    {
        var guest = NewGuest();
        Server.Clock.Now = new(2030, 2, 28, 12, 0, 0, DateTimeKind.Utc);
        var winter = Ask(guest, board);
        Server.Clock.Now = new(2030, 3, 2, 0, 0, 0, DateTimeKind.Utc);
        var spring = Ask(guest, board);
        Assert.Equal((1, 2), ((int)winter.ExtraData!.Season, (int)spring.ExtraData!.Season));
        Assert.True(spring.LeaderboardData!.Leaderboard![0].Score * 10 < winter.LeaderboardData!.Leaderboard![0].Score);
    }

    [Fact]
    public void Planted_trees_count_beside_those_of_the_neighbours()
    {
        var guest = NewGuest();
        Server.Controls.Give(guest.PlayerId, $"1_{ConstCurrency.OTP}", 2);
        for (int i = 0; i < 2; i++)
            guest.Post<OneTreePlantedStatusResponse>("one-tree-planted/claim", new OneTreePlantedClaimRequest
            {
                Location = OneTreePlantedEnums.OneTreePlantedLocation.Africa,
            });
        var board = Ask(guest, "otp");
        var best = board.LeaderboardData!.Leaderboard![0];
        Assert.Equal(2, board.UserEntry!.Score);
        Assert.Equal(
            guest.Get<OneTreePlantedStatusResponse>($"one-tree-planted/status/user/{best.UserId}").Data!.UsersStatus![best.UserId].UserCount, best.Score);
    }

    [Fact]
    public void Friends_have_a_board_of_their_own()
    {
        var guest = NewGuest();
        for (int i = 0; i < 3; i++) guest.Post<FriendsUserDto>("friends/debug-friendship", new InviteRequest());
        var places = guest.Get<VerrowLeaderboardResponse>("leaderboard/friends/star-score").Data!.LeaderboardData!.Leaderboard!;
        Assert.Equal([1, 2, 3], places.Select(static place => place.Rank));
        var stars = guest.Get<List<FriendsUserDto>>("friends/v2").Data!.ToDictionary(static friend => friend.Profile!.Id, static friend => friend.Profile!.StarScore);
        Assert.Equal(stars.Keys.Order(), places.Select(static place => place.UserId).Order());
        // The leaderboard ranks by hundredths of a star, so two friends may be level.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(stars[pair.First.UserId] > stars[pair.Second.UserId] - 0.01f));
    }

    [Fact]
    public void A_score_reads_as_on_the_letter_that_told_it()
    {
        var guest = NewGuest();
        var challenge = Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily);
        Assert.Null(guest.HandIn(challenge, Device.Design(Server, guest.PlayerId, challenge)).Error);
        Server.Data.Run($"UPDATE Entries SET Score = {4.66f} WHERE Player = {guest.PlayerId}");
        Server.Clock.Now = challenge.Until!.Value + Challenge.Voting;
        foreach (var letter in guest.Get<InboxResponse>("me/inbox").Data!.Inbox!) guest.Get<InboxResponse>($"me/inbox/{letter.Guid}");
        Assert.Equal(466, Ask(guest, "star-score").UserEntry!.Score);
        // A player without friends isn't listed on the friends' leaderboard.
        Assert.Empty(guest.Get<VerrowLeaderboardResponse>("leaderboard/friends/star-score").Data!.LeaderboardData?.Leaderboard ?? []);
    }

    [Fact]
    public void Who_has_done_nothing_yet_has_no_place() => Assert.Null(Ask(NewGuest(), "star-score").UserEntry);
}
