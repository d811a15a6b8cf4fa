using System.Diagnostics;
using Stage;

public class ShutdownSignalsTests
{
    [Fact]
    public void A_signal_asks_the_program_to_end()
    {
        if (OperatingSystem.IsWindows()) return;
        using var asked = new ManualResetEventSlim();
        using var requests = new ShutdownSignals(asked.Set);

        using var kill = Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"]);

        Assert.True(asked.Wait(TimeSpan.FromMinutes(3)));
    }
}
