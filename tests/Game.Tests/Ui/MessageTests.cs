using Hollyrest;
using Stage;

public class MessageTests : GameTest
{
    readonly List<string> told = [];

    static GenericButton[] ButtonsOf(SceneObject popup) => [.. popup.AllBelow<GenericButton>()];

    [Fact]
    public void The_short_form_has_one_button_that_closes_and_tells_once()
    {
        var popup = canvas.Message(new Dictionary<string, object> { ["body"] = "Hello", ["buttonAction"] = 5, ["onCloseAction"] = () => told.Add("closed") })!;
        Frames(60);
        var button = Assert.Single(ButtonsOf(popup));
        Assert.Equal("OK", button.Label.Text);
        Finger.Tap(button);
        Finger.Tap(button);
        Frames(60);
        Assert.Equal(0, canvas.PopupCount);
        Assert.Equal(["closed"], told);
    }

    [Fact]
    public void A_warning_stands_above_its_popup_and_goes_with_it()
    {
        var popup = canvas.Message("Hello")!;
        EventManager.Invoke(UIEvent.PopupWarningMessage, "Only one of these");
        var warning = canvas.Layers.Object.Below<PopupsWarningLayout>()!.Object;
        Frames(60);
        Assert.Equal(("Only one of these", 1), (warning.Below<Label>()!.Text, warning.Below<CanvasGroup>()!.Alpha));
        Assert.True(warning.SiblingIndex > popup.Parent!.SiblingIndex);
        canvas.CloseCurrentPopup();
        Frames(30);
        Assert.Equal(0, warning.Below<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void An_answer_may_open_the_next_message()
    {
        var popup = canvas.Message(new MessageData { ButtonDatas = [new() { Label = "More", Action = () => canvas.Message("The rest") }, new(), new()] })!;
        Frames(60);
        Assert.Equal(2, ButtonsOf(popup).Length);
        ButtonsOf(popup)[0].OnPressed();
        Frames(60);
        Assert.Equal("The rest", canvas.TopPopup!.Find("bodyLabel")!.Get<Label>()!.Text);
        Assert.Equal(1, canvas.PopupCount);
    }

    [Fact]
    public void A_message_is_reported_by_its_name_and_one_without_isnt()
    {
        canvas.Listen(AnalyticsEvent.TrackUI, shown => told.Add(((UIAnalyticsData)shown!).ScreenName!));
        foreach (string? name in (string?[])["no_stars", null, "no_water"])
        {
            canvas.ErrorMessage(new MessageData { AnalyticsId = name });
            canvas.CloseCurrentPopup();
            Frames(60);
        }
        Assert.Equal(["no_stars", "no_water"], told);
    }

    [Fact]
    public void An_error_closes_even_when_its_answer_fails()
    {
        var popup = canvas.ErrorMessage(new MessageData { Title = "Oh", ButtonDatas = [new() { Action = static () => throw new IOException("no disk") }] })!;
        Frames(60);
        Finger.Tap(ButtonsOf(popup)[0]);
        Frames(60);
        Assert.Equal(0, canvas.ErrorPopupCount);
        Assert.Contains("no disk", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_long_text_begins_at_its_beginning_whoever_has_read_one_before()
    {
        string tale = string.Concat(Enumerable.Repeat("Every frost and every late rose. ", 200));
        var text = canvas.Message(tale)!.Below<ScrollView>()!;
        Frames(60);
        Finger.Drag(new(375, 700), new(375, 1000));
        Frames(60);
        Assert.True(text.NormalizedPosition.Y < 0.9f);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Same(text, canvas.Message(tale)!.Below<ScrollView>());
        Frames(60);
        Assert.Equal(1, text.NormalizedPosition.Y, 0.001f);
    }

    [Fact]
    public void Data_that_is_no_message_is_reported_and_the_popup_can_be_left()
    {
        canvas.Message((object)5);
        Frames(60);
        EventManager.Invoke(InputEvent.OnBackPressed);
        Assert.Equal(0, canvas.PopupCount);
        Assert.Contains("Invalid Type: got Int32", Assert.Single(TakeErrors()));
    }
}
