using Stage;

/// Time that stands still while the network or anybody else is at work: nothing takes any unless the server is slow on purpose, however slow the machine.
sealed class NetworkTime(FaultyServer server, Func<bool> isWorking)
{
    /// Two hours, if a frame takes a tenth of a second.
    const int LongestStory = 72_000;

    /// Of earlier tests. They may still end.
    int unendedBefore = Unended;

    /// Transfers that never reached the server, such as those given up on their way.
    int lost = WebRequest.Count.Sent - server.Arrived;

    static int Unended => WebRequest.Count is var (sent, ended) ? sent - ended : 0;

    public void Step(double seconds) => Loop.Step(IsQuiet() ? seconds : 0);

    /// What the server holds back may still be the last transfer, which was given up, while the next is on its way.
    bool IsQuiet()
    {
        var (sent, ended) = WebRequest.Count;
        unendedBefore = Math.Min(unendedBefore, sent - ended);
        int unended = sent - ended - unendedBefore, missing = sent - server.Arrived;
        if (unended == 0) lost = missing;
        return unended == server.Waiting && missing <= lost && !isWorking();
    }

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
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(1) && frames < LongestStory, $"it never happened in {Loop.UnscaledNow:0} seconds, with {Unended - unendedBefore} transfers under way and {server.Waiting} held back; {explain?.Invoke()}");
        }
    }
}
