using Hollyrest;
using Stage;

public class ScreenRecordTests : AnalyticsTest
{
    public ScreenRecordTests() : base(
        ("Hut", """<Panel UIAnalytics.screen="hut" UIAnalytics.category="garden" UIAnalytics.type="Screen"/>"""),
        ("Seeds", """
            <Panel size="400 400" UIAnalytics.screen="seeds" UIAnalytics.category="store">
              <Button name="buy" style="loud" text="Buy" UIAnalytics.tap="OnBuyButtonPressed"/>
            </Panel>
            """),
        ("Helped", """
            <Panel size="400 400" UIAnalytics.screen="helped" UIAnalytics.category="friends" UIAnalytics.isReportedElsewhere="true">
              <Button name="thank" style="loud" text="Thank" UIAnalytics.tap="OnThankPressed"/>
              <Button name="leave" style="loud" text="Leave" UIAnalytics.tap="OnLeavePressed" UIAnalytics.isReportedElsewhere="true"/>
            </Panel>
            """),
        ("Shelves", """
            <Panel>
              <ScrollView name="shelves" size="400 600" UIAnalytics.category="store">
                <With><ScrollRectTracker scrollRect="#shelves" analytics="#shelves"/></With>
                <Object anchor="top" size="400 3000"/>
              </ScrollView>
            </Panel>
            """))
    { }

    /// A new screen or popup needs UIAnalytics.screen and UIAnalytics.category on the root of its template.
    [Fact]
    public void Every_screen_and_popup_has_a_name_for_the_analytics()
    {
        var nameless = Templates.LoadAll()
            .Where(static one => one.Path.EndsWith("Screen") || one.Path.EndsWith("Popup"))
            .Where(static one => !one.Path.StartsWith("DevTools/") && one.Template?.Get<Panel>() is not null)
            .Where(static one => AnalyticsUtils.GetUIAnalyticsData(one.Template) is not { ScreenName.Length: > 0, ScreenCategory.Length: > 0 });
        Assert.Empty(nameless.Select(static one => one.Path));
    }

    [Fact]
    public void A_stranger_reads_where_the_player_was_and_what_he_tapped()
    {
        canvas.Transition("Hut");
        Told("sys_ui");
        var popup = canvas.OpenPopup("Seeds")!;
        popup.Find("buy")!.Get<Button>()!.Pressed += () => canvas.Transition("Hut");
        Frames(60);
        popup.Find("buy")!.Get<Button>()!.Press();

        Assert.Equal(
            ["seeds pop-up store load  from hut garden", "seeds pop-up store tap buy from seeds store", "hut screen garden load  from seeds store"],
            Told("sys_ui").Select(static one => string.Join(' ',
                one["screen_name"], one["screen_type"], one["screen_category"], one["interaction_type"], one["interaction_object"], "from",
                one["previous_screen_name"], one["previous_screen_category"])));
    }

    [Fact]
    public void What_a_tracker_tells_in_its_own_words_is_told_by_nobody_else()
    {
        var popup = canvas.OpenPopup("Helped")!;
        Frames(60);
        popup.Find("leave")!.Get<Button>()!.Press();
        Assert.Empty(Told("sys_ui"));
        popup.Find("thank")!.Get<Button>()!.Press();
        var told = Assert.Single(Told("sys_ui"));
        Assert.Equal(("helped", "thank"), (told["screen_name"], told["interaction_object"]));
    }

    [Fact]
    public void What_has_no_screen_is_reported_and_not_told()
    {
        EventManager.Invoke(AnalyticsEvent.TrackUI, new UIAnalyticsData { ScreenCategory = "store" });
        EventManager.Invoke(AnalyticsEvent.TrackUI, null);
        Assert.Empty(Told("sys_ui"));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_section_of_a_long_list_is_told_once_when_most_of_it_is_in_sight()
    {
        var shelves = canvas.OpenPopup("Shelves")!.Find("shelves")!;
        var (scroll, sections) = (shelves.Get<ScrollView>()!, shelves.Get<ScrollRectTracker>()!);
        Told("sys_ui");
        Fill();
        // The visible area is 600 high: it shows the roses and only half of the tulips. Trees count once they fill it.
        ScrollTo(0);
        Assert.Equal(["roses"], Names());
        foreach (float y in (float[])[150, 1000, 0]) ScrollTo(y);
        Assert.Equal(["tulips", "trees"], Names());
        sections.Clear();
        Fill();
        ScrollTo(0);
        Assert.Equal(["roses"], Names());

        void Fill()
        {
            foreach (var (name, end) in new[] { ("roses", 300f), ("tulips", 900f), ("trees", 3000f) }) sections.AddSection(name, end);
        }
        void ScrollTo(float y)
        {
            scroll.Content.AnchoredPosition = new(0, y);
            Frames(2);
        }
        IEnumerable<object?> Names() => Told("sys_ui").Select(static one => one["screen_name"]);
    }
}
