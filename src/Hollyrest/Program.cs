using Hollyrest;
using Hollyrest.Backend.Gardens;
using Stage;

Product.Name = "Hollyrest";
if (!Options.TryRead(args, out var options)) return 2;
return Window.Run(options.Width, options.Height, static () => ShowGarden(), options.Shot);

// What the server makes and the game loads, until the two are joined.
static async void ShowGarden()
{
    byte[] file = await Task.Run(static () => GardenMaker.PathToTheBench().ToBytes());
    var bundle = await Bundle.Open(new MemoryStream(file), "garden");
    var garden = ((SceneObject)(await bundle.Load(bundle.Names[0]))!).Copy();
    bundle.Unload();
    garden.Find("camera")!.Add<Drift>();
}
