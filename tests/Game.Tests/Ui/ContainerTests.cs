using System.Numerics;
using Hollyrest;
using Stage;

public class ContainerTests : StageTest
{
    const float Width = 600, Height = 1000;

    public sealed class Line : Layout
    {
        public static float Preferred = 100;
        public int Bound;
        public bool Stays;
        public override void SetData(object? data) { base.SetData(data); Bound++; }
        public override Vector2 GetSize(Vector2 container, object? data) => new(10, data is int height ? height : Preferred);
        public override bool RemoveIfInvisible() => !Stays;
    }

    /// Header of constant height.
    public sealed class Headline : Layout
    {
        public int Refreshed;
        public override void Refresh() { base.Refresh(); Refreshed++; }
    }

    readonly ScrollView scroll;
    readonly Container list;
    readonly Layout row, header;

    public ContainerTests()
    {
        var page = Templates.Parse($"""
            <ScrollView size="{Width} {Height}">
              <With><Mask/></With>
              <Container anchor="top stretch"/>
            </ScrollView>
            """)!.Copy(Canvas.Create().Object);
        (scroll, list) = (page.Get<ScrollView>()!, page.Below<Container>()!);
        (row, header) = (RowTemplate(100), RowTemplate(80, nameof(Headline)));
    }

    static Layout RowTemplate(float height, string view = nameof(Line)) => Templates.Parse($"<{view} name='row {height}' size='{Width} {height}'/>")!.Get<Layout>()!;

    IEnumerable<Layout> Live => list.Instances.OfType<Layout>();
    int[] Shown => [.. Live.Where(IsInSight).Select(static view => view.Index)];
    bool IsInSight(Layout view) => RectTransformUtilities.GetOverlap(view.RectTransform.WorldArea, scroll.Viewport.WorldArea) is { Height: > 0.01f };

    void ScrollTo(float y)
    {
        scroll.Content.AnchoredPosition = new(0, y);
        Loop.Step();
    }

    /// Every visible entry has one view, right where the entry is, and the window is filled.
    void CheckWindow()
    {
        int held = list.CurrentHeader?.Index ?? -1;
        for (int i = 0; i < list.Count; i++)
        {
            if (list.Instances.ElementAt(i) is not { } view) { Assert.False(list.Overlaps(i), $"entry {i} is in sight without a view"); continue; }
            if (i == held) continue;
            var (place, rect) = (RectTransformUtilities.GetRelativePosition(scroll.Content, view.RectTransform), list.GetRect(i));
            Assert.True(Vector2.Distance(rect.Position, place with { Y = -place.Y }) < 0.01f, $"entry {i} belongs to {rect.Position} and stands at {place}");
            Assert.Equal(rect.Size, view.RectTransform.Size);
            Assert.Equal((i, list[i]), (view.Index, view.Data));
        }
    }

    [Fact]
    public void Ten_thousand_rows_of_different_heights_need_a_handful_of_views()
    {
        list.PushList(Enumerable.Range(0, 10_000).Select(static i => 60 + i % 7 * 20), row);
        var seen = new HashSet<Layout>();
        for (int frame = 0; frame < 200; frame++)
        {
            ScrollTo(frame * 137);
            seen.UnionWith(Live);
            if (frame % 20 == 0) CheckWindow();
        }
        Assert.InRange(seen.Count, 9, 20);
        ScrollTo(list.GetRect(9000).Y);
        Assert.Equal(9000, Shown[0]);
        CheckWindow();
    }

