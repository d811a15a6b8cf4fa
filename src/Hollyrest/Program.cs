using Hollyrest;
using Hollyrest.Backend.Gardens;
using Stage;

Product.Name = "Hollyrest";
if (args is ["--server", var port, var folder])
{
    Folders.Data = folder;
    return ServerProcess.Serve(int.Parse(port));
}
if (!Options.TryRead(args, out var options)) return 2;

if (options.Data is { } data) (Folders.Data, Folders.Cache) = (data, Path.Combine(data, "cache"));
using var game = OneGame.Begin(options.Link);
if (game is null)
{
    Console.Error.WriteLine("The game is running already. With a folder of its own, another runs beside it: --data FOLDER");
    return options.Shot is null ? 0 : 1;
}

// It comes up beside the window.
using var server = new ServerProcess();
Bootstrap.Prepare();
return Window.Run(Start, options.Size, options.Shot);

void Start()
{
    ShowGarden();
    if (options.Link is { } link) Links.Open(link);
    Bootstrap.Begin();
    LiveTemplates.Begin();
    EventManager.AddListener(EngineEvent.OnGameLoaded, () => DebugMenu.AddCommand("server", server.Ask));
    EventManager.AddListener(EngineEvent.OnGameLoaded, DoCommands);
}

void DoCommands()
{
    EventManager.RemoveListener(EngineEvent.OnGameLoaded, DoCommands);
    // The first screen comes right after this.
    MainThread.Post(() => { foreach (string command in options.Commands) DebugMenu.Do(command); });
}

// What the server makes and the game loads, until the two are joined.
static async void ShowGarden()
{
    byte[] file = await Task.Run(static () => Garden.All[0].Make(filled: true).ToBytes());
    var bundle = await Bundle.Open(new MemoryStream(file), "garden");
    var garden = ((SceneObject)(await bundle.Load(bundle.Names[0]))!).Copy();
    bundle.Unload();
    garden.Find("camera")!.Add<Drift>();
}
