using System.Globalization;
using System.Text.Json;

namespace Stage;

/// Small values that are kept between runs, by key.
public static class Preferences
{
    static readonly Lock gate = new();
    static Dictionary<string, string>? values;
    static string? readFrom;

    static string File => Path.Combine(Folders.Data, "preferences.json");

    public static string Get(string key, string missing = "")
    {
        lock (gate) return Values.GetValueOrDefault(key, missing);
    }

    public static int Get(string key, int missing) =>
        int.TryParse(Get(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : missing;

    public static float Get(string key, float missing) =>
        float.TryParse(Get(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : missing;

    public static bool Get(string key, bool missing) => bool.TryParse(Get(key), out bool value) ? value : missing;

    public static bool Has(string key)
    {
        lock (gate) return Values.ContainsKey(key);
    }

    public static void Set(string key, string value)
    {
        if (!Has(key) || Get(key) != value) Change(all => all[key] = value);
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));
    public static void Set(string key, bool value) => Set(key, value.ToString());

    public static void Remove(string key)
    {
        if (Has(key)) Change(all => all.Remove(key));
    }

    /// Replaces the prefix of all keys that begin with it.
    public static void RenamePrefix(string prefix, string newPrefix) => Change(all =>
    {
        foreach (string key in all.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).ToArray())
            if (all.Remove(key, out string? value)) all[newPrefix + key[prefix.Length..]] = value;
    });

    /// Tries again to write the file, after it failed because of a full disk.
    public static void Save() => Change(static _ => { });

    static void Change(Action<Dictionary<string, string>> change)
    {
        lock (gate)
        {
            change(Values);
            try { AtomicFile.Write(File, JsonSerializer.Serialize(values)); }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Output.Exception(exception, $"Preferences can't be saved: {exception.Message}");
            }
        }
    }

    static Dictionary<string, string> Values
    {
        get
        {
            if (values is not null && readFrom == File) return values;
            readFrom = File;
            return values = Read();
        }
    }

    static Dictionary<string, string> Read()
    {
        if (!System.IO.File.Exists(File)) return [];
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(System.IO.File.ReadAllText(File)) ?? []; }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            string aside = $"{File}.{DateTime.Now:yyyyMMddHHmmss}.corrupted";
            Output.Exception(exception, $"Failed to load preferences from file. Moving to {aside} :: {exception.Message}");
            MoveCorruptedFile(aside);
            return [];
        }
    }

    /// Keeps a damaged file for recovery by hand; the next change would overwrite it.
    static void MoveCorruptedFile(string aside)
    {
        try { System.IO.File.Move(File, aside, overwrite: true); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { Output.Warn($"It stays where it is: {exception.Message}"); }
    }
}
