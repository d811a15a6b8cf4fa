using System.Collections.Concurrent;
using Stage;

namespace Hollyrest.Backend.Content;

/// Disk cache of generated files. Each file is generated on its first request, and again if the disk has damaged it.
sealed class GeneratedFileCache(string folder)
{
    readonly ConcurrentDictionary<string, Func<Task<byte[]>>> makers = [];
    readonly ConcurrentDictionary<string, Lazy<Task<string>>> files = [];

    public IEnumerable<string> Paths => makers.Keys;

    public void Add(string path, Func<Task<byte[]>> make) => makers.TryAdd(path, make);

    /// Path of the file on this machine; null if there is none of this name. After a failure, the next request tries again.
    public async Task<string?> Find(string path)
    {
        if (!makers.TryGetValue(path, out var make)) return null;
        var file = files.GetOrAdd(path, _ => new(() => Get(path, make)));
        try { return await file.Value; }
        catch
        {
            files.TryRemove(new(path, file));
            throw;
        }
    }

    /// Deletes the file, so that the next request generates it again. It may stem from an earlier run of the server.
    public void Clear(string path)
    {
        Checksum.Delete(Path.Combine(folder, path));
        files.TryRemove(path, out _);
    }

    async Task<string> Get(string path, Func<Task<byte[]>> make)
    {
        string file = Path.Combine(folder, path);
        if (await Task.Run(() => Checksum.Holds(file))) return file;
        AtomicFile.Write(file, await make());
        Checksum.Note(file);
        return file;
    }
}
