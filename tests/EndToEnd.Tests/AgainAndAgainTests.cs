using Hollyrest;
using Stage;

public class AgainAndAgainTests : PlayingTest
{
    [Fact]
    public void Whoever_looks_at_everything_twenty_times_leaves_no_more_behind_than_after_the_first()
    {
        LookAround();
        LookAround();
        int before = Parts();
        for (int i = 0; i < 20; i++) LookAround();
        Assert.Equal(before, Parts());

        static int Parts() => Scene.All<Component>(inactive: true).Count();
    }

    static void LookAround()
    {
        foreach (string screen in (string[])["NurseryScreen", "VotePreScreen", "LeaderboardsScreen", "ProfileScreen", Screens.LandingScreen])
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, screen);
            Settle();
        }
        foreach (string popup in (string[])["StorePopup", "SettingsPopup"])
        {
            Canvas.OpenPopup(popup);
            Settle();
            Canvas.CloseCurrentPopup();
            Settle();
        }
        UserLevelManager.ShowProgressionPopup();
        Settle();
        Canvas.CloseCurrentPopup();
        Settle();
    }

    static void Settle()
    {
        Until(static () => !IsCalling);
        Frames(40);
    }
}
