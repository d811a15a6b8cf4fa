using System.Globalization;
using Stage;

/// A test that starts on an empty stage, and fails when something on it reported an error that it didn't expect.
public abstract class StageTest : IDisposable
{
    /// Every day has other gardens, offers and fairs. Tests begin on one and the same; LATER tries others.
    /// At half past twelve, neither the day nor a challenge or its judging ends in the middle of one.
    static readonly DateTime day = new DateTime(2026, 12, 31, 12, 30, 0, DateTimeKind.Utc)
        .AddHours(int.Parse(Environment.GetEnvironmentVariable("LATER") ?? "0", CultureInfo.InvariantCulture));

    /// Whoever fails in a constructor isn't disposed of, and would leave a game and a server to all tests after it.
    static StageTest? unended;

    readonly List<string> errors = [];

    protected StageTest()
    {
        if (unended is { } failed) Abandon(failed);
        unended = this;
        // Some tests speak another language.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // They aren't put back here: fields of the test have set some by now.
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

    /// As in a window, where frames run before the game does: what it awaits comes back to this thread. A test that awaits something itself can't have that.
    protected static void TakeOver() => Loop.Step(0);

    protected static void Frames(int count, double seconds = 1 / 60.0)
    {
        for (int i = 0; i < count; i++) Loop.Step(seconds);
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
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!task.IsCompleted)
        {
            Loop.Step();
            Thread.Yield();
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(1), "the task never ended");
        }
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
