using Hollyrest;
using Hollyrest.Backend;
using Hollyrest.Backend.Gardens;
using Stage;

Product.Name = "Hollyrest";
if (!Options.TryRead(args, out var options)) return 2;

// It comes up beside the window; the game knocks until it answers.
var server = Task.Run(LocalServer.StartUnlessRunning);
int code = Window.Run(Start, options.Size, options.Shot);
server.Result?.Dispose();
return code;

void Start()
{
    ShowGarden();
    Bootstrap.Begin();
    EventManager.AddListener(EngineEvent.OnGameLoaded, DoCommands);
}

void DoCommands()
{
    EventManager.RemoveListener(EngineEvent.OnGameLoaded, DoCommands);
    foreach (string command in options.Commands) DebugMenu.Do(command);
}

// What the server makes and the game loads, until the two are joined.
static async void ShowGarden()
{
    byte[] file = await Task.Run(static () => GardenMaker.PathToTheBench().ToBytes());
    var bundle = await Bundle.Open(new MemoryStream(file), "garden");
    var garden = ((SceneObject)(await bundle.Load(bundle.Names[0]))!).Copy();
    bundle.Unload();
    garden.Find("camera")!.Add<Drift>();
}
