using System.IO.Enumeration;
using System.Text;

namespace Aldervane;

/// File access to a package's own folder. A path that leads out of the folder throws an IOException, like any disk error.
/// A global lock serialises the access of all packages and threads.
public sealed class MountPoint(string folder)
{
    static readonly Lock fileSystem = new();
    static readonly EnumerationOptions everything = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    /// Size of all files in the folder and its subfolders, in bytes.
    public long UsedStorage => Measure(folder);

    public bool Exists(string path) => Do(path, Path.Exists);

    // Unless said otherwise, texts are UTF-8.
    public string ReadAllText(string path, Encoding? encoding = null) => Do(path, full => File.ReadAllText(full, encoding ?? Encoding.UTF8));
    public string[] ReadAllLines(string path, Encoding? encoding = null) => Do(path, full => File.ReadAllLines(full, encoding ?? Encoding.UTF8));
    public byte[] ReadAllBytes(string path) => Do(path, File.ReadAllBytes);

    /// Writes atomically: a concurrent reader finds either the old content or the new, even after a crash.
    public void WriteAllText(string path, string text, Encoding? encoding = null) =>
        WriteAllBytes(path, encoding is null ? Encoding.UTF8.GetBytes(text) : [.. encoding.Preamble, .. encoding.GetBytes(text)]);

    public void WriteAllLines(string path, IEnumerable<string> lines, Encoding? encoding = null) => WriteAllText(path, Join(lines), encoding);

    public void WriteAllBytes(string path, ReadOnlySpan<byte> bytes)
    {
        string full = Full(path);
        lock (fileSystem) AtomicFile.Write(full, bytes);
    }

    public void AppendAllText(string path, string text) => Do(path, full => File.AppendAllText(full, text));
    public void AppendAllLines(string path, IEnumerable<string> lines) => AppendAllText(path, Join(lines));

    public void Copy(string source, string destination, bool overwrite = false) => Do(source, destination, (from, to) => File.Copy(from, to, overwrite));
    public void MoveFile(string source, string destination) => Do(source, destination, File.Move);
    public void DeleteFile(string path) => Do(path, File.Delete);

    /// Moves the source file over the destination. The old content is kept as destinationBackup, unless that is null.
    public void Replace(string source, string destination, string? destinationBackup, bool ignoreMetadataErrors = false)
    {
        string? backup = destinationBackup is null ? null : Full(destinationBackup);
        Do(source, destination, (from, to) => File.Replace(from, to, backup, ignoreMetadataErrors));
    }

    public void CreateDirectory(string path) => Do(path, full => { Directory.CreateDirectory(full); });
    public void MoveDirectory(string source, string destination) => Do(source, destination, Directory.Move);
    public void DeleteDirectory(string path, bool recursive = false) => Do(path, full => Directory.Delete(full, recursive));

    /// Direct children of a folder, as paths relative to the mount point.
    public IReadOnlyList<string> GetFiles(string path = "", string searchPattern = "*") =>
        Do(path, full => Relative(Directory.EnumerateFiles(full, searchPattern)));
    public IReadOnlyList<string> GetDirectories(string path = "", string searchPattern = "*") =>
        Do(path, full => Relative(Directory.EnumerateDirectories(full, searchPattern)));

    public string GetDirectoryRoot(string path) => Path.GetPathRoot(Full(path))!;

    /// Conversions for code that needs full paths.
    public string ConvertRelativeMountPointPathToFullPath(string path) => Full(path);
    public string ConvertFullPathToRelativeMountPointPath(string path) => Path.GetRelativePath(folder, path) is var way && way == "." ? "" : way;

    /// Size of all files below a folder, in bytes. Files that are deleted meanwhile don't count.
    internal static long Measure(string folder)
    {
        lock (fileSystem)
        {
            var sizes = new FileSystemEnumerable<long>(folder, static (ref file) => file.Length, everything)
            {
                ShouldIncludePredicate = static (ref one) => !one.IsDirectory,
            };
            return sizes.Sum();
        }
    }

    static string Join(IEnumerable<string> lines) => string.Concat(lines.Select(static line => line + Environment.NewLine));

    string[] Relative(IEnumerable<string> paths) => [.. paths.Select(ConvertFullPathToRelativeMountPointPath)];

    string Full(string path) => Inside(folder, string.IsNullOrWhiteSpace(path) ? "" : path);

    /// Resolves a relative path below root. Throws an IOException if the path is absolute or leads out of root.
    internal static string Inside(string root, string path) => path.Replace('\\', '/') is var way && Path.IsPathRooted(way)
        ? throw new IOException($"[CORE-SDK StandardMountPointPathBuilder] Invalid relative path because it is a root path {path}.")
        : Folders.Inside(root, way);

    T Do<T>(string path, Func<string, T> work)
    {
        string full = Full(path);
        lock (fileSystem) return work(full);
    }

    void Do(string path, Action<string> work) => Do(path, path, (full, _) => work(full));

    void Do(string source, string destination, Action<string, string> work)
    {
        var (from, to) = (Full(source), Full(destination));
        lock (fileSystem) work(from, to);
    }
}
