using System.Numerics;
using Hollyrest;
using Stage;

/// Lists that scroll to their entries, and entries that grow, shrink and change places.
public class ListMotionTests : StageTest
{
    const float Height = 1000, Row = 100;

    readonly ScrollView scroll;
    readonly Container list;
    readonly Layout row = Templates.Parse("<Layout size='600 100'><Image name='part' anchor='top' size='50 50'/></Layout>")!.Get<Layout>()!;

    public ListMotionTests()
    {
        // The canvas scale is two pixels per unit.
        var canvas = Canvas.Create();
        canvas.OwnSize = (1500, 3248);
        var page = Templates.Parse($"<ScrollView size='600 {Height}'><With><Mask/></With><Container anchor='top stretch'/></ScrollView>")!.Copy(canvas.Object);
        (scroll, list) = (page.Get<ScrollView>()!, page.Below<Container>()!);
        Fill(100);
    }

    void Fill(int count)
    {
        list.Clear();
        list.PushList(Enumerable.Range(0, count), row);
        Loop.Step();
    }

    float Scrolled => scroll.Content.AnchoredPosition.Y;

    [Theory]
    [InlineData(0, 5000, 5000, 0.2)]
    [InlineData(300, 0, 0, 0.3)]
    [InlineData(5000, 0, 0, 0.4)]
    [InlineData(0, 99999, 9000, 0.2)]
    [InlineData(0, -50, 0, 0.2)]
    public void A_list_scrolls_as_far_as_it_reaches(float from, float to, float end, double seconds)
    {
        scroll.SetPosition(from);
        Assert.Equal(seconds, scroll.Goto(to).TotalDuration, 0.001);
        Frames(30);
        Assert.Equal(end, Scrolled, 0.5f);
    }

    [Theory]
    [InlineData(20, 100, false, 2000)]
    [InlineData(29, 100, false, 2000)]
    [InlineData(10, 100, false, 1000)]
    [InlineData(35, 100, false, 2600)]
    [InlineData(40, 1500, false, 4000)]
    [InlineData(40, 1500, true, 4500)]
    public void A_place_comes_into_view_by_the_shortest_way(int index, float length, bool favorBottom, float end)
    {
        scroll.SetPosition(2000);
        var way = list.ScrollToVisible(list.GetRect(index) with { Height = length }, favorBottom);
        Assert.Equal(end != 2000, way is not null);
        Frames(30);
        Assert.Equal(end, Scrolled);
    }

    [Theory]
    [InlineData(1825, 1780)]
    [InlineData(1800, 1780)]
    [InlineData(1300, 1300)]
    [InlineData(820, 870)]
    [InlineData(850, 870)]
    public void An_element_comes_into_full_view_with_some_room(float from, float end)
    {
        // The element is the upper 50 units of row 18, which begins at 1800.
        scroll.SetPosition(from);
        Loop.Step();
        var part = list.GetInstance(18)!.Object.Find("part")!.Add<AutoScrollIntoView>();
        Assert.Equal(from == end, part.ObjectIsFullyVerticallyVisible());
        part.ScrollIntoView(20);
        Frames(30);
        Assert.Equal(end, Scrolled, 0.1f);
        Assert.True(part.ObjectIsFullyVerticallyVisible());
    }

    [Fact]
    public void What_a_held_header_covers_comes_out_below_it()
    {
        list.Clear();
        list.PushHeader("", row);
        list.PushList(Enumerable.Range(0, 30), row);
        scroll.SetPosition(1050);
        Loop.Step();
        var covered = list.GetInstance(11)!.Rectangle;
        Assert.False(scroll.ObjectIsFullyVerticallyVisible(covered));
        scroll.ScrollRectIntoFullVerticalView(covered, 20);
        Frames(30);
        Assert.Equal(980, Scrolled, 0.1f);
    }

    [Theory]
    [InlineData(180, false)]
    [InlineData(20, false)]
    [InlineData(180, true)]
    [InlineData(20, true)]
    public void A_row_changes_its_length_and_the_list_stays_whole(float length, bool isStopped)
    {
        var change = list.AnimateRectSize(3, length, 0.5f);
        Frames(2);
        // A row that gets longer extends the scroll range at the start of the animation.
        if (length > Row) Assert.Equal(10_080, list.Size, 0.01f);
        Frames(10);
        Assert.InRange(list.GetRect(4).Y, 321, 479);
        if (isStopped) change.Kill();
        Frames(30);
        if (!isStopped) Assert.Equal(300 + length, list.GetRect(4).Y, 0.01f);
        Assert.Equal(list.GetRect(99).YMax, list.Size, 0.01f);
    }

    [Fact]
    public void A_list_that_is_filled_anew_has_nothing_to_do_with_what_moved_before()
    {
        list.AnimateRectSize(3, 180, 0.5f);
        list.AnimateRect(5, new(0, 0, 600, 300), 0.5f, Ease.Linear);
        list.TweenPositions(0, 1, 0.5f);
        Frames(10);
        Fill(8);
        Frames(40);
        Assert.Equal(Enumerable.Range(0, 8).Select(static i => (i, (object?)i, i * Row)),
            Enumerable.Range(0, 8).Select(i => (list.GetInstance(i)!.Index, list[i], list.GetRect(i).Y)));
        Assert.Equal(800, list.Size);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Rows_change_places(bool slowly)
    {
        list.ModifyRect(1, list.GetRect(1) with { Height = 160 });
        Loop.Step();
        var (first, second) = (list.GetInstance(0)!, list.GetInstance(1)!);
        if (slowly) list.TweenPositions(0, 1, 0.3f);
        else list.SwapPositions(0, 1);
        Frames(30);
        Assert.Equal((1, 0, 1, 0), (first.Index, second.Index, list[0], list[1]));
        Assert.Equal((new Rect(0, 0, 600, 160), new Rect(0, 160, 600, 100)), (list.GetRect(0), list.GetRect(1)));
        Assert.Equal(-160, RectTransformUtilities.GetRelativePosition(scroll.Content, first.RectTransform).Y, 0.01f);
    }

    [Theory, InlineData(0, 3, new[] { 1, 2, 3, 0 }), InlineData(3, 1, new[] { 0, 3, 1, 2 }), InlineData(2, 2, new[] { 0, 1, 2, 3 })]
    public void A_row_passes_one_neighbour_after_the_other(int from, int to, int[] expected)
    {
        var move = StorePopupAnimation.MoveStoreItemBellowIndex(list, from, to, 0.6f);
        Frames(30);
        Assert.Equal(from == to, move.IsCompleted);
        Frames(15);
        Assert.True(move.IsCompletedSuccessfully);
        Assert.Equal(expected, Enumerable.Range(0, 4).Select(i => (int)list[i]!));

        StorePopupAnimation.MoveStoreItemBellowIndex(list, to, from);
        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 4).Select(i => (int)list[i]!));
    }
}
