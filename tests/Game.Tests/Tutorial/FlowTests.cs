using Hollyrest;
using Stage;
using Tollmere;

/// Tests tutorial flows that are read from JSON. The hints that a flow shows tell which steps have run.
public class FlowTests : GameTest
{
    readonly List<string> said = [];
    readonly List<NUFFlow> flows = [];
    readonly NUFManager manager;

    public FlowTests()
    {
        ClaimMainThread();
        manager = Engine.Add<NUFManager>();
        NUFManager.SetDisableNUF(false);
        EventManager.AddListener(DesignEvent.OnShowHint, Hear);
        Frames(1);
    }

    void Hear(object? text) => said.Add(((string)text!).Replace(NUFHint.Mark, "").Replace(NUFHint.EndMark, "-"));

    /// The hints since the last call. A leading "-" marks a hint that was hidden.
    string Said()
    {
        string all = string.Join(' ', said);
        said.Clear();
        return all;
    }

    NUFFlow Load(string rest, string name = "Lesson", string trigger = "NUFTrigger_ChallengeFeedUpdated")
    {
        var flow = new NUFFlow();
        flows.Add(flow);
        flow.LoadData(LocalStorage.ParseJsonDictionary($$"""{"name": "{{name}}", "triggers": [{"type": "{{trigger}}"}], {{rest}} }"""));
        return flow;
    }

    void LoadSteps(params string[] steps) => Load($"""   "steps": [{string.Join(", ", steps)}]   """);

    static string Hint(string text, string rest = "") => $$"""{"type": "NUFHint", "text": "{{text}}" {{rest}}}""";
    static string Step(string contents, string rest = "") => $$"""{"name": "step", "contents": [{{contents}}] {{rest}}}""";
    static string Until(string happened) => $""", "completion": "{happened}" """;
    const string Never = """, "conditions": [{"type": "NUFConditional_HasItem"}]""";

    static void Start() => EventManager.Invoke(NUFEvent.ChallengeFeedUpdated);

    [Fact]
    public void Steps_follow_each_other_at_once_and_let_go_at_the_end_of_the_frame()
    {
        LoadSteps(
            Step(Hint("a") + "," + Hint("b")),
            Step(Hint("skipped"), Never),
            Step(Hint("c"), """, "completion": "VoteCasted" """),
            Step(Hint("d")));
        Start();
        Assert.Equal(("a b c", true), (Said(), manager.IsFlowNameActive("Lesson")));
        Frames(1);
        Assert.Equal("-skipped -a -b", Said());
        EventManager.Invoke(NUFEvent.VoteCasted);
        Assert.Equal(("d", false), (Said(), manager.IsFlowNameActive("Lesson")));
        Frames(1);
        Assert.Equal("-c -d", Said());
        // A completed flow doesn't start again.
        Start();
        Assert.Equal("", Said());
    }

    [Fact]
    public void What_started_a_flow_does_not_end_its_first_step()
    {
        LoadSteps(
            Step(Hint("a"), """, "completion": "ChallengeFeedUpdated" """),
            Step(Hint("b"), """, "completion": "ChallengeFeedUpdated" """));
        Start();
        Assert.Equal("a", Said());
        Start();
        Assert.Equal("b", Said());
    }

    [Fact]
    public void A_step_waits_for_its_actions_one_after_the_other()
    {
        Load($"""   "steps": [{Step(Hint("a", """, "delay": 1""") + "," + Hint("b", """, "delay": "0.5" """))}]   """);
        Start();
        Frames(9, 0.1);
        Assert.Equal("", Said());
        Frames(2, 0.1);
        Assert.Equal("a", Said());
        Frames(6, 0.1);
        Assert.Equal("b -a -b", Said());
    }

