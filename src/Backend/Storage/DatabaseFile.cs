using Microsoft.Data.Sqlite;
using Stage;
using static SQLitePCL.raw;

namespace Hollyrest.Backend.Storage;

/// Where the database lies. A copy beside it takes its place when it is damaged.
sealed class DatabaseFile(string path)
{
    string Copy => path + ".copy";

    /// What the server works with. It holds everything even after its file has been deleted.
    Database? open;

    public bool IsThere => HasSomething(path);

    /// Since when everything is lost because of damage, or the first of all days when no copy helped. Null when nothing is.
    public DateTime? LostSince { get; private set; }

    /// What is left of a damaged file is set aside, for whoever can save something from it.
    public Database Open() => open = Find();

    Database Find()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if ((HasSomething(path) || !File.Exists(Copy)) && OpenWhole() is { } data)
        {
            // Where it has gone, whoever looks for it begins another one.
            if (!data.IsEmpty || !HasSomething(Copy)) return data;
            data.Dispose();
        }

        var lastChange = LastChange;
        string aside = SetAside();
        if (HasSomething(Copy))
        {
            var copied = File.GetLastWriteTimeUtc(Copy);
            WholeFile.Write(path, file => { using var copy = File.OpenRead(Copy); copy.CopyTo(file); });
            if (OpenWhole() is { } restored)
            {
                // What was written last tells it, also where the file itself was deleted while the server ran.
                bool isLatest = copied >= lastChange && (File.Exists(aside) || File.Exists(aside + "-wal"));
                if (!isLatest) LostSince = copied;
                Output.Error($"The server's file is damaged or gone, and its copy of {copied:u} takes its place. What is left of it lies in {aside}.");
                return restored;
            }
            File.Move(path, $"{aside}-copy");
        }
        LostSince = DateTime.MinValue;
        Output.Error($"The server's file is damaged, and everybody begins anew. What is left of it lies in {aside}.");
        return OpenWhole() ?? throw new IOException($"Nothing can be kept in {path}.");
    }

    /// SQLite takes what is shorter than its header for a new database.
    static bool HasSomething(string file) => new FileInfo(file) is { Exists: true, Length: >= 100 };

    DateTime LastChange => new[] { path, path + "-wal" }.Max(File.GetLastWriteTimeUtc);

    Database? OpenWhole()
    {
        var data = new Database(path);
        try
        {
            data.Connect();
            if (data.IsWhole()) return data;
        }
        catch (SqliteException exception) when (IsDamage(exception)) { }
        data.Dispose();
        return null;
    }

    /// Whether the file is to blame, and not the disk that it lies on.
    bool IsDamage(SqliteException exception) => exception.SqliteErrorCode switch
    {
        SQLITE_FULL or SQLITE_CANTOPEN or SQLITE_BUSY or SQLITE_NOMEM => false,
        SQLITE_IOERR => exception.SqliteExtendedErrorCode is SQLITE_IOERR_READ or SQLITE_IOERR_SHORT_READ,
        SQLITE_READONLY => !new FileInfo(path).IsReadOnly,
        _ => true,
    };

    string SetAside()
    {
        string aside = $"{path}.damaged-{DateTime.Now:yyyy-MM-dd-HHmmss}";
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part)) File.Move(path + part, aside + part);
        return aside;
    }

    /// Now and after each pause.
    public async Task KeepCopies(TimeSpan pause, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            KeepCopy();
            await Task.Delay(pause, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// As the database is now. Others can work with it meanwhile, unless its file has gone. A damaged one leaves the copy as it is.
    public void KeepCopy()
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
            // What changed meanwhile is missing from it.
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
