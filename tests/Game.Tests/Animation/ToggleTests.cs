using System.Numerics;
using Hollyrest;
using Stage;

public class ToggleTests : StageTest
{
    readonly Canvas canvas;

    // A field initialiser would run before the base constructor, which resets the scene.
    public ToggleTests() => canvas = Canvas.Create();

    T Make<T>(string markup) where T : Component => Templates.Parse(markup)!.Copy(canvas.Object).Below<T>(inactive: true)!;

    public static TheoryData<string> Family => new()
    {
        { "<ToggleAlpha start='0.2' target='1'><With><CanvasGroup/></With></ToggleAlpha>" },
        { "<ToggleSizeAnim start='100 100' target='300 200'/>" },
        { "<ToggleRot start='0 0 0' target='0 0 90'/>" },
        { "<ToggleScaleAnim close='0 0 0' open='1 1 1'><Image field='rectTransform'/></ToggleScaleAnim>" },
        { "<ToggleImageColor start='#000000' target='#FF0000'><Image field='image'/></ToggleImageColor>" },
        { "<ToggleImageColorAlpha start='0' target='1'><Image field='image'/></ToggleImageColorAlpha>" },
        { "<ToggleColorAnim close='#000000' open='#FF0000'><Box field='graphic shadow'><With><ProceduralImageShadow/></With></Box></ToggleColorAnim>" },
        { "<ToggleShadowAlpha close='0.1' open='0.5'><Box field='proceduralImageShadow'><With><ProceduralImageShadow/></With></Box></ToggleShadowAlpha>" },
        {
            "<ToggleCrossFadeAnim><Object field='start'><With><CanvasGroup/></With></Object>"
            + "<Object field='target'><With><CanvasGroup/></With></Object></ToggleCrossFadeAnim>"
        },
        { "<Object><Object name='open' position='100 50'/><Object name='close'/><TogglePos size='10 10' open='#open' close='#close'/></Object>" },
        {
            "<Object><Object name='a' position='100 50' size='30 30'/><Object name='b' size='9 9'/>"
            + "<ToggleTransformAnim size='10 10' open='#a' close='#b'/></Object>"
        },
        { "<Object><Object name='a' anchor='left' size='30 30'/><Object name='b' margin='40'/><ToggleRectTransformAnim openRT='#a' closeRT='#b'/></Object>" },
    };

    /// Everything about the tree that a toggle may have changed.
    static string Look(SceneObject item) => string.Join('\n', item.AllBelow<Component>(inactive: true).Select(static one =>
        $"{one.Rectangle.Size:0.00} {one.Object.LocalPosition:0.00} {one.Object.LocalScale:0.00} {one.Object.LocalAngles:0.0} "
        + $"{(one as Graphic)?.Color} {(one as CanvasGroup)?.Alpha} {(one as ProceduralImageShadow)?.EffectColor} {(one as Box)?.Shadows.FirstOrDefault()}"));

    [Theory, MemberData(nameof(Family))]
    public void Playing_ends_where_setting_leads(string markup)
    {
        var toggle = Make<ToggleAnimation>(markup);
        var tree = toggle.Object.Parent == canvas.Object ? toggle.Object : toggle.Object.Parent!;
        toggle.Set(true);
        string open = Look(tree);
        toggle.Set(false);
        string closed = Look(tree);
        Assert.NotEqual(open, closed);

        toggle.Play();
        Frames(12);
        Assert.NotEqual(open, Look(tree));
        Frames(13);
        Assert.Equal((true, open), (toggle.IsOpen, Look(tree)));
        toggle.Play();
        Frames(30);
        Assert.Equal((false, closed), (toggle.IsOpen, Look(tree)));
    }

    [Fact]
    public void A_toggle_that_has_nothing_to_do_builds_nothing()
    {
        var toggle = Make<ToggleAlpha>("<ToggleAlpha start='0' target='1'><With><CanvasGroup/></With></ToggleAlpha>");
        toggle.Play(true);
        Assert.Null(toggle.Sequence);
        Make<ToggleAlpha>("<ToggleAlpha start='0' target='1'/>").Play(true);
    }

    [Fact]
    public void Cards_change_places_and_come_back()
    {
        var swap = Make<ToggleCardSwapAnim>("""
            <ToggleCardSwapAnim>
              <Object field="topPositions" position="0 0"/><Object field="topPositions" position="200 0"/><Object field="topPositions" position="10 10"/>
              <Object field="bottomPositions" position="10 10"/>
              <Object field="bottomPositions" position="-200 0"/><Object field="bottomPositions" position="0 0"/>
              <Image field="bottom" size="100 100"/><Image field="top" size="100 100"/>
            </ToggleCardSwapAnim>
            """);
        SceneObject top = swap.Object.Find("top")!, bottom = swap.Object.Find("bottom")!;
        swap.Set(true);
        swap.Play(true);
        Frames(50);
        Assert.Equal((new Vector3(10, 10, 0), Vector3.Zero), (top.LocalPosition, bottom.LocalPosition));
        Assert.True(top.SiblingIndex < bottom.SiblingIndex);
        swap.Play(false);
        Frames(50);
        Assert.Equal((Vector3.Zero, new Vector3(10, 10, 0)), (top.LocalPosition, bottom.LocalPosition));
        Assert.True(top.SiblingIndex > bottom.SiblingIndex);
    }

    [Fact]
    public void A_pop_ends_at_full_size_and_tells_once()
    {
        var pop = Make<BasicScaleAnimation>("""
            <BasicScaleAnimation activateOnEnable="false" animateInRuntime="0.5" animateInScaleCurve="0 0, 0.6 1.2, 1 0.9">
              <Image field="transformToAnimate"/>
            </BasicScaleAnimation>
            """);
        var item = pop.Object.Find("transformToAnimate")!;
        int told = 0;
        pop.OnComplete = () => told++;
        pop.Play();
        Frames(20);
        Assert.Equal(1.2f, item.LocalScale.X, 0.1f);
        pop.Play(0.2f);
        Assert.Equal((1, 0), (item.LocalScale.X, told));
        Frames(60);
        pop.Play();
        Frames(60);
        Assert.Equal((1, 1), (item.LocalScale.X, told));
    }

    [Fact]
    public void What_bounces_in_is_hidden_once_it_has_scaled_out()
    {
        var bounce = Make<BounceInAnimation>("""
            <BounceInAnimation animateInRuntime="0.3" animateOutRuntime="0.3" animateInScaleCurve="0 0, 1 1" animateOutScaleCurve="0 1, 1 0">
              <Image field="transformToAnimate"/>
            </BounceInAnimation>
            """);
        var item = bounce.Object.Find("transformToAnimate")!;
        bounce.Set(false);
        Assert.False(item.ActiveSelf);
        bounce.Play();
        Frames(30);
        Assert.Equal((true, 1), (item.ActiveSelf, item.LocalScale.X));
        bounce.Play();
        Frames(10);
        Assert.True(item.ActiveSelf);
        Frames(20);
        Assert.Equal((false, 0), (item.ActiveSelf, item.LocalScale.X));
        bounce.Play();
        bounce.Object.ActiveSelf = false;
        Assert.Equal((false, false), (bounce.IsOpen, item.ActiveSelf));
    }
}
