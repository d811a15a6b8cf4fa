using Aldervane.Torvane;
using Hollyrest;
using Stage;
using Test.ApiTest;

// Some Linux users set this variable for other programs. The game needs several cultures, and wouldn't start with it.
Environment.SetEnvironmentVariable("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT", null);
NativeHeap.Share();
Machine.UseInvariantCulture();
Product.Name = "Hollyrest";
// Exceptions of fire-and-forget tasks would otherwise appear only in the error reports.
TaskScheduler.UnobservedTaskException += static (_, forgotten) =>
    Output.Handler(OutputKind.Error, "Something failed that nobody waited for", forgotten.Exception.InnerException);
if (args is ["--list-files"])
{
    StreamingAssetsManifest.BuildManifest();
    return 0;
}
if (args is ["--server", var port, var folder, var tools])
{
    UseTools(bool.Parse(tools));
    Folders.Data = folder;
    Later.Restore();
    return ServerProcess.Serve(int.Parse(port));
}
if (args.Contains("--help") || args.Contains("-h"))
{
    Console.WriteLine(Options.Usage);
    return 0;
}
if (!Options.TryRead(args, out var options)) return 2;

if (options.Data is { } data) Folders.Data = data;
UseTools(options.HasTools || Later.HasClockOffset);
using var game = SingleInstance.Begin(options.Link);
if (game is null)
{
    Console.Error.WriteLine("The game is running already. With a folder of its own, another runs beside it: --data FOLDER");
    return options.Shot is null ? 0 : 1;
}

Console.WriteLine($"Your gardens are kept in {Folders.Data}");
Later.Restore();
if (!BuildSettings.IsDebugBuild && options.Data is null && Environment.ProcessPath is { } program) LinkScheme.Register("hollyrest", program);
// The server starts while the window opens.
using var server = new ServerProcess();
Bootstrap.Prepare();
TorvaneTestRunner? test = null;
int code = Window.Run(Start, options.Size, options.Shot);
game.StopListening();
return test is { HasFailed: true } ? 1 : code;

// A debug build also serves as the players' game: without the developers' tools, it behaves like a release build.
static void UseTools(bool areWanted)
{
    Product.IsDebugBuild &= areWanted;
    if (!Product.IsDebugBuild) Output.Handler = Output.WriteErrors;
}

void Start()
{
    if (BuildSettings.IsDebugBuild)
    {
        AutomationRunner.Use(new GameDriver(server));
        TemplateHotReload.Begin();
    }
    bool isForCalls = options.IsForCalls && BuildSettings.IsDebugBuild;
    OnboardingSkipper.IsTutorialEnabled = options.IsLed;
    if (isForCalls || options.Commands.Count > 0) new SceneObject("willing").Add<OnboardingSkipper>();
    if (options.Commands.Count > 0) test = GameDriver.Play(options.Commands, options.Summary);
    else GameDriver.WaitFor(isForCalls ? static () => DebugMenu.IsActive : GameDriver.IsReadyForInput);
    if (isForCalls) BeginCalls();
    else BeginGame();
}

static void BeginCalls()
{
    new SceneObject("calls").Add<ApiTestBootstrap>();
    EventManager.AddListener(EngineEvent.OnBootProgressChanged, static progress =>
    {
        if (progress is not 1f) return;
        ApiDebugButtons.SetupAPITestEnv();
        TorvaneTestRunner.IsGameReady = true;
    });
}

void BeginGame()
{
    new SceneObject("garden behind").Add<BackgroundGarden>();
    if (options.Link is { } link) Links.Open(link);
    // Available before the game has loaded, since only a server command can let in developers who have locked themselves out.
    EventManager.AddListener(EngineEvent.OnConsoleReady, () => DebugMenu.AddCommand("server", line => _ = server.RunCommand(line)));
    Bootstrap.Begin();
    EventManager.AddListener(EngineEvent.OnGameLoaded, AutomationConsole.Add);
    EventManager.AddListener(EngineEvent.OnDataLoaded, StartupWarmUp.LoadTemplates);
    EventManager.AddListener(EngineEvent.OnGameLoaded, StartupWarmUp.CompileCode);
    EventManager.AddListener(EngineEvent.Restart, static () => TorvaneTestRunner.IsGameReady = false);
    // Posted, since the first screen opens right after this event.
    EventManager.AddListener(EngineEvent.OnGameLoaded, static () => MainThread.Post(static () => TorvaneTestRunner.IsGameReady = true));
}
