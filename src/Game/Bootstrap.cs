using System.Collections;
using Aldervane;
using Aldervane.Attribution;
using Kinloft.Client.Config;
using Kinloft.Common;
using Tollmere.Ads;

namespace Hollyrest;

/// Starts the game: creates the managers in stages, signs the player in, loads content and player data, and opens the first screen.
public partial class Bootstrap : Component
{
    public enum State
    {
        Init,
        Start,
        Login,
        Data,
        Loading,
        Finished,
    }

    /// Seconds to wait for the server before the player is shown an error.
    const double ServerTimeout = 8;

    /// The same for the game's own server while its process runs but isn't ready yet, which takes long on a slow machine.
    const double ServerStartTimeout = 120;

    /// Backoff in seconds between attempts to reach the server.
    static readonly Backoff pause = new(0.5, 8);

    KinloftManager kinloft = null!;

    public State CurrentState
    {
        get;
        private set
        {
            field = value;
            string step = value switch
            {
                State.Start => "Initializing Kinloft...",
                State.Login => "Logging in...",
                State.Data => "Fetching Data...",
                State.Finished => "Finished Bootstrap",
                _ => $"{value}...",
            };
            Log.LogChannel($"{step} Time: {Loop.RealTime:0.00}", Log.Channel.Login);
        }
    }

    public static Bootstrap Begin()
    {
        templates.Wait();
        INativeCode.Current = new HouseNetwork(GardenVisitAd.Prepare, new HouseBidder(PlantGrowthAd.Prepare), new NoticeboardNetwork(Noticeboard.Prepare));
        IInstallTracker.Current = new ServerInstallTracker();
        CorrowinSdk.Start();
        QualitySettingsManager.Restore();
        var beginning = new SceneObject(nameof(Bootstrap));
        beginning.Add<BootstrapAnalytics>();
        return beginning.Add<Bootstrap>();
    }

    public override void OnCreate()
    {
        Object.Persistent = true;
        if (!Engine.IsLoaded) new SceneObject(nameof(Engine)).Add<Engine>();
        // KinloftManager isn't registered with the engine, so that its services survive a restart of the game.
        kinloft = Engine.Instance!.Object.Add<KinloftManager>();
        Loop.Quitting += LocalStorage.FlushFlags;
        Loop.Quitting += CorrowinSdk.End;
        RegisterListeners();
        Run(Boot());
    }

    public IEnumerator Boot()
    {
        Engine.IsRunning = false;
        Window.IsGameLoading = true;
        CurrentState = State.Start;
        Run(ReportProgress());
        yield return StreamingAssetsManifest.Init();
        AddCoreManagers();
        AddStartupManagers();
        Window.Background = Color.Black;
        EnvironmentSettings.Init();
        yield return RetryUntilSuccess(FindServer);
        yield return kinloft.Init();

        CurrentState = State.Login;
        yield return RetryUntilSuccess(AuthServices.Login);
        yield return RetryUntilSuccess(static () => AuthServices.Open(failSilentlyOnNetworkErrors: false));
        SetUserId(AuthServices.UserId);
        yield return RetryUntilSuccess(RemoteStorage.SyncAllFlags);
        EventManager.Invoke(AnalyticsEvent.OnSessionStart);

        CurrentState = State.Data;
        yield return Wait.Until(static () => ConfigService.IsLoaded);
        if (!IsAtLeast(GameConstants.Configs.LatestRequiredVersion)) yield return StopOutdatedVersion();
        AddPlayerManagers();
        yield return RetryUntilSuccess(FetchBootData, static () => ErrorMessages.TimeOut);

        CurrentState = State.Loading;
        EventManager.Invoke(EngineEvent.OnDataLoaded);
        AddFeatureManagers();
        // CorrowinSdk.End is subscribed again so that it runs last: the managers still send events while the game quits.
        Loop.Quitting -= CorrowinSdk.End;
        Loop.Quitting += CorrowinSdk.End;
        Engine.Get<LocManager>()?.UpdateDeviceInfo();
        yield return WaitForLoadables();
        yield return RecheckRequiredVersion();
        yield return ShowStartupPopups();

        CurrentState = State.Finished;
        Engine.IsRunning = true;
        EventManager.Invoke(AutomationEvent.IsAutomationReady);
        yield return null;
        // The first screen's template loads while the loading screen is finishing.
        Templates.Load(Screens.LandingScreen);
        yield return Wait.Until(IsReadyToStart);
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        EventManager.Invoke(AnalyticsEvent.OnStartupComplete);
        Log.LogChannel($"Game Started after {Loop.RealTime:0.00} s", Log.Channel.Login);
        Window.Background = Styles.Get<Color>("paper");
        StartGame();
        Window.IsGameLoading = false;
        Engine.Get<QualitySettingsManager>()?.SetDefaultQuality(GlobalData.UserData?.Profile?.DefaultQualityLevel ?? 0);
    }

