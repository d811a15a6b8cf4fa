using Hollyrest;
using Stage;
using Tollmere.Transactions;

public class NUFContentTests : GameTest
{
    readonly List<NUFStep> begun = [];
    int completed;

    public NUFContentTests()
    {
        ClaimMainThread();
        Engine.Add<NUFManager>();
    }

    TutorialHighlight Layer => canvas.Layers.Tutorial;

    /// Parses a step with this one action and runs it.
    NUFStep Perform(string content)
    {
        var step = new NUFStep().LoadData(JSONUtils.ProcessToDict<object?>($$"""{"name": "a step", "contents": [{{content}}]}""")!);
        begun.Add(step);
        step.PerformStep(() => completed++);
        return step;
    }

    public override void Dispose()
    {
        foreach (var step in begun) step.Cleanup();
        base.Dispose();
    }

    /// Panel with the target name "gate" that is still opening.
    public sealed class Gate : Panel
    {
        public bool IsMoving { get; set; } = true;
        public override bool IsAnimating => IsMoving;
    }

    Gate ShowGate() => Templates.Parse("<Gate><With><UITarget target='gate'/></With></Gate>")!.Copy(canvas.Layers.Screens.Object).Get<Gate>()!;

    [Theory]
    [InlineData("""{"type": "NUFWait"}""", 60)]
    [InlineData("""{"type": "NUFWait", "delay": "0.5"}""", 30)]
    [InlineData("""{"type": "NUFWait", "delay": 0}""", 1)]
    [InlineData("""{"type": "NUFWaitForPopups"}""", 0)]
    [InlineData("""{"type": "NUFWaitForPopups", "delay": 0.5}""", 30)]
    [InlineData("""{"type": "NUFWaitWhileCanLevelUp", "delay": 5}""", 0)]
    [InlineData("""{"type": "NUFWaitForEffectsLayerAnimations"}""", 0)]
    // Waiting for a missing target ends with a timeout.
    [InlineData("""{"type": "NUFWaitForPanelAnimation", "target": "nowhere"}""", 180)]
    [InlineData("""{"type": "NUFWaitForStoreButtonAnimation", "target": "nowhere", "timeout": 1}""", 60)]
    public void A_wait_ends_when_its_time_has_come(string content, int frames)
    {
        Perform(content);
        if (frames > 0)
        {
            Frames(frames - 1);
            Assert.Equal(0, completed);
            Frames(2);
        }
        Assert.Equal((1, false), (completed, Layer.Blocked));
        TakeErrors();
    }

    [Fact]
    public void Popups_are_waited_for_until_the_last_one_has_gone()
    {
        canvas.Message("One");
        canvas.ErrorMessage(new MessageData { Body = "Another" });
        Perform("""{"type": "NUFWaitForPopups"}""");
        Frames(60);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal(0, completed);
        canvas.CloseCurrentPopup();
        Frames(60);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void A_panel_that_never_stands_still_isnt_waited_for_forever()
    {
        var gate = ShowGate();
        Perform("""{"type": "NUFWaitForPanelAnimation", "target": "gate", "timeout": 1}""");
        Frames(50);
        Assert.Equal((0, true), (completed, Layer.Blocked));
        Frames(20);
        Assert.Equal((1, false), (completed, Layer.Blocked));

        Perform("""{"type": "NUFWaitForPanelAnimation", "target": "gate"}""");
        gate.IsMoving = false;
        Frames(1);
        Assert.Equal(2, completed);
    }

    [Theory]
    [InlineData("""{"type": "NUFWaitForPanelAnimation", "target": "gate"}""")]
    [InlineData("""{"type": "NUFWaitForPanelAnimation", "target": "nowhere"}""")]
    [InlineData("""{"type": "NUFWaitForStoreButtonAnimation", "target": "nowhere"}""")]
    [InlineData("""{"type": "NUFOverrideTabBadge", "target": "nowhere"}""")]
    public void Whoever_is_put_away_while_he_waits_gives_the_input_back_and_says_nothing_more(string content)
    {
        ShowGate();
        var step = Perform(content);
        Frames(10);
        Assert.True(Layer.Blocked);
        step.Cleanup();
        Assert.False(Layer.Blocked);
        Frames(300);
        Assert.Equal(0, completed);
    }

    [Fact]
    public void An_event_counts_from_when_it_is_waited_for()
    {
        EventManager.Invoke(NUFEvent.VoteCasted);
        var step = Perform("""{"type": "NUFWaitForEvent", "event": "votecasted"}""");
        Frames(10);
        Assert.Equal(0, completed);
        // A step that is run again waits for a new event.
        EventManager.Invoke(NUFEvent.VoteCasted);
        step.Cleanup();
        step.PerformStep(() => completed++);
        Frames(10);
        Assert.Equal(0, completed);
        EventManager.Invoke(NUFEvent.VoteCasted);
        Frames(1);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void What_was_bought_is_waited_for_until_it_has_flown_in()
    {
        const string wait = """{"type": "NUFWaitForCurrencyAnimation"}""";
        Perform(wait);
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, new Transaction { ClientResult = ClientResult.Success, ServerResult = new(true, null, null) });
        Frames(10);
        Assert.Equal(0, completed);
        EventManager.Invoke(GameEvent.OnCurrencyRewardAnimationEnded);
        Frames(1);
        Assert.Equal(1, completed);

        Perform(wait);
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, new Transaction());
        Frames(1);
        Assert.Equal(2, completed);
    }

