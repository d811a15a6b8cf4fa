using System.Globalization;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Infrastructure;
using Verrow.Common.UserFlag;

namespace Hollyrest;

/// Synchronises the player's flag files with the server, which stores each file under a tag.
public static class RemoteStorage
{
    const string Route = "verrow-user/flag";

    /// File that remembers which flag files have changes that the server lacks.
    const string UnsentFlagsFile = "unsent_flags";

    const string ServerLossKey = "hasServerLost", TutorialFlagsFile = SaveKeys.NUFFlags.FileName;

    const double DebounceSeconds = 0.5;

    /// Tags that are fetched at the start, so that they follow the player to another device.
    static readonly string[] bootKeys =
    [
        SaveKeys.Paths.FirebaseTrackingFileName, SaveKeys.Paths.CoopFilename, SaveKeys.Paths.GiftingServerFilename, SaveKeys.Paths.GiftingClientFilename,
        SaveKeys.Paths.PlayerSettingsFilename, SaveKeys.Settings.FileName, "nuf",
    ];

    /// Files are named like their tags, except for these.
    static readonly Dictionary<string, string> fileNames = new() { ["nuf"] = TutorialFlagsFile };

    static string FileOf(string tag) => fileNames.GetValueOrDefault(tag, tag);
    static string TagOf(string file) => fileNames.FirstOrDefault(pair => pair.Value == file).Key ?? file;

    // ---- whole files ----

    /// Whether the server's database was restored from an older copy. The next sync then resets the tutorial's flags, since they refer to gardens and letters
    /// that are lost.
    public static bool HasServerLostData
    {
        get => LocalStorage.GetConfig(ServerLossKey, false);
        set => LocalStorage.SaveConfig(ServerLossKey, value);
    }

    /// Called at the start: sends pending changes, then takes over the server's flags. Returns false if they can't be fetched.
    public static async Task<bool> SyncAllFlags()
    {
        bool hasLost = HasServerLostData;
        foreach (string file in bootKeys.Select(FileOf))
            if (LocalStorage.GetFlag(UnsentFlagsFile, file, false)) await SendNow(file);
        var answer = await GetFlagRequest();
        if (!answer.IsSuccess) return false;
        if (hasLost)
        {
            LocalStorage.DeleteFlags(TutorialFlagsFile, [.. LocalStorage.GetFlags(TutorialFlagsFile).Keys]);
            LocalStorage.SaveFlag(UnsentFlagsFile, TutorialFlagsFile, false);
            HasServerLostData = false;
        }
        // Flags that couldn't be sent are newer than the server's, so they aren't overwritten.
        foreach (var (tag, flags) in answer.Data?.UserFlags ?? [])
            if (bootKeys.Contains(tag) && !LocalStorage.GetFlag(UnsentFlagsFile, FileOf(tag), false)) Merge(FileOf(tag), flags);
        return true;
    }

    /// Takes over the server's flags for a file. Returns whether that succeeded.
    public static async Task<bool> PullFlags(ISyncable syncable)
    {
        if (syncable.IsSyncing) return false;
        syncable.IsSyncing = true;
        try
        {
            string tag = TagOf(syncable.Filename);
            var answer = await GetFlag(tag);
            bool isKnown = answer.IsSuccess || answer.Error?.ErrorCode == VerrowErrors.UserFlag.TagNotFound.ErrorCode;
            if (isKnown) Merge(syncable.Filename, answer.Data?.UserFlags?.GetValueOrDefault(tag));
            else Log.LogChannel(answer.Error);
            return isKnown;
        }
        finally { syncable.IsSyncing = false; }
    }

    /// Debounce: changes within half a second are sent together. If that fails, they are sent with the next change or at the next start.
    public static async Task PushFlags(ISyncable syncable)
    {
        if (!syncable.IsDirty || syncable.IsSyncing) return;
        syncable.IsSyncing = true;
        var (game, player) = (Engine.Instance, AuthServices.UserId);
        try
        {
            while (syncable.IsDirty)
            {
                await Wait.Seconds(DebounceSeconds);
                // Another player may have signed in meanwhile. The changes are sent when their own player starts the game again.
                if (Engine.Instance != game || AuthServices.UserId != player || UserManager.ShouldSyncUser) return;
                syncable.IsDirty = false;
                if (await Send(syncable.Filename)) continue;
                syncable.IsDirty = true;
                return;
            }
            LocalStorage.SaveFlag(UnsentFlagsFile, syncable.Filename, false);
        }
        finally { syncable.IsSyncing = false; }
    }

