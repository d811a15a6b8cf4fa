using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// Waits for the game's client services.
static class ServiceCalls
{
    public static bool IsBusy => NetworkService.NumberOfConcurrentApiRequests > 0 || Scene.All<BackgroundWork>().Any(static work => work.HasWorkRemaining);

    /// Steps frames until the condition is true. Game time stands still while calls or background work are pending, so that no call times out on a slow machine.
    public static void Until(Func<bool> condition, double secondsAFrame = 0)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!condition())
        {
            Loop.Step(IsBusy ? 0 : secondsAFrame);
            Thread.Yield();
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(3), "it never happened");
        }
    }

    /// Waits for an asynchronous operation, and returns its error code or null.
    public static int? Ended(Action<Action<Error?>> begin)
    {
        bool hasEnded = false;
        int? code = null;
        begin(error => (hasEnded, code) = (true, error?.ErrorCode));
        Until(() => hasEnded);
        return code;
    }
}
