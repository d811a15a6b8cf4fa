using System.Diagnostics;
using Stage;

namespace Hollyrest;

/// Two games on one data folder would be two players who overwrite each other. Whoever starts a second one gets to see the first.
sealed class OneGame : IDisposable
{
    /// What .NET passes on from Linux, macOS and Windows when somebody else has a file.
    static readonly int[] taken = [11, 35, unchecked((int)0x80070020)];

    /// A game that was closed a moment ago still waits for its server.
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(20);

    readonly FileStream? folder;
    readonly Timer listening;

    OneGame(FileStream? folder)
    {
        this.folder = folder;
        listening = new(static _ => Listen(), null, 0, 250);
    }

    /// The second game leaves its link here, or nothing.
    static string Call => Path.Combine(Folders.Data, "call");

    /// Null when a game has the folder already, which now shows itself and opens the link. One that is ending is waited for.
    public static OneGame? Begin(string? link)
    {
        try { if (Take() is { } free) return new(free); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The disk is full or read-only, which the player has to hear from the game itself.
            Output.Exception(exception);
            return new(null);
        }

        WholeFile.Write(Call, link ?? "");
        for (var waiting = Stopwatch.StartNew(); File.Exists(Call) && waiting.Elapsed < longestEnd; Thread.Sleep(50))
        {
            if (Take() is not { } left) continue;
            File.Delete(Call);
            return new(left);
        }
        return null;
    }

    /// Null while somebody else has the folder.
    static FileStream? Take()
    {
        try { return new(Path.Combine(Folders.Data, "game.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException exception) when (taken.Contains(exception.HResult)) { return null; }
    }

    static void Listen()
    {
        // Whoever calls then waits until this game has gone.
        if (Loop.IsQuitting || !File.Exists(Call)) return;
        string link;
        try
        {
            link = File.ReadAllText(Call);
            File.Delete(Call);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return; }
        MainThread.Post(() =>
        {
            Window.Raise();
            if (link.Length > 0) Links.Open(link);
        });
    }

    /// Whoever calls once the window is closed wants the next game.
    public void StopListening() => listening.Dispose();

    public void Dispose()
    {
        listening.Dispose();
        folder?.Dispose();
    }
}
