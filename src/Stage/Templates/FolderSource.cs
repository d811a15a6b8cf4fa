namespace Stage;

/// Templates as files in a folder.
public sealed class FolderSource(string folder) : ITemplateSource
{
    const string Extension = ".xml";

    readonly string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

    public string? Read(string path)
    {
        string file = Path.GetFullPath(Path.Combine(root, path + Extension));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? File.ReadAllText(file) : null;
    }

    public IEnumerable<string> Paths => !Directory.Exists(root) ? [] : Directory
        .EnumerateFiles(root, "*" + Extension, SearchOption.AllDirectories)
        .Select(file => Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace(Path.DirectorySeparatorChar, '/'))
        .Order(StringComparer.Ordinal);
}
