namespace Corrowin.ErrorReporter.Services;

/// Crashes the game on purpose, so that developers can test crash reports.
public static class ForcedCrashManager
{
    /// Throws on a new thread, where nothing catches the exception, so that the process ends.
    public static void Crash() => new Thread(static () => throw new InvalidOperationException("Forced crash")).Start();
}
