namespace Aldervane.Torvane;

/// Tracks for tests which part of the game is open, and whether input is blocked there.
public static class ContextTracker
{
    static readonly HashSet<string> causes = [];

    public static string? CurrentContext { get; private set; }
    public static bool IsUserBlocked => causes.Count > 0;

    public static void SetCurrentContext(string? name) => CurrentContext = name;

    public static void TrackBeginUserBlocked(string cause) => causes.Add(cause);
    public static void TrackEndUserBlocked(string cause) => causes.Remove(cause);
}
