using Hollyrest;
using Kinloft.Common;
using Stage;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;

public class EntryErrorTests : GameTest
{
    static readonly Error lost = Errors.General.NetworkingError, late = Errors.General.NetworkRequestTimedOut, unaffordable = VerrowErrors.Entry.UserCantAfford;

    public static TheoryData<Error?[], int> Answers => new()
    {
        { [lost, null], 2 },
        { [late, late, late, late], 3 },
        { [unaffordable, null], 1 },
        { [null], 1 },
    };

    [Theory]
    [MemberData(nameof(Answers))]
    public void Only_what_got_no_answer_is_submitted_again_and_not_for_ever(Error?[] answers, int submissions)
    {
        int submitted = 1;
        var last = Complete(EntryErrorUtils.HandleRetry(new() { Error = answers[0] }, _ => Task.FromResult(Next()), retryCount: 2));
        Assert.Equal((submissions, answers[submissions - 1]), (submitted, last.Error));

        Response<SubmitEntryResponse> Next() => new() { Error = answers[submitted++] };
    }

    [Fact]
    public void Who_is_in_the_challenge_already_reads_so_back_among_the_challenges()
    {
        int exits = 0;
        EntryErrorUtils.HandleFailure(new() { Error = unaffordable }, () => exits++);
        Frames(60);
        Assert.Equal((0, "Some of its items cost more than you have."), (exits, Body()));
        canvas.CloseErrorPopup();
        Frames(60);

        EntryErrorUtils.HandleFailure(new() { Error = VerrowErrors.Entry.AlreadyEntered }, () => exits++);
        Frames(120);
        Assert.True(canvas.IsTopScreen(Screens.LandingScreen));
        Assert.Equal((1, "You’ve submitted a garden to this challenge before."), (exits, Body()));
    }

    [Fact]
    public void Who_gets_no_answer_to_his_garden_reads_so_whatever_else_is_open()
    {
        foreach (var error in (Error[])[Errors.General.Maintenance, lost]) EntryErrorUtils.HandleFailure(new() { Error = error }, null);
        Frames(60);
        Assert.Equal(2, canvas.ErrorPopupCount);
    }

    string Body() => canvas.TopPopup!.AllBelow<Label>().First(static label => label.Name == "bodyLabel").Text;
}
