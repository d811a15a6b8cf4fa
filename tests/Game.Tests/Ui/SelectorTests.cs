using Hollyrest;
using Stage;

public class SelectorTests : StageTest
{
    readonly Selector selector;
    readonly List<string> heard = [];
    int? level = 3;

    public SelectorTests()
    {
        var canvas = Canvas.Create();
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        selector = Templates.Parse("<Selector style='tabs' anchor='top stretch'/>")!.Copy(canvas.Object).Get<Selector>()!;
        SelectorUtils.PlayerLevel = () => level;
        (selector.OnTabPressed, selector.OnLockedTabPressed) = (tab => heard.Add($"{tab} of {selector.SelectedIndex}"), tab => heard.Add($"{tab} is locked"));
        Loop.Step();
    }

    public override void Dispose()
    {
        SelectorUtils.PlayerLevel = static () => null;
        base.Dispose();
    }

    void Press(int tab)
    {
        Finger.Tap(selector.Tabs[tab]);
        Frames(30);
    }

    [Fact]
    public void Tabs_come_and_go_with_their_entries()
    {
        selector.SetData(new List<string> { "Inbox", "Gifts", "Friends", "Club" });
        selector.SetData(new List<string> { "All", "Owned" });
        Assert.Equal([true, true, false, false], selector.Tabs.Select(static tab => tab.Object.ActiveSelf));
        selector.SetData(new List<string> { "A", "B", "C", "D", "E" });
        Assert.Equal(5, selector.Count);
        Assert.Equal(["A", "B", "C", "D", "E"], selector.Tabs.Select(static tab => tab.Label!.Text));
        Assert.All(selector.Tabs, static tab => Assert.Equal(150, tab.Rectangle.Width));
        selector.SetData(5);
        Assert.Single(TakeErrors());
        Assert.Equal(5, selector.TabDatas.Count);
    }

    [Fact]
    public void A_view_may_hand_over_the_entries_as_soon_as_it_is_created()
    {
        var view = Templates.Parse("<ViewWithTabs><Selector field='selector' style='tabs'/></ViewWithTabs>")!.Copy(selector.Object.Parent);
        Assert.Equal(["All", "Owned"], view.AllBelow<SelectorTab>().Select(static tab => tab.Label!.Text));
    }

    sealed class ViewWithTabs : Panel
    {
        readonly Selector selector = null!;

        public override void OnCreate() => selector.SetData(["All", "Owned"]);
    }

    [Fact]
    public void Tabs_that_come_back_fit_the_room_that_there_is_by_then()
    {
        selector.SetData(new List<string> { "All", "Owned", "Shop" });
        selector.Set(1);
        selector.Object.ActiveSelf = false;
        selector.Rectangle.OffsetMax = selector.Rectangle.OffsetMax with { X = -300 };
        selector.Object.ActiveSelf = true;
        Assert.All(selector.Tabs, static tab => Assert.Equal(150, tab.Rectangle.Width));
        Assert.Equal(selector.Tabs[1].Object.Position.X, selector.Object.Find("indicator")!.Position.X, 0.01f);
    }

    [Fact]
    public void Tabs_follow_their_room()
    {
        selector.SetData(new List<string> { "All", "Owned", "Shop" });
        selector.Set(1);
        selector.Rectangle.OffsetMax = selector.Rectangle.OffsetMax with { X = -300 };
        Loop.Step();
        Assert.All(selector.Tabs, static tab => Assert.Equal(150, tab.Rectangle.Width));
        Assert.Equal(selector.Tabs[1].Object.Position.X, selector.Object.Find("indicator")!.Position.X, 0.01f);
    }

    [Fact]
    public void A_press_selects_and_is_told_but_not_on_a_locked_tab()
    {
        selector.SetData(new List<string> { "All", "Owned", "Shop" });
        selector.IsLocked = static entry => entry.Key == "Shop";
        selector.Set(0);
        selector.Set(7);
        Assert.Empty(heard);
        Press(1);
        Press(2);
        Assert.Equal(["1 of 1", "2 is locked"], heard);
        Assert.Equal(GameConstants.Colors.TextDefaultDarkBlue, selector.Tabs[1].Label!.Color);
        Assert.Equal(Styles.Get<Color>("quiet"), selector.Tabs[0].Label!.Color);
        float indicator = selector.Object.Find("indicator")!.Position.X;
        Assert.Equal(selector.Tabs[1].Object.Position.X, indicator, 0.01f);
        selector.Interactable = false;
        Press(0);
        Assert.Equal(1, selector.SelectedIndex);
    }

    [Fact]
    public void Badges_wait_for_the_players_level()
    {
        selector.SetData([new("Friends") { UnlockLevel = 4 }, new("Inbox")]);
        var (friends, inbox) = (selector.Tabs[0], selector.Tabs[1]);
        friends.SetBadge(5);
        inbox.SetBadge(120);
        Assert.Equal((false, true), (friends.Badge!.Object.ActiveSelf, inbox.Badge!.Object.ActiveSelf));
        Assert.True(inbox.Badge.Rectangle.Width > inbox.Badge.Rectangle.Height);
        level = 4;
        EventManager.Invoke(GameEvent.OnPlayerLevelUp, 4);
        friends.SetBadge(5);
        inbox.SetBadge(0);
        Assert.Equal((true, false), (friends.Badge.Object.ActiveSelf, inbox.Badge.Object.ActiveSelf));
        friends.GradientBadge = Templates.Parse("<GradientBadge style='badge'/>")!.Copy(friends.Object).Get<GradientBadge>();
        Selector.SetBadgeNextToLabel(friends, 10);
        Assert.All([friends.Badge, friends.GradientBadge!], badge =>
        {
            Assert.Equal(friends.Object.Position.X + friends.Label!.PreferredWidth / 2 + 10, badge.Object.Position.X, 1f);
            Assert.Equal(friends.Object.Position.Y, badge.Object.Position.Y, 1f);
        });
    }

    [Fact]
    public void Texts_follow_from_keys()
    {
        Templates.Translate = static key => $"[{key}]";
        try
        {
            var tab = new SelectorTabData("Inbox");
            Assert.Equal(("[ProfileTabs_Inbox]", "Inbox"), (tab.DisplayLabel, tab.AnalyticsKey));
            tab.Key = "Title";
            Assert.Equal("[Title]", tab.DisplayLabel);
            Assert.Equal("as given", new SelectorTabData("Inbox", "as given").DisplayLabel);
            Assert.Null(SelectorUtils.GetSelectorTab(selector, "Nowhere"));
            Assert.EndsWith("Could not find Nowhere button", TakeErrors().Single());
        }
        finally { Templates.Translate = static key => key; }
    }
}
