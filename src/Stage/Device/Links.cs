namespace Stage;

/// Deep links, such as hollyrest://…, that the player opens outside the game: they start it or reach the running instance.
public static class Links
{
    static readonly Queue<string> pendingLinks = [];
    static Action<string>? opened;

    /// The first listener also receives the links that were opened before.
    public static event Action<string> Opened
    {
        add
        {
            opened += value;
            while (pendingLinks.TryDequeue(out string? link)) value(link);
        }
        remove => opened -= value;
    }

    public static void Open(string link)
    {
        if (opened is null) pendingLinks.Enqueue(link);
        else opened(link);
    }

    internal static void Reset()
    {
        opened = null;
        pendingLinks.Clear();
    }
}
