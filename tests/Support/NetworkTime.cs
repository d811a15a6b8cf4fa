using Stage;

/// Game time that stands still during transfers and background work, so that nothing times out on a slow machine. Only delays that the fake server makes on
/// purpose take time.
sealed class NetworkTime(FaultyServer server, Func<bool> isWorking)
{
    /// Maximum number of frames: two hours at ten frames per second.
    const int MaxFrames = 72_000;

    /// Longest time that a transfer to a server on the same machine takes.
    static readonly TimeSpan longestWay = TimeSpan.FromSeconds(10);

    /// Unended transfers of earlier tests, whose server is gone. They must not be counted as transfers of this test.
    int unendedBefore = SpinWait.SpinUntil(static () => Unended == 0, longestWay) ? 0 : Unended;

    /// Transfers that never reached the server, such as those given up on their way.
    int lost = WebRequest.Count.Sent - server.Arrived;

    readonly System.Diagnostics.Stopwatch sinceChange = System.Diagnostics.Stopwatch.StartNew();
    (int, int, int) seen;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    public void Step(double seconds) => Loop.Step(IsQuiet() ? seconds : 0);

    /// Race condition: a transfer that the server delays may be one that the client has already aborted, while the next one is still on its way. After some
    /// time without a change, transfers that haven't arrived count as lost.
    bool IsQuiet()
    {
        var (sent, ended) = WebRequest.Count;
        unendedBefore = Math.Min(unendedBefore, sent - ended);
        int unended = sent - ended - unendedBefore, missing = sent - server.Arrived;
        if (seen != (sent, ended, missing))
        {
            seen = (sent, ended, missing);
            sinceChange.Restart();
        }
        // On a busy machine, an aborted transfer may still arrive.
        lost = Math.Min(lost, missing);
        if (unended == 0 || unended == server.Waiting && sinceChange.Elapsed > longestWay) lost = missing;
        return unended == server.Waiting && missing <= lost && !isWorking();
    }

    string Holders => string.Join(" and ", new[]
    {
        Unended - unendedBefore is > 0 and var unended ? $"{unended} transfers under way, of which the server holds {server.Waiting} back" : null,
        isWorking() ? "work in the background" : null,
    }.OfType<string>());

    /// Steps frames of the given length until the condition is true. Real time is only limited while game time stands still.
    public void Pass(Func<bool> condition, double seconds, Func<string>? explain = null)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        int frames = 0;
        while (!condition())
        {
            double before = Loop.UnscaledNow;
            Step(seconds);
            Thread.Yield();
            if (Loop.UnscaledNow > before)
            {
                frames++;
                patience.Restart();
            }
            if (frames < MaxFrames && patience.Elapsed < TimeSpan.FromMinutes(1)) continue;
            string why = frames < MaxFrames ? $", and time stands still for {Holders}" : "";
            Assert.Fail($"It never happened in {Loop.UnscaledNow:0} seconds{why}. {explain?.Invoke()}");
        }
    }
}
