using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Verrow.Common.Friends;

/// Neighbours who do something with the player, in their own time.
public class NeighbourFriendTests : ServerTest
{
    readonly Device player;

    public NeighbourFriendTests()
    {
        player = NewGuest();
        player.Post<PlayerXpDto>("player-xp/debug/set-level", null, "&level=8");
    }

    List<FriendsUserDto> Friends => player.Get<List<FriendsUserDto>>("friends/v2").Data ?? [];

    void Ask(int neighbour) => Assert.Null(player.Post<StringResponse>("friends/send-invite", new InviteRequest { InvitedUserId = neighbour }).Error);

    /// All that is due by now.
    int Act()
    {
        int deeds = 0;
        while (Server.Intentions.Act(player.PlayerId)) deeds++;
        return deeds;
    }

    [Fact]
    public void The_first_neighbour_says_yes_within_a_minute_and_of_the_others_one_in_five_never()
    {
        Ask(Neighbour.All[7].Id);
        Assert.Equal(0, Act());
        Server.Clock.Ahead = TimeSpan.FromSeconds(30);
        Assert.Equal(1, Act());
        Assert.Equal(Neighbour.All[7].Id, Assert.Single(Friends).Profile!.Id);

        foreach (var neighbour in Neighbour.All.Skip(10).Take(50)) Ask(neighbour.Id);
        Server.Clock.Ahead = TimeSpan.FromDays(1.1);
        Act();
        Assert.Equal(41, Friends.Count);
    }

    [Fact]
    public void An_invitation_taken_back_is_not_answered()
    {
        Ask(Neighbour.All[7].Id);
        player.Send<StringResponse>(System.Net.Http.HttpMethod.Delete, "friends/delete-invite", new InviteRequest { InvitedUserId = Neighbour.All[7].Id }, "");
        Server.Clock.Ahead = TimeSpan.FromMinutes(1);
        Act();
        Assert.Empty(Friends);
    }

    [Fact]
    public void Somebody_asks_soon_and_never_a_crowd()
    {
        _ = Friends;
        Server.Clock.Ahead = TimeSpan.FromMinutes(4);
        Act();
        Assert.Equal(1, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
        player.Post<OpenResponse>("device/open", new OpenRequest());
        for (int day = 1; day < 30; day++)
        {
            Server.Clock.Ahead = TimeSpan.FromDays(day);
            Act();
        }
        Assert.Equal(3, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
    }
}
