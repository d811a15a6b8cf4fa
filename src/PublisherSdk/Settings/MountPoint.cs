using System.IO.Enumeration;
using System.Text;

namespace Aldervane;

/// A package's own folder. Paths in it can't lead out of it: they fail as an IOException, as whatever goes wrong on the disk does.
/// Files of all packages are touched by one at a time, on whatever thread.
public sealed class MountPoint(string folder)
{
    static readonly Lock fileSystem = new();
    static readonly EnumerationOptions everything = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    /// In bytes, with all that lies in the folders below.
    public long UsedStorage => Measure(folder);

    public bool Exists(string path) => Do(path, Path.Exists);

    // Unless said otherwise, texts are UTF-8.
    public string ReadAllText(string path, Encoding? encoding = null) => Do(path, full => File.ReadAllText(full, encoding ?? Encoding.UTF8));
    public string[] ReadAllLines(string path, Encoding? encoding = null) => Do(path, full => File.ReadAllLines(full, encoding ?? Encoding.UTF8));
    public byte[] ReadAllBytes(string path) => Do(path, File.ReadAllBytes);

    /// Whoever reads it meanwhile, even after a crash, finds either the old content or the new.
    public void WriteAllText(string path, string text, Encoding? encoding = null) =>
        WriteAllBytes(path, encoding is null ? Encoding.UTF8.GetBytes(text) : [.. encoding.Preamble, .. encoding.GetBytes(text)]);

    public void WriteAllLines(string path, IEnumerable<string> lines, Encoding? encoding = null) => WriteAllText(path, Join(lines), encoding);

    public void WriteAllBytes(string path, ReadOnlySpan<byte> bytes)
    {
        string full = Full(path);
        lock (fileSystem) WholeFile.Write(full, bytes);
    }

    public void AppendAllText(string path, string text) => Do(path, full => File.AppendAllText(full, text));
    public void AppendAllLines(string path, IEnumerable<string> lines) => AppendAllText(path, Join(lines));

    public void Copy(string source, string destination, bool overwrite = false) => Do(source, destination, (from, to) => File.Copy(from, to, overwrite));
    public void MoveFile(string source, string destination) => Do(source, destination, File.Move);
    public void DeleteFile(string path) => Do(path, File.Delete);

    /// The source takes the destination's place, whose old content stays under the third name, where there is one.
    public void Replace(string source, string destination, string? destinationBackup, bool ignoreMetadataErrors = false)
    {
        string? backup = destinationBackup is null ? null : Full(destinationBackup);
        Do(source, destination, (from, to) => File.Replace(from, to, backup, ignoreMetadataErrors));
    }

    public void CreateDirectory(string path) => Do(path, full => { Directory.CreateDirectory(full); });
    public void MoveDirectory(string source, string destination) => Do(source, destination, Directory.Move);
    public void DeleteDirectory(string path, bool recursive = false) => Do(path, full => Directory.Delete(full, recursive));

    /// Of one folder, as paths that the other calls take.
    public IReadOnlyList<string> GetFiles(string path = "", string searchPattern = "*") =>
        Do(path, full => Relative(Directory.EnumerateFiles(full, searchPattern)));
    public IReadOnlyList<string> GetDirectories(string path = "", string searchPattern = "*") =>
        Do(path, full => Relative(Directory.EnumerateDirectories(full, searchPattern)));

    /// Of the disk that it lies on.
    public string GetDirectoryRoot(string path) => Path.GetPathRoot(Full(path))!;

    /// For those who can do nothing with a path in here.
    public string ConvertRelativeMountPointPathToFullPath(string path) => Full(path);
    public string ConvertFullPathToRelativeMountPointPath(string path) => Path.GetRelativePath(folder, path) is var way && way == "." ? "" : way;

    /// What vanishes meanwhile doesn't count.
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

    /// The full path of something in a folder, which is named from there on.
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
