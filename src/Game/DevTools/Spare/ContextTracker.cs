namespace Aldervane.Torvane;

/// Where in the game a test is, and whether the player could do anything there.
public static class ContextTracker
{
    static readonly HashSet<string> causes = [];

    public static string? CurrentContext { get; private set; }
    public static bool IsUserBlocked => causes.Count > 0;

    public static void SetCurrentContext(string? name) => CurrentContext = name;

    /// For as long as any of the causes lasts.
    public static void TrackBeginUserBlocked(string cause) => causes.Add(cause);
    public static void TrackEndUserBlocked(string cause) => causes.Remove(cause);
}
