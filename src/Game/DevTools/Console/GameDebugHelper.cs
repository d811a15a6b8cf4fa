using System.Collections;
using System.Globalization;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Console entries for the game as a whole: its server, content and player. The rest of the game reads the flags for content here; in release builds all are
/// off.
public partial class GameDebugHelper : Component
{
    const string kContentPath = "Content";

    static bool cmsFilters, cmsOverlays, cmsIgnoreLevel, cmsIgnoreSize, noCache, cmsPastItems, cmsFutureItems, cmsUseLargeImages, cmsShowAllItems;

    Routine? checkingEnvironment;

    /// The picker can search by collection.
    public static bool Filters => BuildSettings.IsDebugBuild && cmsFilters;

    /// Items show their id, their release dates, and the values by which the picker is sorted.
    public static bool Overlays => BuildSettings.IsDebugBuild && cmsOverlays;
    public static bool IgnoreLevel => BuildSettings.IsDebugBuild && cmsIgnoreLevel;
    public static bool IgnoreSize => BuildSettings.IsDebugBuild && cmsIgnoreSize;

    /// NoCache turns off the caches for assets, in memory and on disk. NoDiskCache only turns off the one on disk.
    public static bool NoCache => BuildSettings.IsDebugBuild && noCache;
    public static bool NoDiskCache => BuildSettings.IsDebugBuild && !Package.UseDiskCache;

    /// Either of these two flags offers items that aren't for sale at the moment.
    public static bool PastItems => BuildSettings.IsDebugBuild && cmsPastItems;
    public static bool FutureItems => BuildSettings.IsDebugBuild && cmsFutureItems;
    public static bool UseLargeImages => BuildSettings.IsDebugBuild && cmsUseLargeImages;
    public static bool ShowAllItems => BuildSettings.IsDebugBuild && cmsShowAllItems;

    public static EnvironmentSettings.Environments Environment => EnvironmentSettings.Environment;

    public override void OnCreate()
    {
        if (BuildSettings.IsDebugBuild) AddDebug();
    }

    // ---- console entries ----

    void AddDebug()
    {
        DebugMenu.AddButton("System/Soft Restart", static () => EventManager.Invoke(EngineEvent.Restart));
        AddTests();
        foreach (var channel in Enum.GetValues<Log.Channel>())
            DebugMenu.AddToggle($"Console/Channels/{channel}", () => Log.IsActive(channel), _ => Log.ToggleChannel(channel));
        DebugMenu.AddButton("System/Environment", new DebugButton.LayoutData(IncrementEnv, static () => $"Env: {Environment}"), -10);
        AddToggles();
        DebugMenu.SetOrderIndex("System >", -1000);
        DebugMenu.SetOrderIndex("Console >", -999);
        DebugMenu.SetOrderIndex($"{kContentPath} >", -998);

        DebugMenu.AddLabel("System/Device/Model", static () => Machine.Model);
        DebugMenu.AddLabel("System/Device/Screen", static () => $"{Machine.ScreenHeight}x{Machine.ScreenWidth}");
        DebugMenu.AddLabel("System/Device/Ratio",
            static () => string.Create(CultureInfo.InvariantCulture, $"{(float)Machine.ScreenHeight / Machine.ScreenWidth}"));
        DebugMenu.AddLabel("System/Device/.NET Version", static () => $"{System.Environment.Version}");
        DebugMenu.AddLabel("System/Device/Graphics Tier", static () => Quality.LevelName);
        DebugMenu.AddButton("System/Device/ChangeTier", static () => Engine.Get<QualitySettingsManager>()?.SetQuality(0));
        DebugMenu.AddButton("System/Cache/Force Update Game Data", () => _ = ForceUpdateGameData());
        DebugMenu.AddButton("Delete/Delete User", PromptToDeleteUser);
        DebugMenu.AddButton("User/Spoof User", SpoofUser);
    }

    void AddToggles()
    {
        AddTogglesDictionary(new()
        {
            ["Filters"] = static on => cmsFilters = on,
            ["Overlays"] = static on => cmsOverlays = on,
            ["IgnoreLevel"] = static on => cmsIgnoreLevel = on,
            ["IgnoreSize"] = static on => cmsIgnoreSize = on,
            ["NoCache"] = SetNoCache,
            ["NoDiskCache"] = SetNoDiskCache,
            ["Show Past Items"] = static on => cmsPastItems = on,
            ["Show Future Items"] = static on => cmsFutureItems = on,
            ["UseLargeImages"] = static on => cmsUseLargeImages = on,
            ["ShowAllItems"] = SetShowAllItems,
        }, defaultValue: false);
    }

