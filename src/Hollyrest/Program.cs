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

static void Start()
{
    ShowGarden();
    var engine = new SceneObject("Engine");
    engine.Add<Engine>();
    Engine.Add<InputManager>();
    Engine.Add<CanvasManager>();
    Engine.IsRunning = true;
    SignIn(engine.Add<KinloftManager>());
}

// A fresh install becomes a guest; later it is still that player.
static async void SignIn(KinloftManager services)
{
    DebugMenu.AddLabel("System/User", static () => AuthServices.UserId.ToString());
    services.Run(services.Init());
    await Wait.Until(() => services.IsInitialized);
    await AuthServices.Login();
    while (!await AuthServices.Open()) await Wait.Seconds(0.5);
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
