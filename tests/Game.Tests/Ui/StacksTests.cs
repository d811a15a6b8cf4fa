using Hollyrest;
using Stage;

public class StacksTests : GameTest
{
    public sealed class Sheet : Panel
    {
        public bool TakesBack { get; set; }
        public int Opened, Closed;
        public bool Fails { get; set; }
        public override void SetData(object? data)
        {
            base.SetData(data);
            if (data is "broken" || Fails) throw new InvalidOperationException("nothing fits");
        }
        public override void Open() => Opened++;
        public override void Close() => Closed++;

        /// Whether the panel still waits for its first refresh since it was enabled.
        public bool IsCovered { get; private set; }
        public override void OnEnable() => IsCovered = true;
        public override void Refresh()
        {
            base.Refresh();
            IsCovered = false;
        }

        public bool MustBeAnswered { get; set; }
        public override void OnClosePressed()
        {
            if (!MustBeAnswered) base.OnClosePressed();
        }
        public override bool OnBackPressed() => Fails ? throw new InvalidOperationException("no way back") : TakesBack;
    }

    static readonly string[] screens = ["LoadingScreen", "ChallengeFeedScreen", "VoteScreen"];
    static readonly string[] popups = ["A", "B", "LoginRewardPopup", "ClubsPlayersHelpedPopup", "ErrorMessagePopup"];

    readonly List<string> raised = [];

    public StacksTests() : base([
        .. screens.Select(static name => (name, "<Sheet/>")),
        .. popups.Select(static name => (name, "<Sheet size='400 400'/>")),
        ("Long", "<Sheet size='400 400'><ScrollView><Object anchor='top stretch' height='2000'/></ScrollView></Sheet>")]) => EventManager.AddListener(EngineEvent.Quit, OnQuit);

    void OnQuit() => raised.Add("quit");

    public override void Dispose()
    {
        EventManager.RemoveListener(EngineEvent.Quit, OnQuit);
        base.Dispose();
    }

    static void Back() => EventManager.Invoke(InputEvent.OnBackPressed);
    string? Top => CanvasManager.Top?.Name;

    [Fact]
    public void Back_leads_from_anywhere_to_the_landing_screen_and_then_out()
    {
        Back();
        Assert.Equal("LoadingScreen", Top);
        canvas.StartGame();
        canvas.Transition("VoteScreen");
        Back();
        Assert.Equal(("ChallengeFeedScreen", 1), (Top, canvas.ScreensCount));
        EventManager.Invoke(InputEvent.OnFooterPressed, "VoteScreen");
        Assert.Equal(("VoteScreen", 1), (Top, canvas.ScreensCount));
        Back();
        Assert.Equal("ChallengeFeedScreen", Top);
        Assert.Empty(raised);
        Back();
        Assert.Equal(["quit"], raised);
    }

    [Fact]
    public void Back_closes_error_popups_first_and_respects_panels_and_blocked_input()
    {
        canvas.StartGame();
        var a = canvas.OpenPopup("A")!;
        canvas.ErrorMessage(null);
        Frames(1);
        TaskCompletionSource<bool> first = new(), second = new();
        Task blocking = canvas.BlockInputWhile(first.Task), other = canvas.BlockInputWhile(second.Task);
        first.SetException(new TimeoutException());
        Frames(1);
        Assert.True(blocking.IsFaulted);
        Back();
        Assert.Equal("ErrorMessagePopup", Top);
        second.SetResult(true);
        Frames(1);
        Assert.False(canvas.Layers.GlobalInputBlocker.ActiveSelf);
        Back();
        Assert.Equal("A", Top);
        a.Get<Sheet>()!.TakesBack = true;
        Back();
        Assert.Equal("A", Top);
        (a.Get<Sheet>()!.TakesBack, a.Get<Sheet>()!.MustBeAnswered) = (false, true);
        Back();
        Assert.Equal(1, canvas.PopupCount);
        a.Get<Sheet>()!.MustBeAnswered = false;
        Back();
        Assert.Equal(0, canvas.PopupCount);
    }

    [Fact]
    public void Waiting_popups_open_one_by_one_the_most_urgent_first()
    {
        canvas.QueuePopup("ClubsPlayersHelpedPopup");
        canvas.QueuePopup("A");
        canvas.QueuePopup("LoginRewardPopup");
        var order = new List<string?>();
        for (int i = 0; i < 3; i++)
        {
            Loop.Step();
            order.Add(canvas.TopPopup?.Name);
            canvas.CloseCurrentPopup();
        }
        Assert.Equal(["LoginRewardPopup", "ClubsPlayersHelpedPopup", "A"], order);
    }

