using Hollyrest;
using Kinloft.Common;
using Stage;

public class RetriedRequestsTests : GameTest
{
    readonly Queue<Error?> answers = [];
    readonly Asker asker;
    int asked, taken;

    sealed class Asker : Component;

    public RetriedRequestsTests()
    {
        ClaimMainThread();
        asker = new SceneObject("asker").Add<Asker>();
    }

    async Task<Response<string>> Question()
    {
        asked++;
        await Wait.Seconds(0.1);
        return answers.TryDequeue(out var error) && error is not null ? error : "yes";
    }

    void Take(Response<string> answer) => taken++;

    [Fact]
    public void What_was_lost_is_asked_again_until_there_is_an_answer()
    {
        Error[] noAnswers = [Errors.General.NetworkRequestTimedOut, Errors.General.InternalServerError, Errors.General.NetworkingError];
        foreach (var lost in noAnswers) answers.Enqueue(lost);
        Assert.False(Complete(asker.Ask(Question, Take)));
        // A second caller doesn't add another retry loop for the same request.
        asker.Ask(Question, Take);
        Frames(1200);
        Assert.Equal((4, 1), (asked, taken));
    }

    [Fact]
    public void A_refusal_is_an_answer()
    {
        answers.Enqueue(Errors.General.EntityNotFound);
        asker.Ask(Question, Take);
        Frames(600);
        Assert.Equal((1, 1), (asked, taken));
    }

    [Fact]
    public void Nobody_asks_for_a_manager_that_is_gone()
    {
        answers.Enqueue(Errors.General.NetworkingError);
        asker.Ask(Question, Take);
        Frames(12);
        asker.Object.Destroy();
        Frames(600);
        Assert.Equal((1, 0), (asked, taken));
    }
}
