using Hollyrest;
using Stage;

/// Tests everything that the tutorial shows on the screen, and that it is removed again.
public class ShownContentTests : GameTest
{
    readonly SceneObject screen;

    public ShownContentTests()
    {
        ClaimMainThread();
        Engine.Add<NUFManager>();
        screen = Templates.Parse("""
            <Object>
              <Image name="near" anchor="top left" size="100 100" margin="4 60 0 0"><With><NUFTarget target="near"/></With></Image>
              <Image name="far" anchor="bottom right" size="100 100" margin="0 0 4 60"><With><NUFTarget target="far" useAreaPulse="true"/></With></Image>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(2);
    }

    TutorialHighlight Layer => canvas.Layers.Tutorial;

    static NUFContent Begin(string type, string rest)
    {
        var content = NUFParse.ParseContent(LocalStorage.ParseJsonDictionary($$"""{"type": "{{type}}", {{rest}} }"""))!;
        content.ActivateContent();
        return content;
    }

    SceneObject Find(string name) => Assert.IsType<SceneObject>(canvas.FindUITarget(name)?.Object);

    [Fact]
    public void A_highlight_lifts_its_target_until_the_step_has_ended()
    {
        var near = Find("near");
        var highlight = Begin("NUFHighlight", """   "target": "near"   """);
        Assert.Equal((Layer.Object, true, true), (near.Parent, Layer.IsDim, canvas.DisableHardwareBack));
        Frames(1);
        highlight.Cleanup();
        Assert.Equal((screen, false, false), (near.Parent, Layer.Blocked, canvas.DisableHardwareBack));
    }

    [Fact]
    public void A_popup_that_comes_in_between_can_be_answered()
    {
        Begin("NUFHighlight", """   "target": "near"   """);
        canvas.Message("News", "Something has happened.", "Good");
        Frames(60);
        Finger.Tap(canvas.TopPopup!.AllBelow<Button>().First(static one => one.Object.Below<Label>()?.Text == "Good"));
        Frames(60);
        Assert.Equal((0, true), (canvas.PopupCount, Layer.IsDim));
        Assert.True(Layer.Object.Holds(Pointers.At(Finger.Middle(Find("near")))));
        Assert.True(Layer.Object.SiblingIndex > canvas.Layers.Popups.Object.SiblingIndex);
    }

    [Fact]
    public void What_the_next_step_lifts_stays_when_the_last_one_lets_go()
    {
        var first = Begin("NUFHighlight", """   "target": "near"   """);
        Frames(1);
        var second = Begin("NUFHighlight", """   "target": "far"   """);
        first.Cleanup();
        Assert.Equal((screen, Layer.Object, true, true), (Find("near").Parent, Find("far").Parent, Layer.IsDim, canvas.DisableHardwareBack));
        Frames(1);
        second.Cleanup();
        Assert.Equal((screen, false, false), (Find("far").Parent, Layer.Blocked, canvas.DisableHardwareBack));
    }

    [Theory]
    [InlineData("""   "noBlocker": true   """, false, true)]
    [InlineData("""   "transparent": true   """, true, true)]
    // A persistent highlight stays until another one clears the layer.
    [InlineData("""   "persist": true, "clear": false   """, true, false)]
    public void A_highlight_does_what_its_file_says(string options, bool isDim, bool returns)
    {
        var highlight = Begin("NUFHighlight", $"""   "target": "near", {options}   """);
        Assert.Equal(isDim, Layer.IsDim);
        Frames(1);
        highlight.Cleanup();
        Assert.Equal(returns, Find("near").Parent == screen);
        Begin("NUFClearHighlight", """   "name": "all"   """);
        Assert.Equal((screen, false), (Find("near").Parent, Layer.Blocked));
    }

    [Theory]
    [InlineData("NUFHighlight")]
    [InlineData("NUFPulse")]
    [InlineData("NUFTooltip")]
    public void What_never_appears_is_reported_and_the_lesson_goes_on(string type)
    {
        bool isComplete = false;
        var content = NUFParse.ParseContent(LocalStorage.ParseJsonDictionary($$"""{"type": "{{type}}", "target": "nowhere"}"""))!;
        content.AssignOnComplete(() => isComplete = true);
        content.ActivateContent();
        Frames(29, 0.1);
        Assert.False(isComplete);
        Frames(3, 0.1);
        Assert.Equal((true, false), (isComplete, Layer.Blocked));
        Assert.Contains("[Release] Unable to find UITarget nowhere", TakeErrors());
        Assert.False(canvas.DisableHardwareBack);
        content.Cleanup();
    }

    [Fact]
    public void What_appears_late_is_still_spoken_of()
    {
        var near = Find("near");
        near.ActiveSelf = false;
        var tooltip = Begin("NUFTooltip", """   "target": "near", "follow": true, "text": "Hello", "localized": true   """);
        Frames(5, 0.1);
        Assert.True(Layer.Blocked);
        near.ActiveSelf = true;
        Frames(1);
        Assert.Equal((false, true), (Layer.Blocked, Layer.Object.Below<TooltipPopup>() is not null));
        tooltip.Cleanup();
        Frames(1);
        Assert.Null(Layer.Object.Below<TooltipPopup>());
    }

    [Theory]
    [InlineData("near")]
    [InlineData("far")]
    public void A_tooltip_is_never_cut_off(string target)
    {
        Begin("NUFTooltip", $$"""
            "target": "{{target}}", "title": "A title that is rather long", "text": "And a text that has a few more words than that, {place}.",
            "format": {"place": "Hollyrest"}, "localized": false
            """);
        Frames(90);
        var bubble = Layer.Object.Below<Bubble>()!;
        var (area, window, there) = (bubble.Rectangle.WorldArea, canvas.Layers.Root.WorldArea, Find(target).Rectangle!.WorldArea);
        Assert.True(area.XMin > 0 && area.XMax < window.XMax && area.YMin > 0 && area.YMax < window.YMax, $"{area} in {window}");
        Assert.False(area.Overlaps(there));
        Assert.Contains("Hollyrest", string.Join(' ', bubble.Object.AllBelow<Label>().Select(static label => label.Text)));
    }

    [Fact]
    public void A_tooltip_looks_as_its_file_says_and_closes_the_details_below_it()
    {
        Begin("NUFTooltip", """
            "target": "far", "text": "Hello", "localized": true,
            "size": [300, 200, 0], "textFontSize": 40, "autoPosition": true, "flip": [0, -1, 0], "bounds": "near"
            """);
        canvas.OpenPopup<ItemDetailsPopup>(new ItemData { Id = 1, Name = "Daisy" });
        Frames(1);
        Assert.True(canvas.IsTopPopup<ItemDetailsPopup>());
        Frames(90);
        Assert.Equal(0, canvas.PopupCount);
        var bubble = Layer.Object.Below<Bubble>()!;
        Assert.Equal((new(300, 200), 40), (bubble.Rectangle.Size, bubble.Object.AllBelow<Label>().Single(static label => label.Text == "Hello").Size));
        Assert.Equal(Find("near").Rectangle!.WorldArea.XMax, bubble.Rectangle.WorldArea.XMax, 1f);
        // Drops the error about the daisy, which has no category.
        TakeErrors();
    }

    [Fact]
    public void A_tooltip_waits_while_its_target_is_away_and_lies_above_what_is_lifted()
    {
        canvas.Transition("StylesScreen");
        Frames(90);
        var page = canvas.TopScreen!;
        screen.SetParent(page);
        Begin("NUFTooltip", """   "target": "near", "follow": true, "text": "Hello", "localized": true   """);
        var tooltip = page.Below<TooltipPopup>()!;
        Frames(60);
        Assert.Equal((page, true), (tooltip.Object.Parent, tooltip.Object.Below<Bubble>() is not null));
        TutorialHighlight.RaiseUI(Find("near"));
        Frames(1);
        Assert.Equal(Layer.Object, tooltip.Object.Parent);
        Layer.Clear();
        screen.ActiveSelf = false;
        Frames(1);
        Assert.Null(tooltip.Object.Below<Bubble>());
        screen.ActiveSelf = true;
        Frames(1);
        Assert.NotNull(tooltip.Object.Below<Bubble>());
        Find("near").LocalPosition -= new System.Numerics.Vector3(0, 2 * canvas.Layers.Root.Height, 0);
        Frames(1);
        Assert.Null(tooltip.Object.Below<Bubble>());
    }

    [Fact]
    public void What_is_said_about_a_tab_is_there_on_every_screen()
    {
        Templates.Parse("<Image size='80 80'><With><UITarget target='footerTab9'/></With></Image>")!.Copy(canvas.Layers.Screens.Object);
        canvas.Transition("StylesScreen");
        var lesson = new NUFFlow();
        lesson.LoadData(LocalStorage.ParseJsonDictionary("""
            {
              "name": "Lesson",
              "steps": [{ "completion": "ItemSelected", "contents": [{ "type": "NUFTooltip", "delay": "1", "target": "footerTab9", "text": "Hello", "localized": true }] }]
            }
            """));
        NUFManager.SetDisableNUF(false);
        NUFManager.Instance!.StartFlow(lesson, force: false);
        Frames(10);
        canvas.Transition(Screens.LoadingScreen);
        Frames(90);
        Assert.NotNull(Layer.Object.Below<TooltipPopup>());
    }

    [Fact]
    public void What_was_said_is_answered_once_it_has_gone()
    {
        int answered = 0;
        Action hear = () => answered++;
        EventManager.AddListener(NUFEvent.NurtureSecondaryNufOkTapped, hear);
        Begin("NUFTooltip", """   "target": "near", "text": "Hello", "button": "OK", "localized": true   """);
        Frames(60);
        Layer.Object.Below<TooltipPopup>()!.OnTooltipButtonPressed();
        Frames(2);
        Assert.Equal(0, answered);
        Frames(60);
        EventManager.RemoveListener(NUFEvent.NurtureSecondaryNufOkTapped, hear);
        Assert.Equal(1, answered);
    }

    [Fact]
    public void Whoever_leaves_before_a_lesson_speaks_hears_it_when_he_is_back_and_is_held_up_nowhere_else()
    {
        canvas.Transition("StylesScreen");
        screen.SetParent(canvas.TopScreen!);
        var lesson = new NUFFlow();
        lesson.LoadData(LocalStorage.ParseJsonDictionary("""
            {
              "name": "Lesson",
              "steps": [{ "completion": "ItemSelected", "contents": [{ "type": "NUFTooltip", "delay": "1", "target": "near", "follow": true, "text": "Hello", "localized": true }] }]
            }
            """));
        NUFManager.SetDisableNUF(false);
        NUFManager.Instance!.StartFlow(lesson, force: false);
        Frames(10);
        canvas.Transition(Screens.LoadingScreen);
        for (int frame = 0; frame < 600; frame++)
        {
            Frames(1);
            Assert.False(Layer.Blocked);
        }
        canvas.Transition("StylesScreen");
        screen.SetParent(canvas.TopScreen!);
        Frames(90);
        Assert.NotNull(canvas.TopScreen!.Below<TooltipPopup>());
    }

    [Fact]
    public void A_reminder_steps_aside_while_a_lesson_leads()
    {
        Begin("NUFTooltip", """   "target": "near", "follow": true, "text": "Hello", "localized": true, "yields": true   """);
        Frames(60);
        var tooltip = Layer.Object.Below<TooltipPopup>()!;
        Assert.NotNull(tooltip.Object.Below<Bubble>());
        var lesson = new NUFFlow();
        lesson.LoadData(LocalStorage.ParseJsonDictionary("""{ "name": "Lesson", "steps": [{ "completion": "ItemSelected" }] }"""));
        NUFManager.SetDisableNUF(false);
        NUFManager.Instance!.StartFlow(lesson, force: false);
        Frames(1);
        Assert.Null(tooltip.Object.Below<Bubble>());
        NUFManager.Instance.EndActiveFlow();
        Frames(1);
        Assert.NotNull(tooltip.Object.Below<Bubble>());
    }

    [Fact]
    public void What_is_said_about_a_screen_waits_while_a_popup_lies_over_it()
    {
        canvas.Transition("StylesScreen");
        screen.SetParent(canvas.TopScreen!);
        Begin("NUFTooltip", """   "target": "near", "follow": true, "text": "Hello", "localized": true   """);
        Frames(60);
        var tooltip = canvas.TopScreen!.Below<TooltipPopup>()!;
        Assert.NotNull(tooltip.Object.Below<Bubble>());
        canvas.Message("News", "Something has happened.", "Good");
        Frames(60);
        Assert.Null(tooltip.Object.Below<Bubble>());
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.NotNull(tooltip.Object.Below<Bubble>());
    }

    [Theory]
    [InlineData("near", "", "NUFPointPulse", 0)]
    [InlineData("near", """, "light": "true" """, "NUFPointPulse_Light", 0)]
    // The option must be a string: a boolean is ignored.
    [InlineData("near", """, "light": true""", "NUFPointPulse", 0)]
    [InlineData("far", "", "NUFAreaPulse", 30)]
    [InlineData("far", """, "areaPulseRectOffset": "10" """, "NUFAreaPulse", 10)]
    public void A_pulse_lies_on_its_target(string target, string options, string template, float offset)
    {
        var pulse = Begin("NUFPulse", $"""   "target": "{target}" {options}   """);
        var effect = Find(target).Below<NUFPulseEffect>()!;
        Assert.Equal((template, offset), (effect.Name, effect.Rectangle.OffsetMin.X));
        Frames(30);
        pulse.Cleanup();
        Frames(1);
        Assert.Null(Find(target).Below<NUFPulseEffect>());
    }
}
