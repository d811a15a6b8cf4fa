using Aldervane.Torvane;
using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;

public class NeighbourProfileTests : PlayingTest
{
    static TitleTooltip? Shown => Canvas.TopScreen!.Below<TitleTooltip>();

    [Fact]
    public void A_title_that_was_won_waits_for_ones_own_profile_and_is_shown_there_from_then_on()
    {
        foreach (int title in (int[])[1001, 1002]) Server.Controls.Give(GlobalData.UserId, $"4_{title}", 1);
        var profile = GlobalData.UserData!.Profile!;
        UserManager.AddUnseenTitle(1001);
        Look(Neighbour.All[0].Id);
        Assert.Equal((1, 0), (UserManager.GetUnseenTitles(), profile.TitleId));
        Look(GlobalData.UserId);
        Assert.Equal((0, 1001), (UserManager.GetUnseenTitles(), profile.TitleId));
        UserManager.AddUnseenTitle(1002);
        Look(GlobalData.UserId);
        Until(() => (UserManager.GetUnseenTitles(), profile.TitleId) == (0, 1002));

        static void Look(int player)
        {
            Show<ChallengeFeedScreen>();
            Show<ProfileScreen>(player);
            Frames(120);
        }
    }

    [Fact]
    public void What_somebodys_title_is_for_shows_until_it_is_tapped_again_or_something_opens()
    {
        Show<ProfileScreen>(Neighbour.All.First(static one => one.Level > 20).Id);
        Until(static () => Canvas.TopScreen!.Below<PendingBlocker>() is null);
        Tap("selectTitleButton");
        Until(static () => Shown is { FinishedAnimatingIn: true });
        Assert.Contains("Fair Judge", Shown!.Object.AllBelow<Label>().Select(static label => label.Text));
        Tap("selectTitleButton");
        Until(static () => Shown is null);
        Tap("selectTitleButton");
        Until(static () => Shown is not null);
        Canvas.Message("Hello", "", StringConstants.Ok);
        Until(static () => Shown is null);

        Canvas.ClearPopupStack();
        Tap("selectTitleButton");
        Until(static () => Shown is not null);
        Canvas.Transition<LeaderboardsScreen>();
        Until(static () => Canvas.TopScreen?.Get<LeaderboardsScreen>() is { IsAnimating: false });
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        Assert.Null(Shown);
    }

    [Fact]
    public void Whoever_visits_somebody_without_gardens_reads_so_and_isnt_sent_to_design_any()
    {
        var other = new Device(() => Server);
        other.Create();
        Show<ProfileScreen>(other.PlayerId);
        Until(static () => UiLocator.Find(StringConstants.Profile.NoDesignsOfOthers) is not null);
        Assert.Null(UiLocator.Find("toGardensButton"));
        Photograph("profile", "without gardens");
    }
}
