using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;

/// Players who are elsewhere when a lesson goes on.
public class LeavingTests : PlayingTest
{
    static readonly int neighbour = Neighbour.All[7].Id;

    static NUFManager Tutorial => Engine.Get<NUFManager>()!;
    static string? StepOf(string lesson) => Tutorial.FindFlow(lesson)?.ActiveStep?.Name;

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
}