    [Fact]
    public void A_popup_that_was_pushed_aside_comes_back_before_the_queue()
    {
        canvas.OpenPopup("A");
        canvas.QueuePopup("LoginRewardPopup");
        canvas.PushPopup("B");
        Assert.Equal(("B", 1), (Top, canvas.PopupCount));
        canvas.CloseCurrentPopup();
        Loop.Step();
        Assert.Equal("A", canvas.TopPopup?.Name);
    }

    [Fact]
    public void A_popup_that_was_pushed_aside_comes_back_above_what_lay_below_it()
    {
        canvas.OpenPopup("A");
        canvas.OpenPopup("B");
        canvas.QueuePopup("LoginRewardPopup");
        canvas.PushPopup("ClubsPlayersHelpedPopup");
        canvas.OpenPopup("ErrorMessagePopup");
        foreach (string next in (string[])["ClubsPlayersHelpedPopup", "B", "A", "LoginRewardPopup"])
        {
            canvas.CloseCurrentPopup();
            Loop.Step();
            Assert.Equal(next, canvas.TopPopup?.Name);
        }
    }

    [Fact]
    public void A_popup_begins_at_its_top_and_goes_on_where_it_was_after_it_was_set_aside()
    {
        var list = canvas.OpenPopup("Long")!.Below<ScrollView>()!;
        Frames(60);
        list.SetToVerticalPosition(500);
        canvas.PushPopup("B");
        Frames(60);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal(("Long", 500), (Top, list.Content.AnchoredPosition.Y));

        canvas.CloseCurrentPopup();
        Frames(60);
        // Most lists are empty until the popup has its data.
        list.Content.Height = 0;
        Assert.Same(list, canvas.OpenPopup("Long")!.Below<ScrollView>());
        list.Content.Height = 2000;
        Assert.Equal(0, list.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_popup_closed_while_it_opens_is_gone_for_good_and_can_open_again()
    {
        var popup = canvas.OpenPopup("A")!.Get<Sheet>()!;
        Frames(3);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.False(popup.Object.IsActive);
        Assert.Equal((1, 1), (popup.Opened, popup.Closed));
        Assert.Same(popup.Object, canvas.OpenPopup("A"));
        Frames(60);
        Assert.Equal(1, popup.Object.LocalScale.X, 0.001);
    }

    [Fact]
    public void A_popup_that_is_used_again_begins_as_at_its_first_opening()
    {
        var first = canvas.OpenPopup("A")!.Get<Sheet>()!;
        Assert.False(first.IsCovered);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Same(first.Object, canvas.OpenPopup("A"));
        Assert.False(first.IsCovered);
    }

    [Fact]
    public void A_popup_that_closes_takes_no_second_tap()
    {
        int taps = 0;
        var popup = canvas.OpenPopup("A")!;
        var button = Templates.Parse("<Button/>")!.Copy(popup).Get<Button>()!;
        button.Pressed = () => { taps++; popup.Get<Panel>()!.OnClosePressed(); };
        Frames(60);
        Finger.Tap(button);
        Finger.Tap(button);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Whatever_a_panel_or_its_caller_throws_it_can_be_left()
    {
        canvas.StartGame();
        var popup = canvas.OpenPopup("A", "broken", static _ => throw new InvalidOperationException("no thanks"))!;
        popup.Get<Sheet>()!.Fails = true;
        Back();
        Frames(60);
        Assert.Equal(("ChallengeFeedScreen", false), (Top, popup.IsActive));
        canvas.Transition("VoteScreen", "broken");
        Back();
        Assert.Equal("ChallengeFeedScreen", Top);
        Assert.Equal(4, TakeErrors().Count);
    }

    [Fact]
    public void A_popup_hidden_on_its_way_out_is_gone_all_the_same()
    {
        var popup = canvas.OpenPopup("A")!;
        Frames(60);
        canvas.CloseCurrentPopup();
        Frames(2);
        canvas.Layers.Popups.Object.ActiveSelf = false;
        Frames(2);
        canvas.Layers.Popups.Object.ActiveSelf = true;
        Frames(2);
        Assert.Equal((1, false), (popup.Get<Sheet>()!.Closed, popup.ActiveSelf));
        Assert.DoesNotContain(canvas.Layers.Popups.Object.Children, static one => one.ActiveSelf);
    }

    [Fact]
    public void Only_the_newest_popup_blurs_what_lies_behind()
    {
        canvas.OpenPopup("A");
        canvas.OpenPopup("B");
        Frames(60);
        Assert.Equal([false, true], Blurs());
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal([true], Blurs());

        bool[] Blurs()
        {
            var scrims = canvas.Layers.Popups.Object.Children.Where(static one => one.ActiveSelf && one.Name.StartsWith("Scrim"));
            return [.. scrims.Select(static scrim => scrim.Get<Image>()!.Blur > 0)];
        }
    }

    [Fact]
    public void Without_a_browser_the_player_takes_the_address_along()
    {
        CanvasManager.Browse = static _ => throw new PlatformNotSupportedException();
        canvas.OpenWebView("https://hollyrest.example/help");
        Assert.Contains(canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == "https://hollyrest.example/help");
        Clipboard.Text = "";
        canvas.TopPopup!.AllBelow<GenericButton>().Single().OnPressed();
        Assert.Equal("https://hollyrest.example/help", Clipboard.Text);
    }

    [Fact]
    public void Nobody_goes_back_while_the_game_is_loading()
    {
        Engine.IsRunning = false;
        canvas.Message("Come back at noon");
        Back();
        Assert.Equal(1, canvas.PopupCount);
    }

    [Fact]
    public void A_popup_that_was_closed_long_ago_still_knows_what_it_remembered()
    {
        var first = canvas.OpenPopup("A");
        canvas.CloseCurrentPopup();
        Frames(60);
        Frames(1, seconds: 3600);
        canvas.OpenPopup("B");
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Same(first, canvas.OpenPopup("A"));
    }

    [Fact]
    public void A_transition_is_complete_when_its_animation_is_over()
    {
        var complete = new List<string>();
        Action<object?> listener = entry => complete.Add(entry!.ToString()!);
        EventManager.AddListener(UIEvent.OnScreenTransitionComplete, listener);
        canvas.Transition("VoteScreen", sequence: new Sequence().AppendWait(0.5));
        Frames(20);
        Assert.Empty(complete);
        Frames(20);
        Assert.Equal(["VoteScreen"], complete);
        canvas.Transition("ChallengeFeedScreen", sequence: new Sequence().AppendWait(0.5));
        Back();
        Frames(40);
        Assert.Equal("VoteScreen", Top);
        EventManager.RemoveListener(UIEvent.OnScreenTransitionComplete, listener);
    }

    [Fact]
    public void Missing_templates_are_reported_and_hold_nothing_up()
    {
        canvas.QueuePopup("Nowhere");
        canvas.QueuePopup("A");
        Frames(3);
        canvas.CloseCurrentPopup();
        Frames(3);
        canvas.QueuePopup("B");
        Frames(2);
        Assert.Equal("B", canvas.TopPopup?.Name);
        canvas.TopPopup!.Destroy();
        canvas.QueuePopup("A");
        Frames(2);
        Assert.Equal("A", canvas.TopPopup?.Name);
        canvas.ClearPopupStack();
        canvas.StartGame();
        canvas.Transition("Nowhere");
        Frames(60);
        Back();
        Assert.Equal(("ChallengeFeedScreen", 1), (Top, canvas.ScreensCount));
        Assert.Contains(TakeErrors(), static error => error.Contains("unable to find Nowhere"));
    }

    [Fact]
    public void A_tap_beside_a_popup_closes_it_once_it_stands()
    {
        Frames(1);
        canvas.OpenPopup("A");
        Finger.Tap(new System.Numerics.Vector2(5, 5));
        Assert.Equal(1, canvas.PopupCount);
        Frames(60);
        Finger.Tap(new System.Numerics.Vector2(5, 5));
        Assert.Equal(0, canvas.PopupCount);
    }

    [Fact]
    public void The_last_target_of_a_name_is_found()
    {
        var first = new SceneObject("first").Add<UITarget>();
        var second = new SceneObject("second").Add<UITarget>();
        first.SetTarget("claim");
        second.SetTarget("claim");
        first.Clear();
        Assert.Same(second, canvas.FindUITarget("claim"));
        second.Object.Destroy();
        Assert.Null(canvas.FindUITarget("claim"));
    }

    [Fact]
    public void Popups_come_and_go_at_the_full_frame_rate()
    {
        Engine.Add<InputManager>();
        canvas.OpenPopup("A");
        Frames(2);
        Assert.Equal(60, Loop.TargetFrameRate);
        Frames(60);
        Assert.Equal(30, Loop.TargetFrameRate);
        canvas.CloseCurrentPopup();
        Frames(2);
        Assert.Equal(60, Loop.TargetFrameRate);
    }
}
