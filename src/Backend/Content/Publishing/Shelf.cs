using System.Collections.Concurrent;
using Stage;

namespace Hollyrest.Backend.Content;

/// Files by the paths under which the game asks for them. Each is made when somebody first does, and kept in the folder from then on.
/// One that the disk has damaged is made again.
sealed class Shelf(string folder)
{
    readonly ConcurrentDictionary<string, Func<Task<byte[]>>> makers = [];
    readonly ConcurrentDictionary<string, Lazy<Task<string>>> files = [];

    public IEnumerable<string> Paths => makers.Keys;

    public void Add(string path, Func<Task<byte[]>> make) => makers.TryAdd(path, make);

    /// Where the file lies on this machine; null when there is none of this name. After a failure the next one who asks lets it be tried again.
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

    /// The file is made again when somebody next asks for it, whether or not anybody has since the start.
    public void Clear(string path)
    {
        Checksum.Delete(Path.Combine(folder, path));
        files.TryRemove(path, out _);
    }

    async Task<string> Get(string path, Func<Task<byte[]>> make)
    {
        string file = Path.Combine(folder, path);
        if (await Task.Run(() => Checksum.Holds(file))) return file;
        WholeFile.Write(file, await make());
        Checksum.Note(file);
        return file;
    }
}
