using Stage;

/// Time that stands still while the network or anybody else is at work: nothing takes any unless the server is slow on purpose, however slow the machine.
sealed class NetworkTime(FaultyServer server, Func<bool> isWorking)
{
    /// Two hours, if a frame takes a tenth of a second.
    const int LongestStory = 72_000;

    /// Of a transfer to a server on the same machine, however busy that is.
    static readonly TimeSpan longestWay = TimeSpan.FromSeconds(10);

    /// Of earlier tests, whose server is gone. Those that end only now would be taken for this one's.
    int unendedBefore = SpinWait.SpinUntil(static () => Unended == 0, longestWay) ? 0 : Unended;

    /// Transfers that never reached the server, such as those given up on their way.
    int lost = WebRequest.Count.Sent - server.Arrived;

    readonly System.Diagnostics.Stopwatch sinceChange = System.Diagnostics.Stopwatch.StartNew();
    (int, int, int) seen;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    public void Step(double seconds) => Loop.Step(IsQuiet() ? seconds : 0);

    /// What the server holds back may still be the last transfer, which was given up, while the next is on its way. After a while it can't:
    /// then one was given up before it arrived, and nobody waits for that any more.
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
        // On a busy machine one that was given up may still arrive.
        lost = Math.Min(lost, missing);
        if (unended == 0 || unended == server.Waiting && sinceChange.Elapsed > longestWay) lost = missing;
        return unended == server.Waiting && missing <= lost && !isWorking();
    }

    string Holders => string.Join(" and ", new[]
    {
        Unended - unendedBefore is > 0 and var unended ? $"{unended} transfers under way, of which the server holds {server.Waiting} back" : null,
        isWorking() ? "work in the background" : null,
    }.OfType<string>());

    /// Steps frames of this length until it happens. As long as time moves on, a slow machine may take as much of its own as it needs.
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
            if (frames < LongestStory && patience.Elapsed < TimeSpan.FromMinutes(1)) continue;
            string why = frames < LongestStory ? $", and time stands still for {Holders}" : "";
            Assert.Fail($"It never happened in {Loop.UnscaledNow:0} seconds{why}. {explain?.Invoke()}");
        }
    }
}
