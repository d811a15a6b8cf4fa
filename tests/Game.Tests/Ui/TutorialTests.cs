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
        TutorialHighlight.RaiseUI(view, freezeScroll: true);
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