    [Fact]
    public void Scrolling_on_allocates_nothing_of_its_own()
    {
        for (int section = 0; section < 500; section++)
        {
            list.PushHeader("", header);
            list.PushList(Enumerable.Range(0, 20).Select(static i => 60 + i % 7 * 20), row);
        }
        // Warm-up: creates all row views and lays out every entry.
        for (int frame = 0; frame < 400; frame++) ScrollTo(frame % 200 * 37);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 400; frame++) ScrollTo(frame % 200 * 37);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void New_data_appears_where_the_list_was_scrolled_to()
    {
        list.PushList(Enumerable.Repeat("old", 1000), row);
        ScrollTo(50_000);
        list.Clear();
        list.PushList(Enumerable.Repeat("new", 1000), row);
        Frames(30);
        Assert.Equal(50_000, scroll.Content.AnchoredPosition.Y);
        Assert.Equal(500, Shown[0]);
        Assert.All(Live, static view => Assert.Equal("new", view.Data));
        CheckWindow();
    }

    [Fact]
    public void Sections_follow_each_other_with_their_paddings()
    {
        list.ChildLayout = new ListLayout(spacing: new(0, 10), padding: new(20, 5));
        list.PushList(new[] { 50, 60, 70 }, row);
        list.PushHeader("header", header);
        list.ChildLayout = new GridLayout(2) { CellSize = new(200, 150), Options = new(new(10, 20), new(15, 30)) };
        list.PushList("abc", row);
        Assert.Equal(
        [
            new(20, 5, 560, 50), new(20, 65, 560, 60), new(20, 135, 560, 70),
            new(0, 210, 600, 80),
            // The header's own section ends with the padding of the list layout.
            new(15, 325, 200, 150), new(225, 325, 200, 150), new(15, 495, 200, 150),
        ], Enumerable.Range(0, list.Count).Select(list.GetRect));
        Assert.Equal(645 + 30, scroll.Content.Height);
    }

    [Fact]
    public void Filled_again_a_list_is_as_it_was()
    {
        Rect[] Fill()
        {
            list.Clear();
            foreach (string section in new[] { "one", "two" })
            {
                list.PushHeader(section, header);
                list.ChildLayout = new ListLayout(spacing: new(10), padding: new(20, 5));
                list.PushList("abc", row);
            }
            return [.. Enumerable.Range(0, list.Count).Select(list.GetRect)];
        }
        Assert.Equal(Fill(), Fill());
    }

    [Fact]
    public void An_emptied_list_goes_on_with_the_layout_that_was_set_last()
    {
        list.PushHeader("", header);
        list.ChildLayout = new GridLayout(2) { CellSize = new(200, 150), Options = new(new(10, 20), new(15, 30)) };
        list.PushList("abc", row);
        list.Clear();
        list.PushList("abc", row);
        Assert.Equal([new(15, 30, 200, 150), new(225, 30, 200, 150), new(15, 200, 200, 150)], Enumerable.Range(0, 3).Select(list.GetRect));
        list.ChildLayout = new ListLayout(padding: new(0, 8));
        list.Clear();
        list.Push("", row);
        Assert.Equal(new Rect(0, 8, 600, 100), list.GetRect(0));
    }

    [Fact]
    public void Rows_that_come_again_keep_their_views()
    {
        list.PushList([100, 101, 102, 103], row);
        Loop.Step();
        var before = Live.ToDictionary(static view => view.Data!);
        list.Clear();
        list.PushList([90, 100, 101, 77, 103], row);
        Loop.Step();
        CheckWindow();
        Assert.Equal(Live, scroll.Content.Object.Children.Select(static child => child.Get<Layout>()));
        Assert.All([100, 101, 103], data => Assert.Same(before[data], Live.Single(view => data.Equals(view.Data))));
        list.Clear();
        Loop.Step();
        Assert.DoesNotContain(before.Values, static view => view.Object.IsActive);
    }

    /// Refilled rows keep their views, because a finger may be down on one of them.
    [Fact]
    public void Rows_with_new_data_keep_their_places()
    {
        list.PushList([100, 101, 102, 103], row);
        Loop.Step();
        Layout[] before = [.. Live.OrderBy(static view => view.Index)];
        list.Clear();
        list.PushList([90, 91, 92, 93], row);
        Loop.Step();
        Assert.Equal(before, Live.OrderBy(static view => view.Index));
    }

