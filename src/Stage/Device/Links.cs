namespace Stage;

/// Addresses of the game's own kind, such as hollyrest://…, that the player opens outside of it: they start the game, or reach the one that runs.
public static class Links
{
    static readonly Queue<string> unheard = [];
    static Action<string>? opened;

    /// Whoever listens first also hears what was opened before.
    public static event Action<string> Opened
    {
        add
        {
            opened += value;
            while (unheard.TryDequeue(out string? link)) value(link);
        }
        remove => opened -= value;
    }

    public static void Open(string link)
    {
        if (opened is null) unheard.Enqueue(link);
        else opened(link);
    }

    internal static void Reset()
    {
        opened = null;
        unheard.Clear();
    }
}
