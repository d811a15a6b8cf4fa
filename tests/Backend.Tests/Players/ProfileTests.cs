using Verrow.Common.User;

public class ProfileTests : ServerTest
{
    [Fact]
    public void Players_get_their_whole_game_in_one_piece()
    {
        var guest = NewGuest();
        var game = guest.Get<SyncUserResponse>("verrow-user/sync").Data!;
        Assert.Equal(1000, game.Inventory!.OwnedItems["1_2"].Count);
        var profile = Assert.Single(game.Profiles!.Users!);
        Assert.Equal((guest.PlayerId, 1), (profile.Id, profile.XpStatus!.Level));
    }

    [Fact]
    public void Others_are_shown_as_far_as_there_are_any()
    {
        var (one, other) = (NewGuest(), NewGuest());
        var request = new GetProfilesRequest { Ids = [other.PlayerId, 4711, other.PlayerId] };
        Assert.Equal(other.PlayerId, Assert.Single(one.Post<GetProfilesResponse>("verrow-user/get-profiles", request).Data!.Users!).Id);
    }
}
