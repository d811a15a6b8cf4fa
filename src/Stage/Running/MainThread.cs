using System.Collections.Concurrent;

namespace Stage;

/// The thread that runs the frames. It runs actions that other threads have posted, once a frame, and `await` resumes on it.
public static class MainThread
{
    static readonly ConcurrentQueue<Action> waiting = new();
    static readonly Context context = new();
    static int id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    /// Runs the action on the main thread at the start of the next frame.
    public static void Post(Action action) => waiting.Enqueue(action);

    internal static void Claim()
    {
        id = Environment.CurrentManagedThreadId;
        if (SynchronizationContext.Current != context) SynchronizationContext.SetSynchronizationContext(context);
    }

    /// Runs the actions that were queued when the frame began. Actions that they post wait for the next frame.
    internal static void Drain()
    {
        for (int left = waiting.Count; left > 0 && waiting.TryDequeue(out var action); left--)
            try { action(); }
            catch (Exception exception) { Output.Exception(exception); }
    }

    internal static void Reset()
    {
        id = Environment.CurrentManagedThreadId;
        waiting.Clear();
        if (SynchronizationContext.Current == context) SynchronizationContext.SetSynchronizationContext(null);
    }

    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state) => MainThread.Post(() => call(state));

        public override void Send(SendOrPostCallback call, object? state)
        {
            if (IsCurrent) { call(state); return; }
            using var done = new ManualResetEventSlim();
            MainThread.Post(() => { try { call(state); } finally { done.Set(); } });
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}