    [Fact]
    public void An_event_may_end_the_step_before_its_actions_have_begun()
    {
        Load($"""   "steps": [{Step(Hint("late", """, "delay": 1"""), """, "completion": "VoteCasted" """)}]   """);
        Start();
        EventManager.Invoke(NUFEvent.VoteCasted);
        Frames(30, 0.1);
        Assert.DoesNotContain("late", Said().Replace("-late", ""));
    }

    [Fact]
    public void Nobody_waits_for_ever()
    {
        Log.SetChannel(Log.Channel.NUF, true);
        Load($"""   "steps": [{Step(Hint("a"), """, "completion": "VoteCasted", "timeOut": "5" """)}, {Step(Hint("b"))}]   """);
        Start();
        Frames(48, 0.1);
        Assert.Equal(("a", true), (Said(), manager.IsFlowNameActive("Lesson")));
        Frames(5, 0.1);
        Assert.Equal(("-a -b", false), (Said(), manager.IsFlowNameActive("Lesson")));
        Assert.Equal(["[NUF] Step [step] has timed out after 5 seconds"], TakeErrors());
    }

    /// Files for later versions of the game may contain unknown types.
    [Fact]
    public void What_nobody_knows_is_passed_over()
    {
        Log.SetChannel(Log.Channel.NUF, true);
        string dance = Step("""{"type": "NUFDance"}""");
        string danceAndSpeak = Step("""{"type": "NUFDance"},""" + Hint("a"), """, "completion": "DanceEnded" """);
        Load($$"""   "conditions": [{"type": "NUFConditional_CanDance"}], "steps": [{{dance}}, 7, {{danceAndSpeak}}, {{Step(Hint("b"))}}]   """);
        Start();
        Assert.Equal(("a b", false), (Said(), manager.IsFlowNameActive("Lesson")));
        Assert.Equal(5, TakeErrors().Count);
    }

    [Fact]
    public void The_patience_of_a_flow_that_was_left_does_not_end_the_next_one()
    {
        Log.SetChannel(Log.Channel.NUF, true);
        string patient = Step(Hint("a"), """, "completion": "VoteCasted", "timeOut": "2" """);
        Load($$"""   "steps": [{{patient}}], "earlyExitTriggers": [{"type": "NUFTrigger_BackPressed"}]   """);
        Load($"""   "steps": [{Step(Hint("b"), """, "completion": "VoteCasted" """)}]   """, "Next", "NUFTrigger_VotingOpened");
        Start();
        EventManager.Invoke(NUFEvent.BackPressed);
        EventManager.Invoke(NUFEvent.VotingOpened);
        Frames(30, 0.1);
        Assert.True(manager.IsFlowNameActive("Next"));
    }

    [Fact]
    public void A_flow_can_be_left_early_while_it_runs()
    {
        Load($$"""
            "steps": [{{Step(Hint("a"), """, "completion": "VoteCasted" """)}}],
            "earlyExitTriggers": [{"type": "NUFTrigger_BackPressed"}], "earlyExitSteps": [{{Step(Hint("bye"), Never)}}]
            """);
        EventManager.Invoke(NUFEvent.BackPressed);
        Assert.Equal("", Said());
        Start();
        EventManager.Invoke(InputEvent.OnBackPressed, null);
        Assert.Equal(("a bye -a -bye", false), (Said(), manager.IsFlowNameActive("Lesson")));
        Frames(1);
        EventManager.Invoke(NUFEvent.VoteCasted);
        EventManager.Invoke(NUFEvent.BackPressed);
        Assert.Equal("", Said());
    }

    [Fact]
    public void An_action_that_is_taken_back_early_stops_its_chain()
    {
        Load($"""   "steps": [{Step(Hint("a", """, "delay": 1, "earlyCleanupEvents": ["StoreOpened"]""") + "," + Hint("b"))}]   """);
        Start();
        EventManager.Invoke(NUFEvent.StoreOpened);
        Frames(20, 0.1);
        Assert.Equal(("-a", true), (Said(), manager.IsFlowNameActive("Lesson")));
    }

