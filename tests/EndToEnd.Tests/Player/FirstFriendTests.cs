using Hollyrest;
using Hollyrest.Backend.Neighbours;

/// Friends of somebody who has no list of them yet.
public sealed class FirstFriendTests : PlayingTest
{
    [Fact]
    public void Beginners_can_ask_somebody_on_his_profile_and_see_there_that_he_has_said_yes()
    {
        UntilJoined();
        Assert.False(FriendsManager.CanUseLeaderboard);
        Show<ProfileScreen>(Neighbour.All[7].Id);
        Tap("Add friend");
        // First he reads of it.
        Tap(StringConstants.Ok);
        Until(static () => Eyes.Find("Friends") is not null);
    }
}
