using System.Numerics;
using Hollyrest;
using Stage;

public class TutorialTests : GameTest
{
    readonly SceneObject list, view;

    public TutorialTests()
    {
        list = Templates.Parse("""
            <ScrollView size="600 800">
              <Object name="content" anchor="top stretch" height="2000">
                <Image name="before" anchor="top stretch" height="100"/>
                <Image name="view" anchor="top stretch" height="100" margin="20 200"><ScrollView name="inner"><Image/></ScrollView></Image>
                <Image name="after" anchor="top stretch" height="100"/>
              </Object>
            </ScrollView>
            """)!.Copy(canvas.Layers.Screens.Object);
        view = list.Find("view")!;
        Frames(1);
    }

    TutorialHighlight Layer => canvas.Layers.Tutorial;

    [Fact]
    public void A_lifted_view_stays_where_it_is_and_comes_back_to_where_it_was()
    {
        var (area, place) = (view.Rectangle!.WorldArea, view.LocalPosition);
        TutorialHighlight.RaiseUI(view, noBlocker: true, freezeScroll: true);
        Assert.False(Layer.IsDim);
        TutorialHighlight.RaiseUI(view);
        Assert.Equal((Layer.Object, true), (view.Parent, Layer.IsDim));
        CheckSame(area);
        Assert.False(view.Find("inner")!.Get<ScrollView>()!.Enabled);
        TutorialHighlight.ReturnUI(view);
        Assert.Equal((1, place, false), (view.SiblingIndex, view.LocalPosition, Layer.Blocked));
        CheckSame(area);
        Assert.True(view.Find("inner")!.Get<ScrollView>()!.Enabled);

        void CheckSame(Rect area)
        {
            Assert.Equal(area.X, view.Rectangle!.WorldArea.X, 0.01);
            Assert.Equal(area.Y, view.Rectangle.WorldArea.Y, 0.01);
            Assert.Equal(area.Width, view.Rectangle.WorldArea.Width, 0.01);
        }
    }

    [Fact]
    public void A_view_whose_list_is_gone_goes_too()
    {
        TutorialHighlight.RaiseUI(view);
        list.Destroy();
        Frames(1);
        Layer.Clear();
        Assert.False(view.Exists());
        Assert.Equal(["Warning: destroying a possibly pooled object"], TakeErrors());
    }

    [Fact]
    public void A_lifted_button_goes_along_when_the_window_changes()
    {
        var bar = Templates.Parse("<Object anchor='bottom stretch' height='100'><Image name='next' anchor='right' size='80 80' margin='0 0 20 0'/></Object>")!
            .Copy(canvas.Layers.Screens.Object);
        var next = bar.Find("next")!;
        TutorialHighlight.RaiseUI(next);
        var words = Templates.Parse("<Image size='80 80'/>")!.Copy(Layer.Object);
        canvas.Layers.Canvas.OwnSize = (1000, 1000);
        Frames(20);
        Assert.True(words.SiblingIndex > next.SiblingIndex);
        float right = canvas.Layers.Screens.WorldArea.XMax - 20 * next.WorldScale.X;
        Assert.Equal((Layer.Object, true), (next.Parent, MathF.Abs(right - next.Rectangle!.WorldArea.XMax) < 0.1f));
        canvas.Layers.Canvas.OwnSize = (375, 812);
        TutorialHighlight.ReturnUI(next);
        Assert.Equal(canvas.Layers.Screens.WorldArea.XMax - 20 * next.WorldScale.X, next.Rectangle.WorldArea.XMax, 0.1f);
    }

    public sealed class Bed : Layout { }

    [Theory]
    // "Bed" is the whole row, "water" a part of it.
    [InlineData("Bed")]
    [InlineData("water")]
    public void A_list_may_be_filled_anew_while_something_is_lifted_out_of_it(string lifted)
    {
        var page = Templates.Parse("<ScrollView anchor='top' size='700 800'><Container anchor='top stretch'/></ScrollView>")!
            .Copy(canvas.Layers.Screens.Object);
        var beds = page.Below<Container>()!;
        Fill(10);
        var row = beds.GetInstance(2)!;
        var item = lifted == "Bed" ? row.Object : row.Object.Find(lifted)!;
        TutorialHighlight.RaiseUI(item);
        canvas.Layers.Canvas.OwnSize = (1500, 1624);
        Frames(1);
        page.Rectangle!.Width = 900;
        Fill(8);
        Assert.Equal((Layer.Object, true, true), (item.Parent, Layer.IsDim, row.Data == beds[2]));
        Assert.All(Enumerable.Range(0, 8), index => Assert.NotNull(beds.Instances.ElementAt(index)));
        if (row.Object == item) Assert.Equal(beds.GetInstance(1)!.Rectangle.WorldArea.Y, item.Rectangle!.WorldArea.YMax, 0.01f);
        Fill(2);
        Assert.False(Layer.Blocked);
        Assert.False(item.IsActive);
        Assert.Equal(2, beds.Content.Object.Children.Count);

        void Fill(int count)
        {
            beds.Clear();
            beds.PushList(Enumerable.Range(0, count).Select(static _ => new object()), template.Get<Layout>());
            beds.RefreshLayouts();
            Frames(2);
        }
    }

    readonly SceneObject template = Templates.Parse("<Bed size='700 100'><Image name='water' size='60 60'/></Bed>")!;

    [Fact]
    public void The_card_of_a_row_keeps_to_it_when_the_window_changes()
    {
        var page = Templates.Parse("<ScrollView anchor='top' size='700 800'><Container anchor='top stretch'/></ScrollView>")!
            .Copy(canvas.Layers.Screens.Object);
        var beds = page.Below<Container>()!;
        beds.PushList([new object()], Templates.Parse("<Bed size='700 100'><Image name='card'/></Bed>")!.Get<Layout>());
        beds.RefreshLayouts();
        Frames(2);
        var row = beds.GetInstance(0)!.Rectangle;
        var card = row.Object.Find("card")!;
        TutorialHighlight.RaiseUI(card);
        canvas.Layers.Canvas.OwnSize = (1500, 1624);
        Frames(20);
        Assert.Equal(Layer.Object, card.Parent);
        Assert.Equal(row.WorldArea.Width, card.Rectangle!.WorldArea.Width, 0.1f);
        Assert.Equal(row.WorldArea.Height, card.Rectangle.WorldArea.Height, 0.1f);
    }

    [Fact]
    public void All_input_is_free_again_after_the_last_deadline_whoever_forgot_to_say()
    {
        Layer.ToggleInputBlocker(true, 5);
        Layer.ToggleInputBlocker(true, 5);
        Layer.ToggleInputBlocker(false);
        Assert.True(Layer.Blocked);
        Frames(49, 0.1);
        Assert.True(Layer.Blocked);
        Frames(3, 0.1);
        Assert.False(Layer.Blocked);
    }
}
