using System.Globalization;
using Stage;

/// Base class of all tests with a scene. Each starts with an empty one, and fails if an unexpected error was reported.
public abstract class StageTest : IDisposable
{
    /// Time at which every test starts, because gardens, offers and fairs depend on the day. LATER=24 before the tests starts them that many hours later.
    /// At half past twelve, no day, challenge or judging ends during a test.
    static readonly DateTime day = new DateTime(2026, 12, 31, 12, 30, 0, DateTimeKind.Utc)
        .AddHours(int.Parse(Environment.GetEnvironmentVariable("LATER") ?? "0", CultureInfo.InvariantCulture));

    /// The test that hasn't been disposed of yet. If its constructor has failed, nobody disposes of it, and its game and server would disturb all later tests.
    static StageTest? unended;

    readonly List<string> errors = [];

    protected StageTest()
    {
        if (unended is { } failed) Abandon(failed);
        unended = this;
        // An earlier test may have changed the culture.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // Statics are restored in Dispose and not here, because field initialisers of the test have already changed some.
        Statics.Remember();
        Loop.Reset();
        Loop.UtcNow = day;
        Output.Handler = (kind, text, exception) => { if (kind == OutputKind.Error) errors.Add(exception is null ? text : $"{text}\n{exception}"); };
    }

    static void Abandon(StageTest failed)
    {
        try { failed.Dispose(); }
        catch (Exception) { /* It may be half made. */ }
        Statics.PutBack();
    }

    /// The errors reported so far; asking for them counts as expecting them.
    protected List<string> TakeErrors()
    {
        var taken = errors.ToList();
        errors.Clear();
        return taken;
    }

    /// Steps a frame to install the synchronisation context, as in a window: awaits in the game then continue on this thread. Tests that use await themselves
    /// can't do that.
    protected static void ClaimMainThread() => Loop.Step(0);

    protected static void Frames(int count, double seconds = 1 / 60.0)
    {
        for (int i = 0; i < count; i++) Loop.Step(seconds);
    }

    /// Steps frames until the condition is true. If they take 0 seconds, game time stands still, and nothing times out on a slow machine.
    protected static void StepUntil(Func<bool> condition, double seconds = 1 / 60.0)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!condition())
        {
            Loop.Step(seconds);
            Thread.Yield();
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(3), "it never happened");
        }
    }

    /// Steps frames until the task is done: awaiting it would wait for frames that nobody steps.
    protected static T Complete<T>(Task<T> task)
    {
        Complete((Task)task);
        return task.Result;
    }

    /// <inheritdoc cref="Complete{T}(Task{T})"/>
    protected static void Complete(Task task)
    {
        StepUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public virtual void Dispose()
    {
        unended = null;
        Loop.Reset();
        Statics.PutBack();
        Assert.True(errors.Count == 0, string.Join("\n", errors));
        GC.SuppressFinalize(this);
    }
}