    public static void SaveFlag<T>(ISyncable? syncable, string key, T value)
    {
        // SaveFlag also returns false if the disk refuses the file, and then the value has changed all the same.
        if (syncable is null || !LocalStorage.SaveFlag(syncable.Filename, key, value) && !LocalStorage.IsUnwritten(syncable.Filename)) return;
        if (IsOutdated(syncable.Filename))
        {
            // After the server has lost data, the tutorial's file as a whole is out of date, so only the new flag is sent: with retries, since nothing else
            // would send it later.
            _ = Engine.Get<UserManager>()?.Ask(() => SetFlag(TagOf(syncable.Filename), key, ToText(value)), static _ => { });
            return;
        }
        syncable.IsDirty = true;
        LocalStorage.SaveFlag(UnsentFlagsFile, syncable.Filename, true);
        _ = PushFlags(syncable);
    }

    /// Marks a frequently changing file for sending. It is sent at the next start at the latest.
    public static void SendLater(string file) => LocalStorage.SaveFlag(UnsentFlagsFile, file, true);

    public static async Task SendNow(string file)
    {
        if (await Send(file)) LocalStorage.SaveFlag(UnsentFlagsFile, file, false);
    }

    static async Task<bool> Send(string file) => !IsOutdated(file)
        && (await SetFlags(TagOf(file), LocalStorage.GetFlags(file).ToDictionary(static flag => flag.Key, static flag => ToText(flag.Value)))).IsSuccess;

    /// Whether the file refers to data that the server has lost, and mustn't be sent.
    static bool IsOutdated(string file) => file == TutorialFlagsFile && HasServerLostData;

    static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    static void Merge(string file, Dictionary<string, string>? serverFlags)
    {
        var flags = new Dictionary<string, object?>();
        ParseFlags(serverFlags, flags);
        try { LocalStorage.SaveFlags(file, flags); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogException(exception, $"The server's flags of {file} can't be kept");
        }
    }

    /// Converts the server's values, which are all strings, to booleans and numbers.
    public static void ParseFlags(Dictionary<string, string>? serverFlags, Dictionary<string, object?> keyValuePairs)
    {
        foreach (var (key, text) in serverFlags ?? [])
            keyValuePairs[key] = bool.TryParse(text, out bool truth) ? truth
                : long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long whole) ? whole
                : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number
                : text;
    }

    // ---- single flags ----

    public static Task<Response<UserFlagResponse>> SetFlag(string tag, string key, string value) => SetFlags(tag, new() { [key] = value });

    public static Task<Response<UserFlagResponse>> SetFlags(string tag, Dictionary<string, string> keyValueDict) =>
        KinloftAPI.Put<UserFlagResponse>(Route, new SetUserFlagRequest { Tag = tag, Flags = keyValueDict });

    public static Task<Response<GetUserFlagResponse>> GetFlag(string tag) => GetFlagRequest(new() { ["tag"] = tag });

    /// Fetches the flags of the given tag, or of all tags.
    public static Task<Response<GetUserFlagResponse>> GetFlagRequest(Dictionary<string, string>? queryParams = null) =>
        KinloftAPI.Get<GetUserFlagResponse>(Route, queryParams: queryParams);

    /// Returns the player's flags with this tag. They are empty if there are none, or if the request failed.
    public static async Task<Dictionary<string, string>?> GetServerFlags(string tag) =>
        (await GetFlag(tag)).Data?.UserFlags is { } flags ? flags.GetValueOrDefault(tag) : [];

    public static async Task<T> GetSingleFlag<T>(string tag, string flag, T defaultValue) =>
        await GetServerFlags(tag) is { } flags && flags.ContainsKey(flag) ? flags.Get<T>(flag)! : defaultValue;

    public static async Task<bool> ContainsSingleFlag(string tag, string flag) => await GetServerFlags(tag) is { } flags && flags.ContainsKey(flag);
}
