using System.Collections;
using Aldervane;
using Aldervane.Attribution;
using Kinloft.Client.Config;
using Kinloft.Common;
using Tollmere.Ads;

namespace Hollyrest;

/// Turns an empty process into a running game: makes the managers wave by wave, signs the player in, and hands over to the first screen.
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

    /// So long a server may take to come up before the player hears of it.
    const double Patience = 8;

    /// And the game's own while it still starts, which takes a slow machine long.
    const double LongPatience = 120;

    /// Between two knocks at a server in trouble.
    static readonly DoublingPause pause = new(0.5, 8);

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

    /// Begins the game, in its window as in a test.
    public static Bootstrap Begin()
    {
        templates.Wait();
        INativeCode.Current = new HouseNetwork(HouseVisit.Prepare, new HouseBidder(HouseFilm.Prepare), new NoticeboardNetwork(Noticeboard.Prepare));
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
        // Not registered: a restart of the game leaves the services alone.
        kinloft = Engine.Instance!.Object.Add<KinloftManager>();
        Loop.Quitting += LocalStorage.SaveHeldFlags;
        Loop.Quitting += CorrowinSdk.End;
        ListenForEndings();
        Run(Boot());
    }

    public IEnumerator Boot()
    {
        Engine.IsRunning = false;
        Window.IsInHurry = true;
        CurrentState = State.Start;
        Run(TellProgress());
        yield return StreamingAssetsManifest.Init();
        AddFoundations();
        AddStage();
        // Until the first screen it is dark behind all.
        Window.Background = Color.Black;
        EnvironmentSettings.Init();
        yield return Insist(FindServer);
        yield return kinloft.Init();

        CurrentState = State.Login;
        yield return Insist(AuthServices.Login);
        yield return Insist(static () => AuthServices.Open(failSilentlyOnNetworkErrors: false));
        SetUserId(AuthServices.UserId);
        yield return Insist(RemoteStorage.SyncAllFlags);
        EventManager.Invoke(AnalyticsEvent.OnSessionStart);

        CurrentState = State.Data;
        yield return Wait.Until(static () => ConfigService.IsLoaded);
        if (!IsAtLeast(GameConstants.Configs.LatestRequiredVersion)) yield return StayOut();
        AddPlayer();
        yield return Insist(FetchBootData, static () => ErrorMessages.TimeOut);

        CurrentState = State.Loading;
        EventManager.Invoke(EngineEvent.OnDataLoaded);
        AddFeatures();
        // The packages end last: managers have something to tell them then.
        Loop.Quitting -= CorrowinSdk.End;
        Loop.Quitting += CorrowinSdk.End;
        Engine.Get<LocManager>()?.UpdateDeviceInfo();
        yield return WaitForLoadables();
        yield return MeetNewSettings();
        yield return AskPlayer();

        CurrentState = State.Finished;
        Engine.IsRunning = true;
        EventManager.Invoke(AutomationEvent.IsAutomationReady);
        yield return null;
        // The loading screen still has to finish: time enough for the first screen's template.
        Templates.Load(Screens.LandingScreen);
        yield return Wait.Until(IsStageFree);
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        EventManager.Invoke(AnalyticsEvent.OnStartupComplete);
        Log.LogChannel($"Game Started after {Loop.RealTime:0.00} s", Log.Channel.Login);
        Window.Background = Styles.Get<Color>("paper");
        StartGame();
        Window.IsInHurry = false;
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

    /// Where the game stands between 0 and 1. The last step is the loading screen's own.
    IEnumerator TellProgress()
    {
        while (CurrentState != State.Finished)
        {
            EventManager.Invoke(EngineEvent.OnBootProgressChanged, (float)CurrentState / (float)State.Finished);
            yield return null;
        }
    }

    /// Tries until it works. Who has to wait for long reads why, and so does at once who can't download what the game needs.
    static IEnumerator Insist(Func<Task<bool>> attempt, Func<MessageData>? otherwise = null)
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
            if (failure is TimeoutException or HttpRequestException || Loop.UnscaledNow - begun > Patience)
                notices?.Explain(otherwise ?? (static () => ErrorMessages.ConnectionRequired));
            yield return Wait.RealSeconds(pause.After(tries));
        }
        notices?.Withdraw();
    }

    /// The game's own comes up beside the window.
    static async Task<bool> FindServer()
    {
        double begun = Loop.UnscaledNow;
        await Wait.Until(() => EnvironmentSettings.Server.Length > 0
            || Loop.UnscaledNow > begun + (EnvironmentSettings.IsOwnServerAlive ? LongPatience : Patience));
        return EnvironmentSettings.Server.Length > 0;
    }

    static void SetUserId(int id)
    {
        LocalStorage.SetUser(id);
        AnalyticsManager.SetUserID(id);
    }

    /// Content and player come side by side. A server that has no content yet can be played on all the same.
    static async Task<bool> FetchBootData()
    {
        await Task.WhenAll(
            Engine.Get<GameDataManager>()!.FetchGameData(immediate: true, exceptionOnTimeOut: true), Engine.Get<UserManager>()!.SetUser(AuthServices.UserId));
        return (GlobalData.HasData || !GameDataManager.IsAnnounced) && GlobalData.HasInventory;
    }

    /// The game begins also without one that has failed.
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
