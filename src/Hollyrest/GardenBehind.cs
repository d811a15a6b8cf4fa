using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest;

/// A garden that lives behind the canvas, beside the screens in a wide window.
sealed class GardenBehind : Component
{
    SceneObject? garden;
    bool isAsked;

    /// The server's makers make it here as well, for there may be no server yet. What they have made is kept until they change.
    static string Kept => Path.Combine(Folders.Cache, $"garden {typeof(Garden).Assembly.ManifestModule.ModuleVersionId:N}");

    public override void OnCreate() => Object.Persistent = true;

    async void Load()
    {
        try
        {
            var bundle = await Bundle.Open(await Task.Run(Make));
            garden = ((SceneObject)(await bundle.Load(bundle.Names[0]))!).Copy(Object);
            bundle.Unload();
            foreach (var part in garden.AllBelow<Component>(inactive: true)) part.Object.Layer = Camera.LayerBehind;
            garden.Below<Camera>()!.LayerMask = 1 << Camera.LayerBehind;
            garden.Find("camera")!.Add<Drift>();
            // No frame shows both this one and the player's, or neither.
            this.Listen(EngineEvent.OnScreenChanging, Show);
        }
        // The valley stays.
        catch (IOException exception) { Output.Exception(exception, "The garden behind the loading screen can't be shown"); }
    }

    static string Make()
    {
        if (Checksum.Holds(Kept)) return Kept;
        foreach (string older in Directory.GetFiles(Folders.Cache, "garden *")) File.Delete(older);
        WholeFile.Write(Kept, Garden.All[0].Make(filled: true).ToBytes());
        Checksum.Note(Kept);
        return Kept;
    }

    public override void OnUpdate() => Show();

    void Show()
    {
        bool isSeen = CanvasManager.Instance is { Layers.Frame.IsFramed: true };
        if (isSeen && !isAsked) Load();
        isAsked |= isSeen;
        if (garden is null || garden.ActiveSelf == isSeen) return;
        garden.ActiveSelf = isSeen;
        CanvasManager.Instance?.Layers.Frame.Fit();
    }
}
