using Hollyrest;
using Kinloft.Common;
using Stage;

public class ErrorUtilsTests : GameTest
{
    string[] Texts() => [.. canvas.TopPopup!.AllBelow<Label>().Select(static label => label.Text)];

    [Fact]
    public void One_error_at_a_time_is_shown_and_silent_ones_not_at_all()
    {
        Assert.False(ErrorUtils.HandleError(null));
        Assert.False(ErrorUtils.HandleError(Errors.General.NetworkingError, handleSilentCodes: ErrorUtils.NetworkErrors));
        Assert.Equal(0, canvas.ErrorPopupCount);

        Assert.True(ErrorUtils.HandleError(Errors.General.NetworkRequestTimedOut));
        Assert.Contains("No answer", Texts());
        Assert.False(ErrorUtils.HandleError(Errors.General.NetworkingError));
        Assert.Equal(1, canvas.ErrorPopupCount);
        TakeErrors();
    }

    [Theory]
    [InlineData(typeof(HttpRequestException), "No connection")]
    [InlineData(typeof(TimeoutException), "No answer")]
    [InlineData(typeof(InvalidDataException), "Something went wrong")]
    public void What_cant_be_loaded_is_told_in_whole_sentences(Type failure, string title)
    {
        ErrorUtils.HandleFailure((Exception)Activator.CreateInstance(failure)!);
        Assert.Contains(title, Texts());
        Assert.DoesNotContain(Texts(), static text => text.Contains('{'));
    }

    [Fact]
    public void A_server_that_fails_leaves_nobody_without_a_word()
    {
        Assert.True(ErrorUtils.HandleError(Errors.General.InternalServerError));
        Assert.Contains("Something went wrong", Texts());
    }

    [Fact]
    public void An_unknown_error_comes_with_the_number_that_the_support_understands()
    {
        var error = new Error(-12021, "Event not found", 0, null);
        Assert.True(ErrorUtils.HandleError(error));
        Assert.Equal(0, canvas.ErrorPopupCount);

        Assert.True(ErrorUtils.HandleError(error, showDefaultError: true));
        Assert.Contains(Texts(), static text => text.EndsWith("number: -12021"));
        Assert.Equal(["[Release] Error -12021 not handled.", "[Release] Error -12021 not handled."], TakeErrors());
    }
}
