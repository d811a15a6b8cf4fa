using Hollyrest;
using Stage;

public sealed class RateAppTests : ContentTest
{
    readonly RateAppManager manager;

    public RateAppTests() => manager = Engine.Add<RateAppManager>();

    bool IsAsked()
    {
        Frames(60);
        if (canvas.TopPopup is not { } popup) return false;
        Assert.Equal("RateAppPopup", popup.Name);
        popup.Get<RateAppPopup>()!.OnClosePressed();
        Frames(60);
        return true;
    }

    [Fact]
    public void Players_are_asked_at_good_moments_and_not_again_for_a_while()
    {
        manager.ShowRateAppPopup(4);
        manager.ShowRateAppPopup(4.99f);
        Assert.False(IsAsked());
        manager.ShowRateAppPopup(5);
        Assert.True(IsAsked());
        Loop.UtcNow = Loop.UtcNow.AddDays(13);
        manager.ShowRateAppPopup(5f);
        Assert.False(IsAsked());
        Loop.UtcNow = Loop.UtcNow.AddDays(1);
        manager.ShowRateAppPopup(5f);
        Assert.True(IsAsked());
    }

    [Fact]
    public void Players_are_asked_wherever_they_are()
    {
        canvas.Transition<VoteScreen>();
        Frames(60);
        manager.ShowRateAppPopup(5);
        Assert.True(IsAsked());
    }

    [Theory]
    [InlineData(5, "Tell others")]
    [InlineData(4, "Yes")]
    public void Only_the_happiest_are_asked_to_tell_others(int flowers, string button)
    {
        canvas.PushPopup("RateAppPopup");
        Frames(60);
        var popup = canvas.TopPopup!;
        popup.AllBelow<RatingItem>().ElementAt(flowers - 1).OnPressed();
        popup.Get<RateAppPopup>()!.OnSubmitPressed();
        // A double tap on the submit button must not accept the question that replaces it.
        popup.Get<RateAppPopup>()!.OnAcceptPressed();
        var shown = popup.AllBelow<Label>().Select(static label => label.Text).ToList();
        Assert.Contains("How do you like it here?", shown);
        Assert.Contains(button, shown);
        // The question has to be answered: neither a tap beside the popup nor the back key closes it.
        Frames(60);
        popup.Get<PopupScrim>()!.OnScrimTapped();
        InputManager.OnBackPressed();
        Assert.Equal(popup, canvas.TopPopup);
    }
}
