using System.Numerics;
using Hollyrest;
using Stage;

/// Tests animations that draw attention to a view or show that something is loading.
public class AttentionTests : StageTest
{
    readonly Canvas canvas;

    public AttentionTests() => canvas = Canvas.Create();

    T Make<T>(string markup) where T : Component => Templates.Parse(markup)!.Copy(canvas.Object).Get<T>()!;

    [Fact]
    public void A_pulse_waits_swells_once_and_stops_where_its_curves_end()
    {
        var pulse = Make<GenericAreaPulse>("""
            <GenericAreaPulse startDelaySeconds="0.5" targetScaleMax="2 3" imageScaleCurve="0 0, 1 1" alphaCurve="0 0, 0.5 1, 1 0.25">
              <Image field="pulseImage canvasGroup" CanvasGroup.alpha="1"/>
            </GenericAreaPulse>
            """);
        var (image, group) = (pulse.Object.Below<Image>()!, pulse.Object.Below<CanvasGroup>()!);
        pulse.PlayOnce();
        Frames(28);
        Assert.Equal(0, group.Alpha);
        Frames(30);
        Assert.InRange(group.Alpha, 0.5f, 1);
        Frames(60);
        Assert.Equal((0.25f, new Vector3(2, 3, 1)), (group.Alpha, image.Object.LocalScale));

        // A pulse that is stopped during its start delay never plays.
        pulse.Play();
        pulse.KillSequence();
        Frames(120);
        Assert.Equal((0, Vector3.Zero), (group.Alpha, image.Object.LocalScale));
        pulse.Play();
        Frames(60);
        pulse.Object.ActiveSelf = false;
        Assert.Equal(0, group.Alpha);
    }

    [Fact]
    public void A_sheen_goes_round_facing_outwards_and_leaves_other_tweens_alone()
    {
        var shine = Make<GenericRadialShine>("""
            <GenericRadialShine duration="4">
              <Object field="center"/>
              <Object field="pathPoints" position="100 0"/><Object field="pathPoints" position="0 100"/><Object field="pathPoints" position="-100 0"/>
              <Image field="sheen canvasGroup" CanvasGroup.alpha="1"/>
            </GenericRadialShine>
            """);
        var (sheen, group, usual) = (shine.Object.Find("sheen")!, shine.Object.Below<CanvasGroup>()!, Ease.Default);
        Frames(121);
        Assert.Equal(0, Vector3.Distance(new(0, 100, 0), sheen.LocalPosition), 5f);
        Assert.Equal(0, sheen.LocalAngles.Z, 3f);
        Assert.Equal(1, group.Alpha);
        Frames(110);
        Assert.InRange(group.Alpha, 0, 0.3f);
        Frames(60);
        Assert.True(group.Alpha == 1 && sheen.LocalPosition.X > 50, "the next loop has begun");
        Assert.Same(usual, Ease.Default);
    }

    [Fact]
    public void Dots_come_and_go_with_the_seconds()
    {
        var dots = Make<EllipsisLabelAnimation>("<EllipsisLabelAnimation><Label field='label'/></EllipsisLabelAnimation>");
        var label = dots.Object.Below<Label>()!;
        dots.SetData("Loading");
        var seen = new List<string>();
        for (int second = 0; second < 4; second++)
        {
            Frames(60);
            seen.Add(label.Text);
        }
        Assert.Equal(4, seen.Distinct().Count() + 1);
        Assert.All(seen, static text => Assert.Matches("^Loading\\.{1,3}$", text));
        dots.Clear();
        Frames(2);
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void The_flower_opens_goes_round_and_closes_when_told_to_finish()
    {
        var flower = Templates.Create("Flower", canvas.Object)!.Get<LoadingAnimation>()!;
        float Angle(int petal) => flower.Object.Children[petal].LocalAngles.Z;
        flower.Play();
        Frames(35);
        Assert.Equal(120, Angle(2), 0.1f);
        Frames(20);
        Assert.InRange(Math.Abs(Angle(2)), 121, 240);
        flower.FinishThenStop();
        Frames(200);
        Assert.All(Enumerable.Range(0, 6), petal => Assert.Equal(0, Angle(petal), 0.1f));
    }
}
