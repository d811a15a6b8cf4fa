using Hollyrest;
using Hollyrest.Backend.Neighbours;

/// Friend requests of beginners, for whom the list of friends is still locked.
public sealed class FirstFriendTests : PlayingTest
{
    [Fact]
    public void Beginners_can_ask_somebody_on_his_profile_and_see_there_that_he_has_said_yes()
    {
        UntilConnected();
        Assert.False(FriendsManager.CanUseLeaderboard);
        Show<ProfileScreen>(Neighbour.All[7].Id);
        Tap("Add friend");
        // A popup announces the new friend first.
        Tap(StringConstants.Ok);
        Until(static () => UiLocator.Find("Friends") is not null);
    }
}
