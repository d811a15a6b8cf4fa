using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using JsonDictionary = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

/// What the game keeps on this device: small named values ("flags") in files of each player, others that all players share, and files of any content.
/// A file that can't be read counts as empty.
public static partial class LocalStorage
{
    const string ConfigsPath = "savedConfigs";
    const string GlobalPath = "globalFlags";

    const string FirstTimeInstall = "IS_FIRST_INSTALL";
    const string SavedID = "USER_ID";
    const string LastVisitTime = "LAST_VISIT";

    /// What waits for a disk that can be written again, by player and file.
    static readonly Dictionary<(string Profile, string Filename), JsonDictionary> unwritten = [];

    /// The player's files that hold something newer than the disk.
    static readonly HashSet<string> held = [];

    static string userId = "";
    static JsonDictionary? configs, globalFlags;

    /// By the name of their file, as far as they were read.
    public static Dictionary<string, JsonDictionary> Flags { get; set; } = [];

    [AllowNull]
    public static JsonDictionary Configs
    {
        get => configs ??= LoadJsonDictionary(PathTo("", ConfigsPath));
        set => configs = value;
    }

    [AllowNull]
    public static JsonDictionary GlobalFlags
    {
        get => globalFlags ??= LoadJsonDictionary(PathTo("", GlobalPath));
        set => globalFlags = value;
    }

    /// Whether the player was told that the disk is full.
    public static bool HasSeenStorageMessage { get; set; }

    public static string UserPath => PathTo(userId, "");

    // ---- the player ----

    public static void SetUser(int id)
    {
        SaveHeldFlags();
        Flags = [];
        userId = id.ToString(CultureInfo.InvariantCulture);
        if (IsFirstPlay()) SaveUserID(id);
    }

    /// True until the first start has come to its end.
    public static bool IsFirstPlay() => Preferences.Get(FirstTimeInstall, 0) == 0;

    public static void SetInstallComplete()
    {
        if (IsFirstPlay()) Preferences.Set(FirstTimeInstall, 1);
        else Output.Error("Attempting to set first play flag a second time.");
    }

    public static void SaveUserID(int id) => Preferences.Set(SavedID, id);
    public static int GetUserID() => Preferences.Get(SavedID, 0);

    public static void SetLastVisitTime() => Preferences.Set(LastVisitTime, Loop.UtcNow.ToLocalTime().ToString("s", CultureInfo.InvariantCulture));

    public static bool IsReturningFromExtendedLeave() =>
        DateTime.TryParse(Preferences.Get(LastVisitTime), CultureInfo.InvariantCulture, out var last)
        && (Loop.UtcNow.ToLocalTime() - last).TotalDays >= extendedLeaveThresholdInDays;

    // ---- the player's flags ----

    public static JsonDictionary GetFlags(string filename) => Flags.TryGetValue(filename, out var known) ? known : Flags[filename] = ReadFlags(filename);

    public static bool FlagExists(string filename, string key) => GetFlags(filename).ContainsKey(key);

    [return: NotNullIfNotNull(nameof(fallback))]
    public static T? GetFlag<T>(string filename, string key, T? fallback = default) => GetFlags(filename).Get(key, fallback);

    /// Writes the file when the value is new. False when it isn't, or when it couldn't be written and waits.
    public static bool SaveFlag<T>(string filename, string key, T value)
    {
        var flags = Flags.GetValueOrDefault(filename) ?? ReadFlags(filename);
        if (flags.TryGetValue(key, out object? stored) && IsSame(stored, value) && !unwritten.ContainsKey((userId, filename))) return false;
        flags[key] = value;
        return WriteFlags(filename, flags);
    }

    public static void SaveFlags(string filename, IReadOnlyDictionary<string, object?> keyValuePairs)
    {
        var flags = Flags.GetValueOrDefault(filename) ?? ReadFlags(filename);
        foreach (var (key, value) in keyValuePairs) flags[key] = value;
        WriteFlags(filename, flags);
    }

    /// For what changes all the time, since a disk is slow: known at once, and written now and then.
    public static void HoldFlag(string filename, string key, object? value)
    {
        GetFlags(filename)[key] = value;
        held.Add(filename);
    }

    public static void SaveHeldFlags()
    {
        foreach (string filename in held.ToArray()) WriteFlags(filename, GetFlags(filename));
    }

    public static long IncrementFlag(string file, string key, long amount)
    {
        long sum = GetFlag(file, key, 0L) + amount;
        SaveFlag(file, key, sum);
        return sum;
    }

    public static void DeleteFlag(string filename, string key)
    {
        if (GetFlags(filename).Remove(key)) WriteFlags(filename, GetFlags(filename));
    }

    public static void DeleteFlags(string filename, List<string> keys)
    {
        if (keys.Count(GetFlags(filename).Remove) > 0) WriteFlags(filename, GetFlags(filename));
    }

    static JsonDictionary ReadFlags(string filename) => unwritten.GetValueOrDefault((userId, filename)) ?? LoadJsonDictionary(PathTo(userId, filename));

    static bool WriteFlags(string filename, JsonDictionary flags)
    {
        held.Remove(filename);
        return WriteValues(userId, filename, flags);
    }

    /// Numbers change their type on the way through a file. A list may be the stored one itself, changed since, and always counts as new.
    static bool IsSame(object? stored, object? value) => value is string or ValueType && JSONUtils.ToJsonString(stored) == JSONUtils.ToJsonString(value);

    // ---- what all players of this device share ----

    [return: NotNullIfNotNull(nameof(fallback))]
    public static T? GetConfig<T>(string key, T? fallback = default) => Configs.Get(key, fallback) ?? fallback;

    public static void SaveConfig(string key, object? value)
    {
        Configs[key] = value;
        WriteValues("", ConfigsPath, Configs);
    }

    public static bool ConfigExists(string key) => Configs.ContainsKey(key);

    [return: NotNullIfNotNull(nameof(fallback))]
    public static T? GetGlobalFlag<T>(string key, T? fallback = default) => GlobalFlags.Get(key, fallback) ?? fallback;

    public static void SaveGlobalFlag(string key, object? value)
    {
        GlobalFlags[key] = value;
        WriteValues("", GlobalPath, GlobalFlags);
    }

    // ---- writing ----

    /// Whether the disk has refused what the player's file holds by now.
    public static bool IsUnwritten(string filename) => unwritten.ContainsKey((userId, filename));

    /// Tries again what couldn't be written.
    public static void SaveUnwritten()
    {
        foreach (var ((profile, filename), values) in unwritten.ToArray()) WriteValues(profile, filename, values);
    }

    [GeneratedRegex("[^ -~]")] private static partial Regex Unprintable();

    static bool WriteValues(string profile, string filename, JsonDictionary values)
    {
        string path = PathTo(profile, filename);
        try
        {
            WholeFile.Write(path, Unprintable().Replace(JSONUtils.ToJsonString(values), static letter => $"\\u{(int)letter.Value[0]:x4}"));
            unwritten.Remove((profile, filename));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            unwritten[(profile, filename)] = values;
            Log.LogException(exception);
            HandleIOException(exception);
            return false;
        }
    }
}