    static void StartGame()
    {
        var links = Engine.Get<LinkManager>();
        links?.StartGame();
        if (NUFManager.StartGame()) return;
        CanvasManager.Instance?.StartGame();
        links?.TryConsumeLink();
    }

    /// Reports the progress of the start in every frame, from 0.2 to 0.8. The loading screen adds the rest once the game is running.
    IEnumerator ReportProgress()
    {
        while (CurrentState != State.Finished)
        {
            EventManager.Invoke(EngineEvent.OnBootProgressChanged, (float)CurrentState / (float)State.Finished);
            yield return null;
        }
    }

    /// Retries a step of the start with backoff until it succeeds. The player sees an error message after some seconds, or at once if the content can't be
    /// downloaded.
    static IEnumerator RetryUntilSuccess(Func<Task<bool>> attempt, Func<MessageData>? otherwise = null)
    {
        var notices = Engine.Get<ServerNotices>();
        double begun = Loop.UnscaledNow;
        for (int tries = 0; ; tries++)
        {
            var attempted = attempt();
            while (!attempted.IsCompleted) yield return null;
            var failure = attempted.Exception?.InnerException;
            if (failure is not null) Output.Exception(failure, "A step of the start failed and is tried again");
            else if (attempted.Result) break;
            if (failure is TimeoutException or HttpRequestException || Loop.UnscaledNow - begun > ServerTimeout)
                notices?.ShowReason(otherwise ?? (static () => ErrorMessages.ConnectionRequired));
            yield return Wait.RealSeconds(pause.After(tries));
        }
        notices?.Withdraw();
    }

    /// Waits for the server's address; false if that takes too long. The game's own server starts in parallel with the window.
    static async Task<bool> FindServer()
    {
        double begun = Loop.UnscaledNow;
        await Wait.Until(() => EnvironmentSettings.Server.Length > 0
            || Loop.UnscaledNow > begun + (EnvironmentSettings.IsOwnServerAlive ? ServerStartTimeout : ServerTimeout));
        return EnvironmentSettings.Server.Length > 0;
    }

    static void SetUserId(int id)
    {
        LocalStorage.SetUser(id);
        AnalyticsManager.SetUserID(id);
    }

    /// Fetches content and player data in parallel. Content may be missing if the server has announced none.
    static async Task<bool> FetchBootData()
    {
        await Task.WhenAll(
            Engine.Get<GameDataManager>()!.FetchGameData(immediate: true, exceptionOnTimeOut: true), Engine.Get<UserManager>()!.SetUser(AuthServices.UserId));
        return (GlobalData.HasData || !GameDataManager.HasAnnouncedContent) && GlobalData.HasInventory;
    }

    /// Waits for managers that load data before the game starts. Failures are logged, and the game starts anyway.
    static IEnumerator WaitForLoadables()
    {
        foreach (var manager in Engine.Instance!.ComponentsList.OfType<ILoadable>().ToArray())
        {
            if (manager.Loadable is { IsCompleted: false }) Log.LogChannel($"Waiting for {manager.GetType().Name}", Log.Channel.Login);
            while (manager.Loadable is { IsCompleted: false }) yield return null;
            if (manager.Loadable?.Exception is { } failure) Output.Exception(failure, $"{manager.GetType().Name} can't load what it needs");
        }
        yield return null;
    }
}
