using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using JsonDictionary = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

/// Storage on this device: named values ("flags") for each player, values that all players share, and arbitrary files. An unreadable file counts as empty.
public static partial class LocalStorage
{
    const string ConfigsPath = "savedConfigs";
    const string GlobalPath = "globalFlags";

    const string FirstTimeInstall = "IS_FIRST_INSTALL";
    const string SavedID = "USER_ID";
    const string LastVisitTime = "LAST_VISIT";

    /// Values whose write has failed and is going to be retried, by player and file.
    static readonly Dictionary<(string Profile, string Filename), JsonDictionary> unwritten = [];

    /// The player's flag files with buffered changes that aren't on the disk yet.
    static readonly HashSet<string> held = [];

    static string userId = "";
    static JsonDictionary? configs, globalFlags;

    /// Cache of the player's flags, by file name. Files are loaded on first access.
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
        FlushFlags();
        Flags = [];
        userId = id.ToString(CultureInfo.InvariantCulture);
        if (IsFirstPlay()) SaveUserID(id);
    }

    /// True until the first boot has completed.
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

    /// Saves a flag if its value has changed. False if it hasn't, or if the write has failed and is going to be retried.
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

    /// Buffers a change in memory, for values that change often. The next flush writes it to the disk.
    public static void BufferFlag(string filename, string key, object? value)
    {
        GetFlags(filename)[key] = value;
        held.Add(filename);
    }

    /// Flushes the buffered changes of all flag files to the disk.
    public static void FlushFlags()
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

    /// Compares values as JSON, since numbers change their type when they are reloaded. A list always counts as changed: the stored value may be the same
    /// instance, modified since.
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

    /// Whether the latest write of the player's file has failed.
    public static bool IsUnwritten(string filename) => unwritten.ContainsKey((userId, filename));

    /// Retries all failed writes.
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
            AtomicFile.Write(path, Unprintable().Replace(JSONUtils.ToJsonString(values), static letter => $"\\u{(int)letter.Value[0]:x4}"));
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
