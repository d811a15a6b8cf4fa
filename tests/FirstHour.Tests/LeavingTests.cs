using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;

/// Players who are elsewhere when a lesson goes on.
public class LeavingTests : PlayingTest
{
    static readonly int neighbour = Neighbour.All[7].Id;

    static NUFManager Tutorial => Engine.Get<NUFManager>()!;
    static string? StepOf(string lesson) => Tutorial.FindFlow(lesson)?.ActiveStep?.Name;

    void Own(string commodity, long quantity)
    {
        Server.Controls.Give(AuthServices.UserId, commodity, quantity);
        Complete(Engine.Get<UserManager>()!.SyncUser());
    }

    static void Begin(string lesson)
    {
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SetDisableNUF(false);
        Tutorial.StartFlow(lesson, force: true);
    }

    [Theory]
    [InlineData("NUFChallenge2Results")]
    [InlineData("NUFSeriesPrize")]
    public void Only_ones_own_profile_is_the_way_to_ones_letters(string lesson)
    {
        Begin(lesson);
        Show<ProfileScreen>(neighbour);
        Frames(60);
        Assert.Equal("the way there", StepOf(lesson));
        Show<ProfileScreen>();
        Assert.Equal("the letter", StepOf(lesson));
    }

    [Fact]
    public void Whoever_leaves_his_profile_at_once_hears_of_his_first_title_when_he_is_back()
    {
        Show<LeaderboardsScreen>();
        Own($"{Table.Title}_{GlobalData.GameData!.UserTitles.GetAll()[0].Id}", 1);
        Until(static () => Tutorial.IsLoaded);
        NUFManager.SetDisableNUF(false);
        Canvas.Transition<ProfileScreen>();
        Until(static () => Tutorial.IsFlowNameActive("NUFFirstTitle"));
        Show<LeaderboardsScreen>();
        Frames(90);
        // There is a title, too.
        Show<ProfileScreen>(neighbour);
        Frames(90);
        Assert.Equal((false, false), (TargetUtils.TutorialHighlight!.Blocked, NUFManager.GetFlag("NUFFirstTitle", false)));

        Show<ProfileScreen>();
        Tap("OK");
        Until(static () => !Tutorial.IsFlowNameActive("NUFFirstTitle"));
        Assert.True(NUFManager.GetFlag("NUFFirstTitle", false));
    }
}
