using System.Diagnostics;
using Stage;

namespace Hollyrest;

/// Makes sure that only one game uses a data folder, since two would overwrite each other's files. A second game raises the window of the first.
sealed class SingleInstance : IDisposable
{
    /// Error codes for a file that another process has locked, on Linux, macOS and Windows.
    static readonly int[] lockedFileErrors = [11, 35, unchecked((int)0x80070020)];

    /// Maximum time to wait for a game that is closing, which itself waits for its server.
    static readonly TimeSpan maxShutdownTime = TimeSpan.FromSeconds(20);

    readonly FileStream? folder;
    readonly Timer listening;

    SingleInstance(FileStream? folder)
    {
        this.folder = folder;
        listening = new(static _ => Listen(), null, 0, 250);
    }

    /// File through which a second game asks the first one to show itself. It contains the link to open, or nothing.
    static string Call => Path.Combine(Folders.Data, "call");

    /// Returns null if another game uses the folder: that game raises its window and opens the link. If the other game is closing, this waits for its end.
    public static SingleInstance? Begin(string? link)
    {
        try { if (Take() is { } free) return new(free); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The disk is full or read-only. The game starts all the same, so that it can tell the player.
            Output.Exception(exception);
            return new(null);
        }

        AtomicFile.Write(Call, link ?? "");
        for (var waiting = Stopwatch.StartNew(); File.Exists(Call) && waiting.Elapsed < maxShutdownTime; Thread.Sleep(50))
        {
            if (Take() is not { } left) continue;
            File.Delete(Call);
            return new(left);
        }
        return null;
    }

    /// Returns null while another process has locked the folder.
    static FileStream? Take()
    {
        try { return new(Path.Combine(Folders.Data, "game.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException exception) when (lockedFileErrors.Contains(exception.HResult)) { return null; }
    }

    static void Listen()
    {
        // A game that is closing leaves the file, so that the second game waits for its end.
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

    /// Call when the window is closed. A game that is started from then on waits for the end of this one.
    public void StopListening() => listening.Dispose();

    public void Dispose()
    {
        listening.Dispose();
        folder?.Dispose();
    }
}
