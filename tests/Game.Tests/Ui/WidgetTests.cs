using System.Numerics;
using Hollyrest;
using Stage;

public class WidgetTests : StageTest
{
    readonly Canvas canvas;

    public WidgetTests() => canvas = Canvas.Create();

    SceneObject Make(string markup) => Templates.Parse(markup)!.Copy(canvas.Object);

    [Fact]
    public void A_switch_follows_taps_and_pulls()
    {
        var item = Make("<SnapSlider style='snap'/>");
        var (snap, slider) = (item.Get<SnapSlider>()!, item.Below<Slider>()!);
        var told = new List<bool>();
        snap.IsOnChanged = told.Add;
        Vector2 left = slider.Rectangle.WorldArea.Center - new Vector2(40, 0), right = left + new Vector2(80, 0);

        Finger.Tap(left);
        Frames(20);
        Assert.Equal((1, true), (slider.Value, snap.IsOn));
        // A tap toggles the slider on either side, also on the one where the handle is.
        Finger.Tap(right);
        Frames(20);
        Assert.Equal((0, false), (slider.Value, snap.IsOn));
        Finger.Drag(left, left + new Vector2(50, 0));
        Frames(20);
        Assert.Equal((1, true), (slider.Value, snap.IsOn));
        Finger.Drag(right, right - new Vector2(30, 0));
        Frames(20);
        Assert.Equal((1, true), (slider.Value, snap.IsOn));
        Assert.Equal([true, false, true], told);
        snap.SetSliderImmediate(false);
        Assert.Equal((0, 3), (slider.Value, told.Count));
    }

    [Fact]
    public void A_picture_is_cropped_where_it_scrolls_past_the_line()
    {
        canvas.OwnSize = (375, 812); // half a pixel a unit
        var page = Make("""
            <Object>
              <Object name="target" pivot="0.5 1" size="100 100" position="0 100"/>
              <RawImageScrollMask root="#root" image="#picture" topAnchor="true"><Object field="pivot" position="0 100"/></RawImageScrollMask>
              <Object name="root" size="100 200"><Image name="picture"/></Object>
            </Object>
            """);
        var (mask, root, picture) = (page.Below<RawImageScrollMask>()!, page.Find("root")!.Rectangle!, page.Find("picture")!.Get<Image>()!);
        mask.Set(page.Find("target")!.Rectangle!, null, 200, 0);
        page.Find("target")!.Rectangle!.AnchoredPosition = new(0, 50);
        mask.OnValueChanged(default);
        Assert.Equal((150, -50, 0.75f), (root.Height, root.LocalPosition.Y, picture.Part.Height));
        page.Find("target")!.Rectangle!.AnchoredPosition = new(0, -500);
        mask.OnValueChanged(default);
        Assert.Equal((0, 0), (root.Height, picture.Part.Height));
        mask.Clear();
        Assert.Equal((200, 0, 1), (root.Height, root.LocalPosition.Y, picture.Part.Height));
    }

    [Fact]
    public void Another_style_is_copied_part_by_part()
    {
        var button = Make("""
            <ButtonStyle>
              <Box field='bg shadow' color='leaf'><With><ProceduralImageShadow effectColor='shade' softness='4'/></With></Box>
              <Label field='label' text='Buy'/>
            </ButtonStyle>
            """).Get<ButtonStyle>()!;
        var red = Make("""
            <ButtonStyle>
              <Box field='bg shadow' color='#FF0000'><With><ProceduralImageShadow effectColor='#00FF00' softness='9'/></With></Box>
              <Label field='label' color='#0000FF'/>
            </ButtonStyle>
            """).Get<ButtonStyle>()!;
        var bare = Make("<ButtonStyle><Label field='label'/></ButtonStyle>").Get<ButtonStyle>()!;
        var (box, label) = (button.Object.Below<Box>()!, button.Object.Below<Label>()!);

        button.Set(red);
        Assert.Equal((Color.Parse("#FF0000"), Color.Parse("#00FF00"), 9, "Buy"), (box.Color, box.Shadows[0].Color, box.Shadows[0].Softness, label.Text));
        Assert.Equal(Color.Parse("#0000FF"), label.Color);
        button.Set(bare);
        Assert.Equal((false, 0), (box.Enabled, box.Shadows.Count));
        button.Set(red);
        Assert.True(box.Enabled);
    }

