using System.Text;
using JsonDictionary = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

public static partial class LocalStorage
{
    const int MaxFilesDeletedAtOnce = 10;

    /// Writes a file and returns its full path. The file belongs to the current player, unless profile names another folder.
    public static string SaveFile(string filename, string value, string? profile = null)
    {
        string path = PathTo(profile ?? userId, filename);
        AtomicFile.Write(path, value);
        return path;
    }

    /// <inheritdoc cref="SaveFile(string, string, string?)"/>
    public static string SaveFile(string filename, byte[] bytes, string? profile = null)
    {
        string path = PathTo(profile ?? userId, filename);
        AtomicFile.Write(path, bytes);
        return path;
    }

    /// Like SaveFile, but a disk error is logged and returns false instead of throwing.
    public static bool TrySaveFile(string filename, string value, string? profile = null) => TrySaveFile(filename, Encoding.UTF8.GetBytes(value), profile);

    /// <inheritdoc cref="TrySaveFile(string, string, string?)"/>
    public static bool TrySaveFile(string filename, byte[] bytes, string? profile = null)
    {
        try
        {
            SaveFile(filename, bytes, profile);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogException(exception, $"{filename} can't be kept");
            HandleIOException(exception);
            return false;
        }
    }

    /// False when the file is missing or empty.
    public static bool GetFile(string s, out string output, string? profile = null)
    {
        output = ReadFile(PathTo(profile ?? userId, s));
        return output.Length > 0;
    }

    public static string GetFile(string s)
    {
        GetFile(s, out string output);
        return output;
    }

    public static bool Exists(string s, string? profile = null) => File.Exists(PathTo(profile ?? userId, s));

    public static string ReadFile(string path)
    {
        try { return File.Exists(path) ? File.ReadAllText(path) : ""; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogException(exception, "Failed to Get File at " + path);
            return "";
        }
    }

    /// Null when the player has no such file.
    public static byte[]? ReadBytes(string s) => Exists(s) ? File.ReadAllBytes(PathTo(userId, s)) : null;

    public static JsonDictionary LoadJsonDictionary(string path) => ParseJsonDictionary(ReadFile(path));

    public static JsonDictionary ParseJsonDictionary(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];
        if (JSONUtils.ProcessToDict<object>(json) is { } values) return values;
        Output.Error("Deserialization of JSON failed as a dictionary. Json: " + json);
        return [];
    }

    public static void Save(IJsonSaveable? saveable)
    {
        if (saveable is not { IsDirty: true }) return;
        saveable.IsDirty = !TrySaveFile(saveable.Filename, saveable.ToJSON());
    }

    public static void Load(IJsonSaveable? saveable)
    {
        if (saveable is not null && GetFile(saveable.Filename, out string json)) saveable.FromJSON(ParseJsonDictionary(json));
    }

    public static void DeleteUserDirectory(string directoryPath) => DeleteFolder(PathTo(userId, directoryPath));

    public static void DeleteUserFile(string filePath) => DeleteFile(PathTo(userId, filePath));

    /// Deletes the first MaxFilesDeletedAtOnce files on a worker thread. Paths are relative to the data folder.
    public static Task DeleteFiles(IEnumerable<string> filePaths)
    {
        string[] some = [.. filePaths.Take(MaxFilesDeletedAtOnce)];
        return Task.Run(() =>
        {
            foreach (string path in some)
                try { DeleteFile(PathTo("", path)); }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { Log.LogException(exception); }
        });
    }

    public static void ClearLocalSaveData() => DeleteUserDirectory("");

    static string PathTo(string profile, string path) => Folders.Inside(Folders.Inside(Folders.Data, profile), path);

    static void DeleteFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    /// Never deletes the data folder itself, which is also the player's folder until a player is known.
    static void DeleteFolder(string path)
    {
        bool isOfAll = Path.TrimEndingDirectorySeparator(path) == Path.TrimEndingDirectorySeparator(Folders.Data);
        if (Directory.Exists(path) && !isOfAll) Directory.Delete(path, recursive: true);
    }
}