    static void AddTogglesDictionary(Dictionary<string, Action<bool>> toggles, bool defaultValue)
    {
        foreach (var (name, set) in toggles)
            if (!DebugMenu.OptionExists($"{kContentPath}/{name}")) DebugMenu.AddToggle($"{kContentPath}/{name}", set, defaultValue);
    }

    public static void SetNoCache(bool on) => noCache = on;
    public static void SetNoDiskCache(bool on) => Package.UseDiskCache = !on;

    static void SetShowAllItems(bool on)
    {
        cmsShowAllItems = on;
        CanvasManager.Instance?.TopScreen?.Below<SelectionPanel>()?.ForceRefresh();
    }

    public static void InspectItem(int id) => CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(GlobalData.GameData?.Items[id]);

    // ---- the server ----

    /// Selects the next server environment. The game switches to it when the console is closed.
    void IncrementEnv()
    {
        var all = Enum.GetValues<EnvironmentSettings.Environments>();
        EnvironmentSettings.Choose(all[(Array.IndexOf(all, Environment) + 1) % all.Length]);
        checkingEnvironment ??= Engine.Instance?.Run(CheckEnvironment());
    }

    IEnumerator CheckEnvironment()
    {
        while (DebugMenu.IsActive) yield return null;
        checkingEnvironment = null;
        if (KinloftManager.Instance is not { EnvironmentChanged: true } services) yield break;
        services.ShutDown();
        while (services.IsInitialized) yield return null;
        EventManager.Invoke(EngineEvent.Restart, this);
    }

    async Task ForceUpdateGameData()
    {
        if (Engine.Get<GameDataManager>() is not { } manager) return;
        Log.LogChannel("Updating GameData...", Log.Channel.Debug);
        bool isNew = await manager.TryForceUpdateGameData();
        if (!this.Exists()) return;
        if (!isNew)
        {
            Log.LogError("Updating GameData...Fail", Log.Channel.Debug);
            return;
        }
        if (CanvasManager.Instance is { } canvas)
        {
            if (canvas.IsTopScreen(Screens.LandingScreen)) canvas.TopScreen?.Get<Panel>()?.SetDirty();
            else
            {
                canvas.ClearScreenStack();
                canvas.Transition(Screens.LandingScreen);
            }
        }
        var files = manager.GameData?.EconData.EconFiles.Select(static file => $"\n{file.Name} : {file.Path}") ?? [];
        Log.LogChannel("Updating GameData...Success" + string.Concat(files), Log.Channel.Debug);
    }

    // ---- the player ----

    void PromptToDeleteUser() => CanvasManager.Instance?.Message(new MessageData
    {
        Title = Loc.Get("DeleteUser"), Body = Loc.Get("SureToDeleteUser"),
        ButtonDatas =
        [
            new() { Label = Loc.Get("No"), Color = GameConstants.Colors.SaleBundleRed },
            new() { Label = Loc.Get("Common_Yes"), Color = GameConstants.Colors.EnabledGreen, Action = () => Run(DeleteUser()) },
        ],
    });

    static IEnumerator DeleteUser()
    {
        Output.Error("Deleting files");
        var deletion = LocalStorage.DeleteUser();
        while (!deletion.IsCompleted) yield return null;
        if (deletion is { IsCompletedSuccessfully: true, Result: true })
        {
            Output.Error("FINISHED");
            Loop.Quit();
        }
        else Output.Error("failure");
    }

    /// Switches to the account whose secret key is in the console's input. The key must never be logged.
    static void SpoofUser()
    {
        string secret = DebugMenu.InputText ?? "";
        if (!DebugMenu.IsSecret(secret) || UserService.Instance.User is not { } user)
        {
            Log.LogError("You need a Secret to Spoof a user");
            return;
        }
        user.SecretKey = secret;
        UserService.Instance.PersistUserInfo();
        EventManager.Invoke(EngineEvent.Restart, "another user");
    }
}
