using Kinloft.Common;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;
using HttpMethod = System.Net.Http.HttpMethod;

public class FriendTests : ServerTest
{
    readonly Device player, other;

    public FriendTests() => (player, other) = (NewGuest(), NewGuest());

    static int? Ask(Device from, int whom) =>
        from.Post<StringResponse>("friends/send-invite", new InviteRequest { InvitedUserId = whom, Source = InviteSource.Search }).Error?.Code;

    static Response<ReplyInviteResponse> Reply(Device from, int whom, InviteReply reply) =>
        from.Post<ReplyInviteResponse>("friends/reply-invite", new ReplyInviteRequest { InviterUserId = whom, Reply = reply });

    static List<FriendsUserDto> FriendsOf(Device device) => device.Get<List<FriendsUserDto>>("friends/v2", "&pageSize=1000").Data ?? [];
    static List<FriendsUserDto> Waiting(Device device, string query = "") => device.Get<List<FriendsUserDto>>("friends/pending-invites", query).Data ?? [];
    static List<int> Ids(IEnumerable<FriendsUserDto> found) => [.. found.Select(static one => one.Profile!.Id)];
    static FriendsUserStatus StatusOf(Device device, int whom)
    {
        var found = device.Get<VerrowFriendsResponse>("friends/search", $"&searchQuery={whom}").Data!;
        return (found.InGameUsers ?? []).Concat(found.Friends ?? []).Single().Status;
    }

    void Befriend()
    {
        Assert.Null(Ask(player, other.PlayerId));
        Assert.Equal(InviteSource.Search, Reply(other, player.PlayerId, InviteReply.Accept).Data!.Source);
    }

    [Fact]
    public void Two_players_become_friends_and_part_again()
    {
        Assert.Null(Ask(player, other.PlayerId));
        Assert.Equal((FriendsUserStatus.Sent, FriendsUserStatus.Pending), (StatusOf(player, other.PlayerId), StatusOf(other, player.PlayerId)));
        Assert.Equal(1, other.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
        var read = other.Post<UnreadInvitesCountResponse>("friends/read-invites", new ReadInvitesRequest { InviterUserIds = [player.PlayerId] }).Data!;
        Assert.Equal((0, 1), (read.Count, read.UnrepliedCount));

        Reply(other, player.PlayerId, InviteReply.Accept);
        Assert.Equal([other.PlayerId], Ids(FriendsOf(player)));
        Assert.Equal([player.PlayerId], Ids(FriendsOf(other)));
        Assert.Empty(Waiting(other));
        Assert.Equal(VerrowErrors.Friends.UsersAreFriends.Code, Ask(other, player.PlayerId));

        player.Delete<StringResponse>("friends/remove", new RemoveFriendRequest { FriendUserId = other.PlayerId });
        Assert.Empty(FriendsOf(player).Concat(FriendsOf(other)));
        Befriend();
        Assert.Single(FriendsOf(other));
    }

    [Fact]
    public void Who_is_called_Theo_is_found_as_Théo_too() => Assert.Contains("Theo Okafor",
        player.Get<VerrowFriendsResponse>("friends/search", "&searchQuery=Th%C3%A9o").Data!.InGameUsers!.Select(static one => one.Profile!.DisplayName));

    [Fact]
    public void Who_ask_each_other_at_once_are_friends()
    {
        Assert.Null(Ask(player, other.PlayerId));
        Assert.Null(Ask(other, player.PlayerId));
        Assert.Equal((1, 1), (FriendsOf(player).Count, FriendsOf(other).Count));
        Assert.Empty(Waiting(player).Concat(Waiting(other)));
    }

    [Fact]
    public void A_no_is_not_told_and_holds()
    {
        Ask(player, other.PlayerId);
        Reply(other, player.PlayerId, InviteReply.Decline);
        Assert.Equal((FriendsUserStatus.Sent, FriendsUserStatus.Unknown), (StatusOf(player, other.PlayerId), StatusOf(other, player.PlayerId)));
        player.Delete<StringResponse>("friends/delete-invite", new InviteRequest { InvitedUserId = other.PlayerId });
        Assert.Equal(VerrowErrors.Friends.InviteAlreadyExists.Code, Ask(player, other.PlayerId));
        Assert.Empty(Waiting(other));
        // A player who has declined can still send an invitation, which makes both friends at once.
        Assert.Null(Ask(other, player.PlayerId));
        Assert.Equal((1, 1), (FriendsOf(player).Count, FriendsOf(other).Count));
    }

    [Theory]
    [InlineData(0, -35011)]
    [InlineData(999, -35017)]
    public void Nobody_asks_himself_or_nobody(int whom, int error) => Assert.Equal(error, Ask(player, whom == 0 ? player.PlayerId : whom));

    [Fact]
    public void Only_whoever_has_given_out_a_link_becomes_a_friend_by_it()
    {
        StringResponse? Follow() => player.Post<StringResponse>("friends/add", new AddFriendRequest { FriendUserId = other.PlayerId }).Data;
        Follow();
        Assert.Equal((0, 1), (FriendsOf(player).Count, Waiting(other).Count));
        other.Post<Kinloft.Common.SocialInvites.SocialInviteResponse>("verrow-social-invites/v2/link",
            new Verrow.Common.SocialInvites.VerrowSocialInviteLinkRequest());
        Follow();
        Assert.Equal((1, 0), (FriendsOf(player).Count, Waiting(other).Count));
        // An old link doesn't restore a friendship that was ended: it only sends an invitation, and after a refusal not even that.
        other.Delete<StringResponse>("friends/remove", new RemoveFriendRequest { FriendUserId = player.PlayerId });
        Follow();
        Assert.Equal((0, 1), (FriendsOf(player).Count, Waiting(other).Count));
        Reply(other, player.PlayerId, InviteReply.Decline);
        Follow();
        Assert.Equal((0, 0), (FriendsOf(player).Count, Waiting(other).Count));
    }

    [Fact]
    public void Requests_come_page_by_page_without_those_whom_the_player_reported()
    {
        Device[] others = [.. Enumerable.Range(0, 5).Select(_ => NewGuest())];
        foreach (var one in others) Ask(one, player.PlayerId);
        player.Post<Verrow.Common.User.ReportUserResponse>("verrow-user/report", new Verrow.Common.User.ReportUserRequest
        {
            ReportUserId = others[2].PlayerId,
            ReportName = true,
        });

        var first = Waiting(player, "&pageSize=3");
        Assert.Equal(3, first.Count);
        var rest = Waiting(player, $"&pageSize=3&lastUserId={first[^1].Profile!.Id}");
        Assert.Equal(others.Where(one => one != others[2]).Select(static one => one.PlayerId).Order(), Ids(first.Concat(rest)).Order());
        Assert.Equal(4, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
        Assert.Equal([player.PlayerId], Ids(Waiting(others[0], "&fetchSent=True")));
    }

    [Fact]
    public void Who_was_brought_into_the_game_before_there_were_friendships_is_a_friend()
    {
        Server.Data.Run($"INSERT INTO Invitations (Player, Inviter, Time) VALUES ({player.PlayerId}, {other.PlayerId}, '2026-01-01')");
        Server.Data.Run($"DROP TABLE Friendships");
        Server.Data.StoreSchemaHash();
        Restart();
        Assert.Equal((1, 1), (FriendsOf(player).Count, FriendsOf(other).Count));
    }
}
