using System.Numerics;
using Hollyrest;
using Stage;

public class ListPageTests : StageTest
{
    readonly Canvas canvas;
    readonly ScrollView scroll;
    readonly Container list;
    readonly Selector tabs;

    public ListPageTests()
    {
        canvas = Canvas.Create();
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        var page = Templates.Create("ListPage", canvas.Object)!.Get<ListPage>()!;
        page.Refresh();
        page.Open();
        Frames(2);
        (scroll, list, tabs) = (page.Object.Below<ScrollView>()!, page.Object.Below<Container>()!, page.Object.Below<Selector>()!);
    }

    void Save(string name) => canvas.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", $"list {name}.png"), 750, 1624);

    float Scrolled => scroll.Content.AnchoredPosition.Y;
    void Swipe(float way, int frames = 6) => Finger.Drag(new(300, 700), new(300, 700 + way), frames);
    void Tap(string name) => Finger.Tap(canvas.Object.Find(name)!);

    [Fact]
    public void A_wider_screen_has_more_columns()
    {
        canvas.OwnSize = (1200, 1600);
        canvas.ReferenceSize = new(1218, 1624);
        canvas.Object.Below<ListPage>()!.Refresh();
        list.SetTo(list.Headers[3] - 4);
        Frames(30);
        canvas.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", "list tablet.png"), 1200, 1600);
        int first = list.Headers[3] + 1;
        Assert.Equal(5, Enumerable.Range(first, 20).Count(cell => list.GetRect(cell).Y == list.GetRect(first).Y));
    }

    [Fact]
    public void A_flick_scrolls_on_and_rows_keep_coming()
    {
        Save("top");
        for (int flick = 0; flick < 5; flick++) Swipe(600);
        float before = Scrolled;
        Frames(20);
        Assert.True(Scrolled > before + 200, $"coasted from {before} to {Scrolled}");
        Save("scrolled");
        Frames(600);
        before = Scrolled;
        Frames(10);
        Assert.Equal(before, Scrolled);
    }

    [Fact]
    public void Tabs_lead_to_their_sections_and_follow_the_list()
    {
        Finger.Tap(tabs.Tabs[2]);
        for (int frame = 0; frame < 60; frame++)
        {
            Loop.Step();
            Assert.Equal(2, tabs.SelectedIndex);
        }
        Assert.Equal((2, list.GetHeaderPosition(2)), (tabs.SelectedIndex, Scrolled));
        Save("herbs");
        Swipe(-500);
        Frames(120);
        Assert.Equal((1, "Flowers"), (tabs.SelectedIndex, list.CurrentHeader?.Data));
        Finger.Tap(tabs.Tabs[3]);
        Frames(60);
        Save("cells");
        Tap("BackToTopButton");
        Frames(60);
        Assert.Equal((0, 0), (Scrolled, tabs.SelectedIndex));
    }

    [Fact]
    public void Pulling_the_list_down_loads_it_anew_once()
    {
        Finger.Hold(new(300, 1000), new(300, 880), 6);
        Save("pulled a little");
        Pointers.Release(0);
        Frames(60);
        Finger.Hold(new(300, 1000), new(300, 400), 20);
        Frames(30);
        Save("pulled");
        Assert.True(scroll.Vertical);
        Pointers.Release(0);
        Frames(45);
        Save("loading");
        Assert.False(scroll.Vertical);
        Frames(120);
        Assert.True(scroll.Vertical);
        Assert.Equal(0, Scrolled, 0.2f);
        Assert.Equal("10,000 plants, 2", canvas.Object.Find("title")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Changing_what_rows_show_keeps_the_place()
    {
        for (int flick = 0; flick < 3; flick++) Swipe(600);
        Frames(600);
        float before = Scrolled;
        Tap("withNotes");
        Frames(30);
        Assert.Equal(before, Scrolled);
        Assert.All(list.Instances.OfType<PlantLayout>(), static row => Assert.Equal("", ((Plant)row.Data!).Notes));
        Save("without notes");
    }
}
