using System.Numerics;
using Hollyrest;
using Stage;

/// Animations that views start, stop and wait for.
public class ProgressTests : StageTest
{
    readonly Canvas canvas;

    public ProgressTests()
    {
        canvas = Canvas.Create();
        // The first frame installs the synchronisation context: from here on, awaits continue on this thread, within frames.
        Loop.Step();
    }

    T Make<T>(string markup) where T : Component => Templates.Parse(markup)!.Copy(canvas.Object).Get<T>()!;

    [Fact]
    public void Who_plays_an_animation_hears_whether_it_came_to_its_end()
    {
        var resize = Make<SingleRectSizeAnim>(
            "<SingleRectSizeAnim target='300 100' duration='0.2'><Image field='rectTransform' size='100 100'/></SingleRectSizeAnim>");
        var first = resize.Play();
        Frames(3);
        var second = resize.Play();
        Assert.False(Complete(first));
        Assert.True(Complete(second));
        Assert.Equal(new Vector2(300, 100), resize.Object.Find("rectTransform")!.Rectangle!.Size);
        var third = resize.Play();
        resize.Object.Destroy();
        Assert.False(Complete(third));
    }

    enum Step { Empty, Uploading, Done }

    sealed class StepAnimation : LayoutItemStateAnimation<Step>;

    [Fact]
    public void What_a_state_hides_goes_once_its_animation_is_over_unless_it_is_wanted_again()
    {
        var bar = Make<StepAnimation>("""
            <StepAnimation enabledStates="Uploading, Done">
              <SingleRectSizeAnim field="off" duration="0.2"><Image field="rectTransform"/></SingleRectSizeAnim>
            </StepAnimation>
            """);
        bar.Play(Step.Empty);
        Frames(5);
        bar.Play(Step.Done);
        Frames(30);
        Assert.True(bar.Object.ActiveSelf);
        bar.Play(Step.Empty);
        Assert.True(bar.Object.ActiveSelf);
        Frames(30);
        Assert.False(bar.Object.ActiveSelf);
        bar.SetActiveImmediate(true);
        Assert.True(bar.Object.ActiveSelf);
    }

    [Fact]
    public void A_number_counts_through_whole_ones_and_jumps_to_its_end_when_it_is_stopped()
    {
        var counter = Make<CountingLabelAnimation>("""
            <CountingLabelAnimation duration="1" setToWidth="true" backgroundPadding="10">
              <Label field="label"/><Box field="labelBackground"/>
            </CountingLabelAnimation>
            """);
        var (label, background) = (counter.Object.Below<Label>()!, counter.Object.Below<Box>()!);
        counter.Set("{0} left", 10);
        Assert.Equal("10 left", label.Text);
        counter.Play(10, -10);
        Frames(37);
        Assert.Equal("-2 left", label.Text);
        Assert.Equal(label.PreferredWidth + 20, background.Rectangle.Width, 0.01f);
        counter.Stop();
        Assert.Equal("-10 left", label.Text);
        counter.Play(0, 100);
        counter.Set("{0}", 7);
        Frames(90);
        Assert.Equal("7", label.Text);
    }

    [Fact]
    public void A_slide_repeats_with_pauses_and_is_back_at_its_start_when_it_is_hidden()
    {
        var slide = Make<RepeatingSlideAnimation>("""
            <RepeatingSlideAnimation endingPosition="100 0" runtime="0.5" repeatDelay="0.5" curve="0 0, 0.5 2, 1 1">
              <Image field="transformToMove"/>
            </RepeatingSlideAnimation>
            """);
        var place = slide.Object.Find("transformToMove")!.Rectangle!;
        int passes = 0;
        slide.OnCurveComplete = () => passes++;
        Frames(20);
        Assert.Equal(100, place.AnchoredPosition.X);
        Frames(110);
        Assert.Equal(2, passes);
        slide.Object.ActiveSelf = false;
        Assert.Equal(0, place.AnchoredPosition.X);
        slide.PlayOnEnable = false;
        slide.Object.ActiveSelf = true;
        slide.PlayAnimationOnce();
        Frames(200);
        Assert.Equal(3, passes);
    }

    [Fact]
    public void A_lantern_swings_to_both_sides_less_and_less()
    {
        var lantern = Make<DangleAnimation>("<DangleAnimation startingAngle='40' angleShift='5' delay='0.5' dangleDuration='2' halfPeriod='0.5'/>");
        float Angle() => (lantern.Object.LocalAngles.Z + 180) % 360 - 180 - 5;
        lantern.TriggerDangleAnimation();
        Frames(20);
        Assert.Equal(40, Angle(), 0.1f);
        Frames(40);
        Assert.Equal(-30, Angle(), 1f);
        Frames(30);
        Assert.Equal(20, Angle(), 1f);
        Frames(90);
        Assert.Equal(0, Angle(), 0.1f);
    }

    [Theory]
    [InlineData("controlled='true'", 2, -160)]
    [InlineData("", 30, 0)]
    [InlineData("", 120, 160)]
    [InlineData("", 210, 0)]
    public void A_sheen_crosses_once_in_an_interval_and_waits_beyond_the_edge(string attributes, int frames, float expected)
    {
        var sheen = Make<RepeatingLightSheenAnimation>($"""
            <RepeatingLightSheenAnimation size="200 50" area="#self" name="self" {attributes}>
              <Image field="lightSheen" size="20 50"/>
            </RepeatingLightSheenAnimation>
            """);
        // The constructor has already stepped one frame, which counts.
        Frames(frames - 1);
        float Place() => sheen.Object.Find("lightSheen")!.Rectangle!.AnchoredPosition.X;
        Assert.Equal(expected, Place(), 0.1f);
        if (!sheen.Controlled) return;
        sheen.ControlledRepeatSheen(0.5f, loop: true);
        Frames(100);
        Assert.Equal(160, Place());
        Frames(130);
        Assert.InRange(Place(), -160, 159);
        sheen.Enabled = false;
        Assert.Equal(-160, Place());
    }
}