    [Fact]
    public void One_flow_leads_and_others_run_beside_it()
    {
        string waiting = $"""   "steps": [{Step(Hint("{0}"), """, "completion": "VoteCasted" """)}]   """;
        Load(waiting.Replace("{0}", "first"), "First");
        Load(waiting.Replace("{0}", "second"), "Second");
        Load(waiting.Replace("{0}", "beside"), "Beside", "NUFTriggerParallel_FirstPreview");
        Start();
        for (int i = 0; i < 2; i++) EventManager.Invoke(NUFEvent.PlacedPreviewItem);
        Assert.Equal("first beside", Said());
        Assert.Equal((true, false, true), (manager.IsFlowNameActive("First"), manager.IsFlowNameActive("Second"), manager.IsFlowNameActive("Beside")));
    }

    [Fact]
    public void A_part_of_a_step_is_for_those_to_whom_it_applies()
    {
        string part = $$"""{"type": "NUFConditionalContent", "contents": [{{Hint("{0}")}}] {1} }""";
        string forAll = part.Replace("{0}", "a").Replace("{1}", ""), forNobody = part.Replace("{0}", "b").Replace("{1}", Never);
        LoadSteps(Step(string.Join(',', forAll, forNobody, Hint("c"))));
        Start();
        Assert.Equal("a c", Said());
    }

    [Fact]
    public void Whoever_is_handed_on_to_another_flow_can_tap_again_also_when_nobody_knows_it()
    {
        canvas.Layers.Tutorial.ToggleInputBlocker(true, -1);
        manager.StartFlow("Unknown", force: true);
        Assert.False(canvas.Layers.Tutorial.Blocked);
    }

    [Fact]
    public void A_lesson_leads_on_from_a_garden_that_was_handed_in_and_ends_with_one_that_was_left()
    {
        LoadSteps(Step(Hint("a"), Until("ChallengeCompleted")), Step(Hint("b"), Until("VoteCasted")));
        Start();
        EventManager.Invoke(NUFEvent.ChallengeCompleted);
        EventManager.Invoke(UIEvent.OnDesignScreenClosed);
        Assert.Equal(("a b", true), (Said(), manager.IsFlowNameActive("Lesson")));
        EventManager.Invoke(NUFEvent.DesignScreenOpened);
        EventManager.Invoke(UIEvent.OnDesignScreenClosed);
        Assert.False(manager.IsFlowNameActive("Lesson"));
    }

    [Fact]
    public void Whoever_looks_at_a_garden_is_still_on_the_screen_below()
    {
        canvas.Transition("StylesScreen");
        LoadSteps(Step(Hint("a"), Until("OnScreenChanged")), Step(Hint("b")));
        Start();
        canvas.Transition<EntryDetailsPanel>(new EntryResultData());
        canvas.Transition<EntryDetailsPanel>(new EntryResultData());
        InputManager.OnBackPressed();
        InputManager.OnBackPressed();
        Assert.Equal("a", Said());
        canvas.Transition(Screens.LoadingScreen);
        Assert.Equal("b", Said());
        TakeErrors();
    }

    [Theory]
    [InlineData("NUFTrigger_FromFlowOnly", "")]
    [InlineData("NUFTrigger_OnScreenChanged", "a")]
    public void Triggers_hear_what_they_are_for(string trigger, string starts)
    {
        var flow = Load($"""   "steps": [{Step(Hint("a"))}]   """, trigger: trigger);
        EventManager.Invoke(EngineEvent.OnScreenChanged, null);
        Assert.Equal((starts, true), (Said(), flow.IsTriggered));
    }

    public override void Dispose()
    {
        flows.ForEach(static flow => flow.Cleanup());
        EventManager.RemoveListener(DesignEvent.OnShowHint, Hear);
        NUFManager.SetDisableNUF(true);
        base.Dispose();
    }
}