    [Theory]
    // Scroll position, section whose header is held at the top, and how far the next header has pushed it up.
    [InlineData(0, 0, 0)]
    [InlineData(480, 0, 0)]
    [InlineData(1030, 0, 30)]
    [InlineData(1081, 1, 0)]
    [InlineData(3000, 2, 0)]
    public void The_header_of_what_is_in_sight_stays_at_the_top(float scrolled, int held, float pushed)
    {
        for (int section = 0; section < 3; section++)
        {
            list.PushHeader(section, header);
            list.PushList(Enumerable.Repeat("", section == 2 ? 30 : 10), row);
        }
        // Scrolls past the place and back, so that held headers are released as well.
        ScrollTo(2500);
        ScrollTo(scrolled);
        Assert.Equal(held, list.CurrentHeader?.Data);
        Assert.Equal(new(0, pushed), RectTransformUtilities.GetRelativePosition(scroll.Viewport, list.CurrentHeader!.RectTransform));
        CheckWindow();

        var headline = (Headline)list.CurrentHeader;
        int before = headline.Refreshed;
        list.Refresh();
        Assert.Equal(before + 1, headline.Refreshed);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Entries_come_and_go_while_the_list_scrolls(bool refresh)
    {
        list.ChildLayout = new ListLayout(spacing: new(0, 10));
        list.PushList(Enumerable.Range(100, 40), row);
        var random = new Random(5);
        for (int turn = 0; turn < 300 && list.Count > 0; turn++)
        {
            ScrollTo(random.Next(0, (int)list.Size));
            int index = random.Next(list.Count);
            if (turn % 3 == 0) list.Insert(turn, index, list.GetRect(index), row);
            else if (turn % 3 == 1) list.RemoveAt(index);
            else list.Pop(index);
            Loop.Step();
            if (refresh)
            {
                list.RefreshLayouts();
                list.RemoveNonVisibleInstances();
            }
            CheckWindow();
        }
        list.PopAll();
        Loop.Step();
        Assert.Equal((0, 0), (list.Count, list.FirstIndex));
    }

    [Fact]
    public void Removing_the_header_that_is_held_hands_over_to_the_next()
    {
        list.PushHeader("one", header);
        list.PushList(Enumerable.Repeat("", 10), row);
        list.PushHeader("two", header);
        list.PushList(Enumerable.Repeat("", 30), row);
        ScrollTo(200);
        list.RemoveAt(0);
        Loop.Step();
        Assert.Equal("two", list.CurrentHeader?.Data);
        Assert.Equal([10], list.Headers);
        CheckWindow();
    }

    [Fact]
    public void Spaces_and_rows_without_a_template_hide_nothing_behind_them()
    {
        list.Push("a", row);
        list.PushSpace(0);
        list.Push("lost");
        list.Push("b", row);
        Loop.Step();
        Assert.Equal(["a", "b"], Live.Select(static view => view.Data));
    }

    public sealed class PickyLine : Layout
    {
        string? text;
        public override void SetData(object? data)
        {
            base.SetData(data);
            CheckData(data, ref text);
        }
        public override void Refresh() => Assert.NotEqual("bad", text);
        public override void Clear() => Assert.NotEqual("bad", text);
    }

    [Fact]
    public void Rows_that_cannot_show_their_data_are_reported_and_the_others_show()
    {
        var picky = Templates.Parse("<PickyLine size='100 100'/>")!.Get<Layout>()!;
        list.PushList<object>(["good", 5, "bad", "good"], picky);
        Loop.Step();
        CheckWindow();
        Assert.Equal(4, Live.Count());
        Assert.Equal(2, TakeErrors().Count);
        Frames(5);
        Assert.Empty(TakeErrors());
        list.Clear();
        Frames(5);
        Assert.Single(TakeErrors());
        Assert.Empty(scroll.Content.Object.Children);
    }

    public sealed class Diary : Layout { public readonly Container Days = null!; }

    [Fact]
    public void A_list_in_markup_names_its_row()
    {
        var diary = Templates.Parse("<Diary><ScrollView style='list' list='days' row='Section'/></Diary>")!.Copy(scroll.Object.Parent).Get<Diary>()!;
        diary.Days.Push("Today");
        Loop.Step();
        Assert.Equal("Today", diary.Days.GetInstance(0)?.Object.Below<Label>()?.Text);
    }

    [Fact]
    public void A_row_that_opens_moves_the_others_on()
    {
        var folding = Templates.Parse("<Line size='600 100'><With><ToggleContainerRect start='100' target='300'/></With></Line>")!.Get<Layout>()!;
        list.PushList(Enumerable.Repeat("", 50), folding);
        Loop.Step();
        var toggle = list.GetInstance(1)!.Get<ToggleContainerRect>()!;
        bool told = false;
        toggle.Play();
        toggle.OnComplete = () => told = true;
        Frames(10);
        Assert.InRange(list.GetRect(2).Y, 201, 399);
        CheckWindow();
        Frames(20);
        Assert.True(told);
        Assert.Equal(400, list.GetRect(2).Y, 0.01f);
        Assert.Equal(5200, scroll.Content.Height, 0.01f);
        toggle.Set(false);
        Loop.Step();
        Assert.Equal(200, list.GetRect(2).Y, 0.01f);
        CheckWindow();
    }

    public sealed class OpenLine : Layout
    {
        public override void Refresh()
        {
            base.Refresh();
            var list = Object.Above<Container>()!;
            list.ModifyRect(Index, new(list.GetRect(Index).Position, new(Width, 700)));
        }
    }

    [Fact]
    public void A_row_that_opens_as_the_list_is_filled_again_leaves_no_other_behind()
    {
        var open = Templates.Parse("<OpenLine size='600 100'/>")!.Get<Layout>()!;
        string[] others = ["a", "b", "c", "d", "e", "f", "g", "h"];
        list.PushList(others, row);
        Loop.Step();
        list.Clear();
        list.Push("open", open);
        list.PushList(others, row);
        Loop.Step();
        CheckWindow();
        Assert.Equal(["open", "a", "b", "c"], Live.Select(static view => view.Data));
    }

    [Fact]
    public void A_row_may_refuse_to_go()
    {
        list.PushList(Enumerable.Repeat("", 100), row);
        Loop.Step();
        var first = (Line)list.Instances.First()!;
        first.Stays = true;
        ScrollTo(5000);
        Assert.Same(first, list.Instances.First());
        Assert.Equal("", first.Data);

        // The view also keeps its place when another entry changes its size.
        var place = RectTransformUtilities.GetRelativePosition(list.Content, first.RectTransform);
        list.ModifyRect(60, new(list.GetRect(60).Position, new(600, 700)));
        Loop.Step();
        Assert.Equal(place, RectTransformUtilities.GetRelativePosition(list.Content, first.RectTransform));
    }

    [Fact]
    public void A_list_may_lie_on_its_side()
    {
        (scroll.Horizontal, scroll.Vertical) = (true, false);
        var place = scroll.Content;
        (place.AnchorMin, place.AnchorMax, place.Pivot, place.SizeDelta) = (Vector2.Zero, Vector2.UnitY, new(0, 0.5f), Vector2.Zero);
        list.ChildLayout = new GridLayout(2) { CellSize = new(200, 400), Options = new(new(20, 20), new(10, 10)) };
        list.PushHeader("side", header);
        list.PushList(Enumerable.Range(0, 200), row);
        place.AnchoredPosition = new(-2000, 0);
        Loop.Step();
        Assert.Equal(2000, list.ViewRect.X);
        CheckWindow();
        Assert.Equal(new Vector2(0, 0), RectTransformUtilities.GetRelativePosition(scroll.Viewport, list.CurrentHeader!.RectTransform));
    }
}
