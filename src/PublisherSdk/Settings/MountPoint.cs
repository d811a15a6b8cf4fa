namespace Aldervane;

/// A package's own folder. Paths in it can't lead out of it: they fail as an IOException, as whatever goes wrong on the disk does.
public sealed class MountPoint(string folder)
{
    /// In bytes, with all that lies in the folders below.
    public long UsedStorage => new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length);

    public bool Exists(string path) => Path.Exists(Full(path));

    public string ReadAllText(string path) => File.ReadAllText(Full(path));
    public byte[] ReadAllBytes(string path) => File.ReadAllBytes(Full(path));

    /// Whoever reads it meanwhile, even after a crash, finds either the old content or the new.
    public void WriteAllText(string path, string text) => WholeFile.Write(Full(path), text);
    public void WriteAllBytes(string path, ReadOnlySpan<byte> bytes) => WholeFile.Write(Full(path), bytes);
    public void AppendAllText(string path, string text) => File.AppendAllText(Full(path), text);

    public void Copy(string source, string destination, bool overwrite = false) => File.Copy(Full(source), Full(destination), overwrite);
    public void MoveFile(string source, string destination) => File.Move(Full(source), Full(destination));
    public void DeleteFile(string path) => File.Delete(Full(path));

    public void CreateDirectory(string path) => Directory.CreateDirectory(Full(path));
    public void DeleteDirectory(string path, bool recursive = false) => Directory.Delete(Full(path), recursive);

    /// Of one folder, as paths that the other calls take.
    public IReadOnlyList<string> GetFiles(string path = "", string searchPattern = "*") =>
        [.. Directory.EnumerateFiles(Full(path), searchPattern).Select(file => Path.GetRelativePath(folder, file))];

    string Full(string path) => Folders.Inside(folder, path.Replace('\\', '/'));
}
