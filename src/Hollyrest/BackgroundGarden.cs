using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest;

/// Shows a garden behind the canvas, where it is visible beside the screens in a wide window.
sealed class BackgroundGarden : Component
{
    SceneObject? garden;
    bool hasStartedLoading;

    /// Cache file for the garden. The game generates the garden itself, since the server may not be running yet, and again whenever the generator's assembly
    /// changes.
    static string Kept => Path.Combine(Folders.Cache, $"garden {typeof(Garden).Assembly.ManifestModule.ModuleVersionId:N}");

    public override void OnCreate() => Object.Persistent = true;

    async void Load()
    {
        try
        {
            var bundle = await Bundle.Open(await Task.Run(Make));
            garden = ((SceneObject)(await bundle.Load(bundle.Names[0]))!).Copy(Object);
            bundle.Unload();
            foreach (var part in garden.AllBelow<Component>(inactive: true)) part.Object.Layer = Camera.BackgroundLayer;
            garden.Below<Camera>()!.LayerMask = 1 << Camera.BackgroundLayer;
            garden.Find("camera")!.Add<CameraSway>();
            // Switches with the screen, so that no frame shows both this garden and the player's, or neither.
            this.Listen(EngineEvent.OnScreenChanging, Show);
        }
        // Without the garden, ScreenFrame keeps showing its valley.
        catch (IOException exception) { Output.Exception(exception, "The garden behind the loading screen can't be shown"); }
    }

    static string Make()
    {
        if (Checksum.Holds(Kept)) return Kept;
        foreach (string older in Directory.GetFiles(Folders.Cache, "garden *")) File.Delete(older);
        AtomicFile.Write(Kept, Garden.All[0].Make(filled: true).ToBytes());
        Checksum.Note(Kept);
        return Kept;
    }

    public override void OnUpdate() => Show();

    void Show()
    {
        bool isSeen = CanvasManager.Instance is { Layers.Frame.IsFramed: true };
        if (isSeen && !hasStartedLoading) Load();
        hasStartedLoading |= isSeen;
        if (garden is null || garden.ActiveSelf == isSeen) return;
        garden.ActiveSelf = isSeen;
        CanvasManager.Instance?.Layers.Frame.Fit();
    }
}
