using System.Numerics;
using Stage;

public class TweenTests : StageTest
{
    readonly SceneObject card;
    readonly List<string> log = [];

    public TweenTests() => card = new("card");

    Action Log(string text) => () => log.Add(text);

    [Fact]
    public void A_tween_starts_where_things_are_when_it_begins()
    {
        card.MoveTo(new(10, 0, 0), 1).Ease(Ease.Linear).Delay(0.5).Then(Log("there"));
        Loop.Step(0.5);
        card.Position = new(2, 0, 0);
        Assert.Equal(2, card.Position.X);
        Loop.Step(0.5);
        Assert.Equal(5, card.Position.X, 0.001f);
        Assert.Empty(log);
        Loop.Step(0.5);
        Assert.Equal(new Vector3(10, 0, 0), card.Position);
        Assert.Equal(["there"], log);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.05)]
    [InlineData(1 / 60.0)]
    public void Frames_that_add_up_to_a_time_reach_it(double frame)
    {
        var tween = card.ScaleTo(2, 0.7);
        new Sequence().Insert(0.3, Log("callback"));
        Frames((int)Math.Round(0.3 / frame), frame);
        Assert.Equal(["callback"], log);
        Frames((int)Math.Round(0.4 / frame) - 1, frame);
        Assert.True(tween.IsPlaying);
        Loop.Step(frame);
        Assert.False(tween.IsActive);
        Assert.True(tween.IsComplete);
    }

    [Fact]
    public void Rounding_keeps_no_tween_from_its_end()
    {
        int ends = 0;
        for (int i = 1; i <= 12; i++)
            for (int j = 1; j <= 12; j++)
            {
                var (delayed, appended) = (new SceneObject("delayed"), new SceneObject("appended"));
                delayed.MoveTo(new(0.1f, 0, 0), j / 10.0).Delay(i / 10.0).Repeat(3, Repeating.Yoyo).Then(() => ends++);
                new Sequence().AppendWait(i / 10.0).Append(appended.MoveTo(new(0.1f, 0, 0), j / 10.0).Then(() => ends++));
            }
        Frames(300);
        Assert.Equal(2 * 144, ends);
        Assert.All(Scene.Roots.Where(root => root != card), root => Assert.Equal(0.1f, root.Position.X));
    }

    [Theory]
    [InlineData(Repeating.Restart, "0.5 0 0.5 0 0.5 1")]
    [InlineData(Repeating.Yoyo, "0.5 1 0.5 0 0.5 1")]
    [InlineData(Repeating.Incremental, "0.5 1 1.5 2 2.5 3")]
    public void Passes_repeat_in_three_ways(Repeating how, string expected)
    {
        double value = 0;
        var seen = new List<double>();
        Tweens.To(() => value, v => value = v, 1, 1).Ease(Ease.Linear).Repeat(3, how);
        for (int i = 0; i < 6; i++) { Loop.Step(0.5); seen.Add(Math.Round(value, 6)); }
        Assert.Equal(expected, string.Join(' ', seen));
    }

    Sequence Story() => new Sequence()
        .Append(card.MoveTo(new(1, 0, 0), 1).Then(Log("moved")))
        .Append(Log("middle"))
        .AppendWait(1)
        .Join(new Sequence().Insert(0.5, Log("nested")))
        .Insert(1.25, Log("early"))
        .Append(card.MoveTo(new(5, 0, 0), 1))
        .Insert(0, Log("first"))
        .Then(Log("end"));

    [Fact]
    public void A_sequence_runs_in_the_order_of_its_times_whatever_the_frames()
    {
        string[] expected = ["first", "moved", "middle", "early", "nested", "end"];
        Assert.Equal(3, Story().Duration);
        Frames(180);
        Assert.Equal(expected, log);
        log.Clear();
        card.Position = default;
        Story();
        Loop.Step(10);
        Assert.Equal(expected, log);
        Assert.Equal(5, card.Position.X);
    }

    [Fact]
    public void Completing_runs_what_is_due_and_killing_nothing()
    {
        var story = Story();
        Loop.Step(1.1);
        story.Complete();
        Assert.Equal(["first", "moved", "middle", "early", "nested", "end"], log);
        Assert.Equal(5, card.Position.X);
        log.Clear();
        story = Story().OnKill(Log("killed"));
        Loop.Step(1.1);
        story.Kill();
        Loop.Step(5);
        Assert.Equal(["first", "moved", "middle", "killed"], log);
        Assert.Equal(1, card.Position.X);
        Assert.False(story.IsComplete);
    }

    [Fact]
    public void A_repeated_sequence_begins_anew_and_a_yoyo_runs_back()
    {
        Sequence Build() => new Sequence()
            .Append(card.MoveTo(new(1, 0, 0), 1).Ease(Ease.Linear))
            .Append(card.ScaleTo(3, 1).Ease(Ease.Linear))
            .Append(Log("end"));
        var story = Build().Repeat(2);
        Loop.Step(2.5);
        Assert.Equal((0.5f, 1f, 1), (card.Position.X, card.LocalScale.X, log.Count));
        Loop.Step(1.5);
        Assert.Equal((1f, 3f, 2), (card.Position.X, card.LocalScale.X, log.Count));
        Assert.False(story.IsActive);

        (card.Position, card.LocalScale) = (default, Vector3.One);
        Build().Repeat(2, Repeating.Yoyo);
        Loop.Step(2.5);
        Assert.Equal((1f, 2f), (card.Position.X, card.LocalScale.X));
        Loop.Step(1.5);
        Assert.Equal((0f, 1f), (card.Position.X, card.LocalScale.X));
    }

    [Fact]
    public void An_endless_tween_ends_by_completing_or_with_its_object()
    {
        var pulse = card.ScaleTo(2, 1).Repeat(how: Repeating.Yoyo).Then(Log("done"));
        Loop.Step(100.5);
        Assert.True(pulse.IsPlaying);
        pulse.Complete();
        Assert.Equal(["done"], log);
        Assert.Equal(2, card.LocalScale.X);

        var other = card.ScaleTo(1, 1).Then(Log("never"));
        card.Destroy();
        Loop.Step(2);
        Assert.False(other.IsActive);
        Assert.Equal(["done"], log);
    }

    [Fact]
    public void What_takes_no_time_ends_at_once_however_often()
    {
        var endless = new Sequence().Append(Log("once")).Repeat();
        var thrice = new Sequence().Append(Log("thrice")).Repeat(3);
        Loop.Step();
        Assert.Equal(["once", "thrice", "thrice", "thrice"], log);
        Assert.False(endless.IsActive || thrice.IsActive);
    }

    [Fact]
    public void Time_scales_and_pauses()
    {
        Loop.TimeScale = 0.5f;
        var scaled = card.ScaleTo(2, 1);
        var unscaled = card.MoveTo(new(1, 0, 0), 1).Unscaled();
        var fast = new Sequence().AppendWait(3).Speed(6);
        var paused = card.ScaleTo(3, 0.1).Paused();
        Loop.Step(1);
        Assert.Equal((true, false, false, true), (scaled.IsActive, unscaled.IsActive, fast.IsActive, paused.IsActive));
        Assert.False(paused.IsPlaying);
        paused.Play();
        Loop.Step(1);
        Assert.False(paused.IsActive);
    }

    [Fact]
    public void A_failing_setter_is_reported_once_and_leaves_nobody_waiting()
    {
        new Sequence()
            .Append(Tweens.Run(0f, 1f, 1, _ => throw new InvalidOperationException("oops")))
            .Append(Log("next"));
        Frames(3, 0.5);
        Assert.Equal(["next"], log);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_tween_can_be_awaited()
    {
        System.Collections.IEnumerator Steps() { yield return card.ScaleTo(2, 0.5); log.Add($"at {Loop.Now}"); }
        Routines.Start(Steps());
        Frames(4, 0.25);
        Assert.Equal(["at 0.75"], log);

        async Task<bool> Play(Tween tween) => await tween;
        Assert.True(Complete(Play(card.ScaleTo(2, 0.2))));
        var killed = card.ScaleTo(1, 0.2);
        var over = Play(killed);
        Tweens.Kill(card);
        Assert.False(Complete(over));
    }

    [Fact]
    public void A_rotation_goes_the_short_way()
    {
        card.LocalAngles = new(0, 0, 350);
        card.RotateTo(new(0, 0, 10), 1).Ease(Ease.Linear);
        Loop.Step(0.25);
        Assert.Equal(355, card.LocalAngles.Z, 0.01f);
        Loop.Step(0.75);
        Assert.Equal(10, card.LocalAngles.Z, 0.01f);
        card.Wobble(new(0, 0, 3), 1, 6);
        Loop.Step(0.1);
        Assert.InRange(card.LocalAngles.Z, 12, 13);
        Loop.Step(1);
        Assert.Equal(10, card.LocalAngles.Z, 0.01f);
    }

    [Fact]
    public void A_path_is_gone_along_at_an_even_pace()
    {
        Vector3 end = new(10, 0, 0), near = new(0, 5, 0);
        card.MoveAlong([end, near, end], 1).Ease(Ease.Linear);
        var places = new List<Vector3> { card.Position };
        for (int i = 0; i < 10; i++) { Loop.Step(0.1); places.Add(card.Position); }
        var strides = places.Zip(places.Skip(1), Vector3.Distance).ToList();
        Assert.True(strides.Max() < strides.Min() * 1.1, string.Join(' ', strides));
        Assert.Equal(end, places[^1]);
        Assert.True(places.Max(place => place.Y) > 1);

        var through = SmoothPath.Through(default, new(1, 1, 0), new(2, 0, 0));
        Assert.Equal(1, through.At(0.5).Y, 0.01f);
    }

    [Fact]
    public void Every_ease_starts_at_0_and_ends_at_1()
    {
        var eases = typeof(Ease).GetFields().Select(field => (field.Name, Ease: (Ease)field.GetValue(null)!)).ToList();
        Assert.Equal(31, eases.Count);
        foreach (var (name, ease) in eases)
        {
            Assert.Equal((name, 0, 1), (name, ease.At(0), ease.At(1)));
            Assert.True(Math.Abs(ease.At(0.001)) < 0.05 && Math.Abs(ease.At(0.999) - 1) < 0.05, $"{name} jumps at an end");
            Assert.True(Math.Abs(ease.At(0.4999) - ease.At(0.5001)) < 0.03, $"{name} jumps in the middle");
        }
        Assert.Equal(0.75, Ease.OutQuad.At(0.5), 6);
        Assert.True(Ease.OutBack.At(0.7) > 1.05);
    }

    [Fact]
    public void A_curve_goes_through_its_keys_by_their_slopes()
    {
        var curve = new Curve(new CurveKey(1, 2, 1, 0), new CurveKey(0, 1, 0, 1));
        Assert.Equal([1, 1, 1.5f, 2, 2], new[] { -1f, 0, 0.5f, 1, 3 }.Select(curve.At));
        Assert.Equal(0.5f, new Curve(new CurveKey(0, 0), new CurveKey(1, 1)).At(0.5f));
        Assert.Equal(0, new Curve().At(1));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (int i = 0; i < 50; i++)
            new Sequence().Append(card.MoveTo(new(i, 1, 0), 1).Ease(Ease.OutBack)).Join(card.ScaleTo(2, 1)).Append(card.Wobble(new(0, 0, 90), 1)).Repeat();
        Frames(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
