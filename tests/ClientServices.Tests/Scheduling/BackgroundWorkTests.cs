using Kinloft.Client.Services;
using Stage;

namespace ClientServices.Tests.Scheduling;

public class BackgroundWorkTests : StageTest
{
    readonly BackgroundWork work;

    public BackgroundWorkTests() => work = new SceneObject("work").Add<BackgroundWork>();

    [Fact]
    public void Failures_keep_nothing_else_from_happening()
    {
        var done = new List<string>();
        work.ScheduleBackgroundWork(static () => throw new InvalidOperationException("job"), () => done.Add("after the job"));
        work.ScheduleBackgroundWork(static () => { }, static () => throw new InvalidOperationException("completion"));
        work.ScheduleBackgroundWork(() => Assert.True(work.IsWorkerThread), () => done.Add(work.IsMainThread ? "on the main thread" : ""));
        Assert.Empty(done);

        Frames(1);
        work.Drain(() => done.Add("drained"));
        Assert.Equal(["after the job", "on the main thread", "drained"], done);
        Assert.Equal(2, TakeErrors().Count);
    }

    [Fact]
    public void What_was_given_before_the_end_is_still_done()
    {
        int done = 0;
        Frames(1);
        using var mayGoOn = new ManualResetEventSlim();
        work.ScheduleBackgroundWork(mayGoOn.Wait);
        for (int i = 0; i < 5; i++) work.ScheduleBackgroundWork(() => done++);
        mayGoOn.Set();
        work.ShutDown();
        Assert.Equal(5, done);
    }

    [Fact]
    public void Without_threads_everything_happens_at_once()
    {
        BackgroundWork.UseThread = false;
        try
        {
            var done = new List<string>();
            work.ScheduleBackgroundWork(() => done.Add("work"), () => done.Add("completion"));
            Assert.Equal(["work", "completion"], done);
        }
        finally { BackgroundWork.UseThread = true; }
    }

    [Fact]
    public void Async_methods_change_threads()
    {
        Frames(1);
        Complete(Travel());

        static async Task Travel()
        {
            Scheduler.Initialize();
            await Scheduler.SwitchToBackground();
            Assert.True(Scheduler.IsBackgroundThread);
            await Scheduler.SwitchToMainThread();
            Assert.True(Scheduler.IsOnMainThread);
            await Scheduler.ConfigureBackgroundAwait(Task.Run(static () => { }));
            Assert.True(Scheduler.IsBackgroundThread);
        }
    }
}
