using Kinloft.Client.Services;
using Stage;

namespace ClientServices.Tests.Scheduling;

public class EventSchedulerTests : StageTest
{
    static readonly DateTime noon = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    readonly FixedClock clock = new() { Now = noon };
    readonly List<string> fired = [];
    readonly EventScheduler scheduler;

    public EventSchedulerTests() => scheduler = new(new SceneObject("runner").Add<BackgroundWork>(), clock);

    EventScheduler.Handle? In(int minutes, string name) => scheduler.ScheduleAt(noon.AddMinutes(minutes), () =>
    {
        fired.Add(name);
        if (name == "bad") throw new InvalidOperationException();
    });

    [Fact]
    public void Events_happen_in_order_and_one_a_frame()
    {
        Assert.Null(In(0, "now"));
        In(2, "late");
        In(1, "bad");
        In(1, "second");
        var cancelled = In(1, "never");
        Assert.True(scheduler.Cancel(cancelled));
        Assert.False(scheduler.Cancel(cancelled));
        Frames(3);
        Assert.Equal(["now"], fired);

        clock.Now = noon.AddMinutes(5);
        Frames(1);
        Assert.Equal(["now", "bad"], fired);
        Frames(5);
        Assert.Equal(["now", "bad", "second", "late"], fired);
        Assert.Single(TakeErrors());

        In(6, "next");
        clock.Now = noon.AddHours(1);
        Frames(2);
        Assert.Equal("next", fired[^1]);
    }

    [Fact]
    public void Draining_runs_what_is_due_and_keeps_the_rest()
    {
        In(1, "one");
        In(1, "bad");
        In(1, "two");
        In(9, "later");
        clock.Now = noon.AddMinutes(2);
        Assert.Throws<InvalidOperationException>(scheduler.Drain);
        scheduler.Drain();
        Assert.Equal(["one", "bad", "two"], fired);
    }

    [Fact]
    public void A_condition_can_be_awaited_again_and_again()
    {
        bool holds = false;
        int heard = 0;
        var condition = new PredicateAwaitable(() => holds, new SceneObject("runner").Add<BackgroundWork>());
        condition.GetAwaiter().OnCompleted(() => heard++);
        Frames(3);
        Assert.Equal(0, heard);
        holds = true;
        Frames(1);
        Assert.Equal(1, heard);
        condition.GetAwaiter().OnCompleted(() => heard++);
        Assert.Equal(2, heard);
        holds = false;
        Frames(2);
        condition.GetAwaiter().OnCompleted(() => heard++);
        Assert.Equal(2, heard);
    }
}
