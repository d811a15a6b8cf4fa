using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Friends;
using Kinloft.Common;
using Verrow.Common.Clubs;
using Verrow.Common.Dtos;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;

public class ClubTests : ServerTest
{
    readonly Device player;

    public ClubTests() => player = NewGuest();

    static Response<VerrowClubRequestDto> Join(Device who, string club) =>
        who.Post<VerrowClubRequestDto>("verrow-clubs/request-join", new VerrowClubJoinRequest { ClubId = club });
    static Response<VerrowClubLeaveResponse> Leave(Device who, string club) =>
        who.Post<VerrowClubLeaveResponse>("verrow-clubs/request-leave", new VerrowClubLeaveRequest { ClubId = club });
    static string? ClubOf(Device who) =>
        who.Post<GetProfilesResponse>("verrow-user/get-profiles", new GetProfilesRequest { Ids = [who.PlayerId] }).Data!.Users!.Single().ClubId;

    [Fact]
    public void Two_dozen_clubs_share_the_neighbours_and_each_week_one_of_them_makes_room_for_another()
    {
        var now = new DateTime(2030, 5, 6, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(24, Club.All.Select(static club => club.Id).Distinct().Count());
        for (int week = 0; week < 60; week++)
        {
            var members = Club.All.SelectMany(club => club.NeighboursAt(now.AddDays(7 * week))).ToList();
            Assert.Equal(members.Count, members.DistinctBy(static one => one.Neighbour).Count());
        }
        foreach (var club in Club.All)
        {
            var (before, after) = (club.NeighboursAt(now).ToList(), club.NeighboursAt(now.AddDays(7)).ToList());
            Assert.InRange(before.Count, 8, Club.MaxMembers);
            Assert.Equal(before[1..], after[..^1]);
            Assert.True(after[^1].Joined > now && before[^1].Joined <= now);
        }
    }

    [Fact]
    public void Whoever_joins_shares_what_the_members_own_until_he_leaves()
    {
        Assert.Equal(Errors.Clubs.NotAClubMember.ErrorCode, player.Get<VerrowClubInventoryResponse>("verrow-clubs/inventory/quiet-pond").Error?.ErrorCode);
        Assert.Contains(player.PlayerId, Join(player, "quiet-pond").Data!.Club!.Members!.Select(static member => member.UserId));
        Assert.Equal("quiet-pond", ClubOf(player));
        var members = player.Get<List<FriendsUserDto>>("friends/club").Data!.Select(static one => one.Profile!.Id).ToList();
        var lent = player.Get<VerrowClubInventoryResponse>("verrow-clubs/inventory/quiet-pond").Data!.Inventories!;
        Assert.Equal(16, members.Count);
        Assert.Equal(members.Order(), lent.Keys.Order());
        Assert.Contains(lent.Values, static items => items?.Count > 0);

        Assert.True(Leave(player, "quiet-pond").Data!.Success);
        Assert.Equal("", ClubOf(player));
        Assert.Empty(player.Get<List<FriendsUserDto>>("friends/club").Data ?? []);
        Assert.Equal(Errors.Clubs.UserNotInAnyClub.ErrorCode, Leave(player, "quiet-pond").Error?.ErrorCode);
    }

    [Fact]
    public void A_place_is_there_once_and_nobody_takes_two()
    {
        Assert.Null(Join(NewGuest(), "three-good-pots").Error);
        Assert.Equal(Errors.Clubs.ClubIsFull.ErrorCode, Join(player, "three-good-pots").Error?.ErrorCode);
        Assert.Equal(VerrowErrors.Clubs.ClubNotFound.ErrorCode, Join(player, "nowhere").Error?.ErrorCode);
        Join(player, "olive-hour");
        Assert.Equal(
            (Errors.Clubs.UserIsClubMember.ErrorCode, Errors.Clubs.UserIsAClubMember.ErrorCode),
            (Join(player, "olive-hour").Error?.ErrorCode, Join(player, "blue-tiles").Error?.ErrorCode));
        Assert.Equal(Errors.Clubs.NotAClubMember.ErrorCode, Leave(player, "blue-tiles").Error?.ErrorCode);
    }

    [Fact]
    public void Clubs_are_offered_that_have_room_and_like_what_the_player_builds()
    {
        var desert = Items.All.Where(static item => item.Styles == GardenStyle.Desert).Select(static item => item.Id);
        var (garden, challenge) = (string.Join(' ', desert.Take(6)), Challenge.OfTutorial[0]);
        Server.Data.Run(
            $"""
            INSERT INTO Entries (Player, Challenge, Items, Submitted, Score, Setting)
            VALUES ({player.PlayerId}, {challenge.Id}, {garden}, {Server.Clock.Now}, 4, {challenge.Setting.Id})
            """);
        var offered = player.Get<VerrowClubRecommendationResponse>("verrow-clubs/recommendation").Data!.Clubs!;
        Assert.Equal((3, "Prickly Friends"), (offered.Count, offered[0].Name));
        Assert.All(offered, static club => Assert.InRange(club.Members!.Count, 8, Club.MaxMembers - 1));
    }

    [Theory]
    [InlineData("&users=5&items=12", 5, 12)]
    [InlineData("&users=-1&items=rose", 0, 0)]
    public void A_club_can_be_invented_to_see_how_it_looks(string wish, int members, int things)
    {
        var lent = player.Get<VerrowClubInventoryResponse>("verrow-clubs/mock-inventory", wish).Data!.Inventories ?? [];
        Assert.Equal((members, members * things), (lent.Count, lent.Values.Sum(static items => items!.Count)));
    }
}