    [Theory]
    [InlineData(-300, 0.9f)]
    [InlineData(0, 1)]
    [InlineData(-1400, 0)]
    public void A_lesson_brings_what_it_speaks_of_to_the_middle_of_its_list(float y, float position)
    {
        var list = Templates.Parse($"""
            <ScrollView anchor="top" size="600 500">
              <Object name="content" anchor="top stretch" height="1500">
                <Object anchor="top stretch" height="100" position="0 {y}"><With><UITarget target="region"/></With></Object>
              </Object>
            </ScrollView>
            """)!.Copy(canvas.Layers.Screens.Object).Get<ScrollView>()!;
        Frames(1);
        Perform("""{"type": "NUFScrollToSelectedRegion", "target": "region"}""");
        Assert.Equal((1, position), (completed, MathF.Round(list.NormalizedPosition.Y, 3)));
    }

    [Fact]
    public void What_a_file_says_in_the_wrong_way_counts_as_not_said()
    {
        Perform("""{"type": "NUFOverrideInboxBadge", "value": "3"}""");
        Assert.Equal(3, NUFManager.InboxBadgeOverrideValue);
        Perform("""{"type": "NUFOverrideInboxBadge", "value": 5}""");
        Assert.Equal(0, NUFManager.InboxBadgeOverrideValue);
        Perform("""{"type": "NUFEnableFreeItems", "value": false}""");
        Assert.True(NUFManager.IsFreeItemsEnabled);
        Perform("""{"type": "NUFEnableFreeItems", "value": "False"}""");
        Assert.Equal((false, 4), (NUFManager.IsFreeItemsEnabled, completed));
    }

    [Fact]
    public void Without_a_series_to_introduce_its_lesson_is_over()
    {
        Kinloft.Client.Config.ConfigService.Config["nuf_series_id"] = "0";
        var step = new NUFStep().LoadData(JSONUtils.ProcessToDict<object?>(
            """{"completion": "ClosedSeriesIntroPopup", "contents": [{"type": "NUFSeriesIntroPopup"}]}""")!);
        begun.Add(step);
        step.PerformStep(() => completed++);
        Kinloft.Client.Config.ConfigService.Config.Clear();
        Assert.Equal((1, 0), (completed, canvas.PopupCount));
    }

    [Fact]
    public void An_action_that_goes_wrong_holds_nobody_up()
    {
        // The test has no store, garden or content, so that every action fails.
        string[] types =
        [
            "NUFFetchStore", "NUFLoadChallenge", "NUFSetFilter", "NUFSetItemCollection", "NUFZeroChallengeFeedScroll", "NUFFreezePriceTag",
            "NUFPrepareInbox", "NUFFreezeScroll", "NUFUpdateNurture", "NUFInitialCommoditiesPopup", "NUFOpenPopup",
        ];
        foreach (string type in types)
        {
            completed = 0;
            Perform($$"""{"type": "{{type}}"}""");
            Assert.Equal((type, 1), (type, completed));
        }
    }
}