    [Theory]
    [InlineData("CenterRight", 105, 0)]
    [InlineData("CenterLeft", -5, 0)]
    [InlineData("UpperRight", 105, 30)]
    public void A_mark_keeps_beside_its_text(string align, float x, float y)
    {
        var mark = Make($"""
            <Object>
              <Label name='text' anchor='center' pivot='0 0.5' text='Letters' wrap='false'/>
              <RectTransformOffsetter label='#text' align='{align}' offset='5 0'/>
            </Object>
            """).Below<RectTransformOffsetter>()!;
        var label = canvas.Object.Find("text")!.Get<Label>()!;
        mark.Refresh();
        var expected = new Vector2(x > 0 ? label.PreferredWidth + 5 : x, y > 0 ? label.PreferredHeight / 2 : 0);
        Assert.Equal(expected, mark.Object.LocalPosition.AsVector2());
    }

    [Fact]
    public void Labels_take_the_width_of_their_texts_within_limits()
    {
        var label = Make("<Label size='28'/>").Get<Label>()!;
        Assert.Equal(80, TmpUtils.SetTextAndWidth(label, "Aster", 100, 80));
        Assert.Equal(label.PreferredWidth, TmpUtils.SetTextAndWidth(label, "Aster"));
        Assert.Equal(label.PreferredWidth, TmpUtils.CalculateLabelSize(label, 0), 3f);
        TmpUtils.SetTag(label, label.Rectangle, "", 12, 40);
        Assert.Equal(64, label.Rectangle.Width);
    }

    [Fact]
    public void Pressing_a_tab_scrolls_to_its_section_and_the_last_one_to_the_end()
    {
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        var page = Make("""
            <ScrollSelect scrollRect="#scroll" container="#container">
              <ScrollView name="scroll" style="list" margin="0 200 0 0"/>
              <Selector style="tabs" anchor="top stretch"/>
            </ScrollSelect>
            """);
        var (select, scroll, list, tabs) = (page.Get<ScrollSelect>()!, page.Below<ScrollView>()!, page.Below<Container>()!, page.Below<Selector>()!);
        list.PushList(Enumerable.Range(0, 60), Templates.Parse("<Layout size='700 100'/>")!.Get<Layout>());
        select.SetData((new List<string> { "A", "B", "C" }, new List<int> { 0, 20, 55 }));
        select.WaitForHeaderSelector();
        Frames(2);
        select.SetSelector();
        foreach (var (tab, expected) in new[] { (1, 2000f), (2, 6000f - 1424), (0, 0f) })
        {
            Finger.Tap(tabs.Tabs[tab]);
            Frames(60);
            Assert.Equal(expected, scroll.Content.AnchoredPosition.Y);
        }
    }

    [Theory]
    // Number of rows. Five fit into the window; with more, only the first section can scroll to its top.
    [InlineData(5)]
    [InlineData(25)]
    [InlineData(40)]
    public void A_tab_that_was_pressed_stays_selected_though_its_section_cannot_come_to_the_top(int rows)
    {
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        var page = Make("""
            <Object>
              <ScrollView name="scroll" margin="0 200 0 0">
                <With><ScrollAutoSelect scrollRect="#scroll" selector="#tabs" container="#rows"/></With>
                <Container name="rows" anchor="top stretch"/>
              </ScrollView>
              <Selector name="tabs" style="tabs" autoSelect="#scroll" anchor="top stretch"/>
            </Object>
            """);
        var (scroll, list, tabs, auto) = (page.Below<ScrollView>()!, page.Below<Container>()!, page.Below<Selector>()!, page.Below<ScrollAutoSelect>()!);
        list.PushList(Enumerable.Range(0, rows), Templates.Parse("<Layout size='700 100'/>")!.Get<Layout>());
        int[] starts = [0, rows - 3, rows - 1];
        auto.SetData(starts.ToList());
        tabs.SetData(new List<string> { "A", "B", "C" });
        tabs.Set(0);
        tabs.OnTabPressed += tab => list.ScrollTo(starts[tab]);
        foreach (int tab in new[] { 2, 1, 0, 1 })
        {
            Finger.Tap(tabs.Tabs[tab]);
            Frames(90);
            Assert.Equal(tab, tabs.SelectedIndex);
        }
        // While the list is being refilled it has no sections. The selected tab stays.
        list.Clear();
        Frames(3);
        Assert.Equal(1, tabs.SelectedIndex);
    }
}
