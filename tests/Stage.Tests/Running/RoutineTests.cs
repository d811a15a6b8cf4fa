using System.Collections;
using Stage;

public class RoutineTests : StageTest
{
    sealed class Runner : Component;

    readonly List<string> log = [];

    IEnumerator Inner()
    {
        log.Add($"inner {Loop.Frame}");
        yield return null;
        log.Add($"inner end {Loop.Frame}");
    }

    IEnumerator Outer()
    {
        log.Add($"start {Loop.Frame}");
        yield return Inner();
        yield return Wait.Seconds(0.5);
        log.Add($"later {Loop.Now:0.0}");
        yield return Wait.EndOfFrame;
        log.Add("end of frame");
    }

    [Fact]
    public void Routines_nest_and_wait()
    {
        Routines.Start(Outer());
        Frames(8, 0.1);
        Assert.Equal(["start 0", "inner 0", "inner end 1", "later 0.6", "end of frame"], log);
    }

    [Fact]
    public void A_routine_ends_with_its_component()
    {
        var runner = new SceneObject().Add<Runner>();
        var routine = runner.Run(Outer());
        runner.Object.Destroy();
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void A_failing_routine_ends_and_is_reported()
    {
        static IEnumerator Fails() { yield return null; throw new InvalidOperationException("oops"); }
        var routine = Routines.Start(Fails());
        Frames(2);
        Assert.False(routine.IsRunning);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Awaiting_comes_back_to_the_main_thread()
    {
        Loop.Step();
        int thread = 0;
        async Task Work() { await Task.Run(static () => { }); thread = Environment.CurrentManagedThreadId; }
        Complete(Work());
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void Any_number_of_threads_can_wait_for_frames()
    {
        var waits = Enumerable.Range(0, 200).Select(static _ => Task.Run(static async () => { for (int i = 0; i < 5; i++) await Wait.Seconds(0); })).ToArray();
        Complete(Task.WhenAll(waits));
    }

    [Fact]
    public void A_routine_that_stops_itself_cleans_up_once_it_lets_go()
    {
        var runner = new SceneObject().Add<Runner>();
        runner.Run(Closes());
        Frames(3);
        Assert.Equal(["closing", "closed"], log);

        IEnumerator Closes()
        {
            try
            {
                yield return null;
                runner.Object.Destroy();
                log.Add("closing");
                yield return null;
                log.Add("never");
            }
            finally { log.Add("closed"); }
        }
    }

    [Fact]
    public void Whoever_awaits_a_condition_that_fails_hears_of_it()
    {
        async Task Work() => await Wait.Until(static () => throw new InvalidOperationException("oops"));
        Assert.Throws<InvalidOperationException>(() => Complete(Work()));
    }
}
