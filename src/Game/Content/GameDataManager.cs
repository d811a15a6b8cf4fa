using System.Collections;
using System.Text.Json;
using Kinloft.Client.Config;
using Tollmere.SQL;

namespace Hollyrest;

/// Keeps the game's content up to date. New content is loaded in the background and replaces the old one when the player leaves a screen; a failed load changes
/// nothing.
public class GameDataManager : Component
{
    const string Folder = "game_data";

    static double PollIntervalSeconds => BuildSettings.IsDebugBuild ? 30 : 600;

    public GameData? GameData { get; internal set; }

    /// Content that is loaded, and replaces the current one when the player next leaves a screen.
    public GameData? TempGameData { get; private set; }

    /// Whether the server announces any content. A damaged announcement counts as one.
    public static bool HasAnnouncedContent => ReadAnnouncedContent() is not { EconFiles.Count: 0 };

    /// Content that is being loaded. Its files are on the disk already, so the clean-up has to keep them.
    EconData? loadingEconData;

    /// Whether the last load failed or is still running. The next one then fetches the configuration first, since the server may announce other files by now.
    bool needsConfigUpdate;

    public override void OnCreate()
    {
        long environment = (long)EnvironmentSettings.Environment;
        SqlUtils.BaseFilter = $"enabled = 1 AND ({environment} & env) != 0";
        this.Listen(EngineEvent.OnScreenStackPopped, UpdateGameData);
        this.Listen(EngineEvent.OnGameLoaded, () => Run(Poll()));
        Loop.PauseChanged += OnPause;
    }

    public override void OnDestroy()
    {
        Loop.PauseChanged -= OnPause;
        GameData?.Close();
        TempGameData?.Close();
    }

    IEnumerator Poll()
    {
        while (true)
        {
            yield return Wait.Seconds(PollIntervalSeconds);
            yield return FetchGameData(updateConfigs: true);
        }
    }

    void OnPause(bool paused)
    {
        if (paused) _ = FetchGameData(updateConfigs: true);
    }

    /// Loads the content that the server announces, unless it is loaded already. Failures are only logged, but exceptionOnTimeOut rethrows those of the
    /// network, so that the caller can tell the player.
    public async Task FetchGameData(bool immediate = false, bool force = false, bool exceptionOnTimeOut = false, bool updateConfigs = false)
    {
        try
        {
            if (updateConfigs || needsConfigUpdate) await UpdateConfig();
            if (ReadAnnouncedContent() is not { } econData)
            {
                needsConfigUpdate = true;
                return;
            }
            if (econData.EconFiles.Count == 0 || !force && !CheckForNewData(econData)) return;
            (needsConfigUpdate, loadingEconData) = (true, econData);
            GameData loaded;
            try { loaded = await LoadGameData(econData); }
            finally { loadingEconData = null; }
            needsConfigUpdate = loaded.Error;
            if (!this.Exists() || loaded.Error)
            {
                loaded.Close();
                // Retry: the files of the failed version are deleted, so that they are downloaded again.
                if (this.Exists()) await RemoveOldGameDataFiles();
                return;
            }
            TempGameData?.Close();
            TempGameData = loaded;
            if (immediate || GameData is null) UpdateGameData();
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            if (exceptionOnTimeOut && IsNetworkFailure(exception)) throw;
        }
    }

    /// Returns the announced list of files: empty when there is none, null when it is damaged.
    static EconData? ReadAnnouncedContent()
    {
        if (ConfigService.GetConfigValue("econFiles") is not { Length: > 0 } text) return new();
        try { return JSONUtils.ProcessToObject<EconData>(text) ?? new(); }
        catch (JsonException exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    static Task UpdateConfig()
    {
        var updated = new TaskCompletionSource();
        ConfigService.UpdateConfig(() =>
        {
            EventManager.Invoke(GameEvent.OnGameConfigChanged);
            updated.TrySetResult();
        });
        return updated.Task;
    }

    public bool CheckForNewData(EconData econData) => econData != GameData?.EconData && econData != TempGameData?.EconData;

    static async Task<GameData> LoadGameData(EconData econData)
    {
        var loaded = await GameDataLoader.Load(econData);
        if (loaded.Exceptions.Find(IsNetworkFailure) is not { } failure) return loaded;
        loaded.Close();
        throw failure;
    }

    static bool IsNetworkFailure(Exception exception) => exception is TimeoutException or HttpRequestException;

    /// Loads the announced content again, even if it hasn't changed, and uses it at once. Returns whether that worked.
    public async Task<bool> TryForceUpdateGameData()
    {
        await FetchGameData(force: true, updateConfigs: true);
        bool isThere = TempGameData is not null;
        UpdateGameData();
        return isThere;
    }

    void UpdateGameData()
    {
        if (TempGameData is not { } fresh) return;
        TempGameData = null;
        GameData?.Close();
        GameData = fresh;
        EventManager.Invoke(GameEvent.OnGameDataChanged, fresh);
        _ = RemoveOldGameDataFiles();
    }

    /// Deletes the tables of all versions that are neither in use nor about to be. Without any content, all of them go, so that the next download starts
    /// afresh.
    Task RemoveOldGameDataFiles()
    {
        var versions = new[] { GameData?.EconData, TempGameData?.EconData, loadingEconData }.SelectMany(static data => data?.EconFiles ?? [])
            .Select(static file => file.Version).ToList();
        // Files of a list without a version can't be told from old ones, so nothing is deleted.
        if (versions.Contains("")) return Task.CompletedTask;
        if (versions.Count > 0) _ = Task.Run(() => RemoveOldBundles(versions));
        string folder = Path.Combine(Folders.Data, Folder);
        if (EnvironmentSettings.Environment is EnvironmentSettings.Environments.QA or EnvironmentSettings.Environments.Prod)
            folder = Path.Combine(folder, "stage");
        if (!Directory.Exists(folder)) return Task.CompletedTask;
        return Task.Run(() =>
        {
            foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
                if (!versions.Exists(file.Contains))
                    try { File.Delete(file); }
                    catch (IOException exception) { Output.Info($"An old file of content stays for now: {exception.Message}"); }
        });
    }

    /// Deletes the images, models and sounds of old editions. Each edition has a folder, whose name is the prefix of its tables' versions.
    static void RemoveOldBundles(List<string> versions)
    {
        string folder = Path.Combine(Folders.Data, PackageCreator.Root);
        if (!Directory.Exists(folder)) return;
        foreach (string edition in Directory.GetDirectories(folder))
            if (!versions.Exists(version => version.StartsWith($"{Path.GetFileName(edition)}-")))
                try { Directory.Delete(edition, recursive: true); }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
                {
                    Output.Info($"Old pictures stay for now: {exception.Message}");
                }
    }
}
