namespace Corrowin.ErrorReporter.Services;

/// Lets developers see what becomes of a crash.
public static class ForcedCrashManager
{
    /// Nobody catches what a thread of its own throws, so the whole game ends.
    public static void Crash() => new Thread(static () => throw new InvalidOperationException("Forced crash")).Start();
}
