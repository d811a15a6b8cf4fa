using System.Collections.Concurrent;
using System.Diagnostics;

namespace Stage;

/// A resource that has to be uploaded to the graphics card before it can be drawn.
interface IUploadable
{
    /// Sends the next piece; true once everything is there.
    bool SendPiece();
}

/// Sends what was loaded to the graphics card a little each frame, so that no frame waits for it.
static class Uploads
{
    const double MaxSecondsPerFrame = 0.002;

    static readonly ConcurrentQueue<(IUploadable What, TaskCompletionSource Sent)> waiting = [];

    /// Queues the resource. Without a window, the task is complete at once, since no frame would send it.
    public static Task Send(IUploadable what)
    {
        if (!Window.IsShown) return Task.CompletedTask;
        var sent = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Enqueue((what, sent));
        return sent.Task;
    }

    /// Once a frame, on the thread that draws.
    public static void Step()
    {
        long started = Stopwatch.GetTimestamp();
        while (waiting.TryPeek(out var next) && Stopwatch.GetElapsedTime(started).TotalSeconds < MaxSecondsPerFrame)
        {
            try { if (!next.What.SendPiece()) continue; }
            catch (Exception exception) { Output.Exception(exception); }
            waiting.TryDequeue(out _);
            next.Sent.SetResult();
        }
    }
}
