using Microsoft.Data.Sqlite;
using Stage;
using static SQLitePCL.raw;

namespace Hollyrest.Backend.Storage;

/// The database's file and its backup, which replaces the file if it is damaged or missing.
sealed class DatabaseFile(string path)
{
    string Copy => path + ".copy";

    /// The open database. It remains complete even after its file has been deleted.
    Database? open;

    public bool IsThere => HasDatabase(path);

    /// Time from which on data was lost through damage: that of the restored backup, or DateTime.MinValue if there was none. Null if nothing was lost.
    public DateTime? LostSince { get; private set; }

    /// Opens the database, or restores its backup. A damaged file is renamed and kept, so that data can still be recovered from it.
    public Database Open() => open = Find();

    Database Find()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if ((HasDatabase(path) || !File.Exists(Copy)) && OpenIfUsable() is { } data)
        {
            // Deleted file: SQLite creates an empty database for any program that opens the path. The backup takes precedence over that.
            if (!data.IsEmpty || !HasDatabase(Copy)) return data;
            data.Dispose();
        }

        var lastChange = LastChange;
        string aside = RenameDamagedFile();
        if (HasDatabase(Copy))
        {
            var copied = File.GetLastWriteTimeUtc(Copy);
            AtomicFile.Write(path, file => { using var copy = File.OpenRead(Copy); copy.CopyTo(file); });
            if (OpenIfUsable() is { } restored)
            {
                // Nothing is lost if the backup is newer than the last change of the file or of its write-ahead log, which may remain when the file itself was
                // deleted.
                bool isLatest = copied >= lastChange && (File.Exists(aside) || File.Exists(aside + "-wal"));
                if (!isLatest) LostSince = copied;
                Output.Error($"The server's file is damaged or gone, and its copy of {copied:u} takes its place. What is left of it lies in {aside}.");
                return restored;
            }
            File.Move(path, $"{aside}-copy");
        }
        LostSince = DateTime.MinValue;
        Output.Error($"The server's file is damaged, and everybody begins anew. What is left of it lies in {aside}.");
        return OpenIfUsable() ?? throw new IOException($"Nothing can be kept in {path}.");
    }

    /// SQLite treats a file that is shorter than its header as a new database.
    static bool HasDatabase(string file) => new FileInfo(file) is { Exists: true, Length: >= 100 };

    DateTime LastChange => new[] { path, path + "-wal" }.Max(File.GetLastWriteTimeUtc);

    Database? OpenIfUsable()
    {
        var data = new Database(path);
        try
        {
            data.Connect();
            if (data.IsUsable()) return data;
        }
        catch (SqliteException exception) when (IsDamage(exception)) { }
        data.Dispose();
        return null;
    }

    /// Whether a damaged file caused the error, and not its environment, such as a full disk.
    bool IsDamage(SqliteException exception) => exception.SqliteErrorCode switch
    {
        SQLITE_FULL or SQLITE_CANTOPEN or SQLITE_BUSY or SQLITE_NOMEM => false,
        SQLITE_IOERR => exception.SqliteExtendedErrorCode is SQLITE_IOERR_READ or SQLITE_IOERR_SHORT_READ,
        SQLITE_READONLY => !new FileInfo(path).IsReadOnly,
        _ => true,
    };

    string RenameDamagedFile()
    {
        string aside = $"{path}.damaged-{DateTime.Now:yyyy-MM-dd-HHmmss}";
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part)) File.Move(path + part, aside + part);
        return aside;
    }

    /// Makes a backup now and after each pause.
    public async Task BackUpRegularly(TimeSpan pause, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            BackUp();
            await Task.Delay(pause, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// Replaces the backup by the current state. Other transactions continue meanwhile, unless the file is missing; if it is damaged, the old backup stays.
    public void BackUp()
    {
        string beside = $"{Copy}.{Guid.NewGuid():N}.new";
        try
        {
            var begun = DateTime.UtcNow;
            if (!IsThere && open is not null) open.CopyTo(beside);
            else
            {
                using var data = new Database(path);
                data.Connect();
                data.CopyTo(beside);
            }
            // The backup's time is that of its start, because it lacks later changes.
            File.SetLastWriteTimeUtc(beside, begun);
            File.Move(beside, Copy, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Output.Exception(exception, "The server can't keep a copy of its file");
            File.Delete(beside);
        }
    }
}
