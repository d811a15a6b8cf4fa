using Stage;

/// Time that stands still while the network or anybody else is at work: nothing takes any unless the server is slow on purpose, however slow the machine.
sealed class NetworkTime(FaultyServer server, Func<bool> isWorking)
{
    const double LongestStory = 2 * 3600;

    readonly int unendedBefore = Unended;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    public void Step(double seconds) => Loop.Step(Unended - unendedBefore == server.Waiting && !isWorking() ? seconds : 0);

    /// Steps frames of this length until it happens. As long as time moves on, a slow machine may take as much of its own as it needs.
    public void Pass(Func<bool> condition, double seconds, Func<string>? explain = null)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        double end = Loop.UnscaledNow + LongestStory;
        while (!condition())
        {
            double before = Loop.UnscaledNow;
            Step(seconds);
            Thread.Yield();
            if (Loop.UnscaledNow > before) patience.Restart();
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(1) && Loop.UnscaledNow < end, $"it never happened in {Loop.UnscaledNow:0} seconds, with {Unended - unendedBefore} transfers under way and {server.Waiting} held back; {explain?.Invoke()}");
        }
    }
}
