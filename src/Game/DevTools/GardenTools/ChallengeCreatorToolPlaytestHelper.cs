using System.Collections;

namespace Hollyrest;

/// Opens a garden that is still being built, from its bundle on this disk, as soon as the game is ready for it.
public class ChallengeCreatorToolPlaytestHelper : Component
{
    /// The bundle, and the climate whose plants grow there.
    public string SavedPath { get; set; } = "";
    public string SavedClimate { get; set; } = "";

    /// `playtest FILE CLIMATE`
    public static void AddCommand() => DebugMenu.AddCommand("playtest", static text =>
    {
        var helper = new SceneObject("playtest").Add<ChallengeCreatorToolPlaytestHelper>();
        (helper.SavedPath, helper.SavedClimate) = Split(text ?? "");
        helper.Run(helper.WaitForGameData());
    });

    /// Blanks may belong to the file's name, and the climate may be missing.
    internal static (string Path, string Climate) Split(string text)
    {
        text = text.Trim();
        int end = File.Exists(text) ? -1 : text.LastIndexOf(' ');
        return end < 0 ? (text, "Temperate") : (text[..end].TrimEnd(), text[(end + 1)..]);
    }

    IEnumerator WaitForGameData() => ExecuteAfterEngineInit(() => _ = Open());

    async Task Open()
    {
        try
        {
            var bundle = await Bundle.Open(SavedPath);
            var template = await bundle.Load(bundle.Names[0]) as SceneObject;
            if (template?.Below<Spawner>(inactive: true) is null) throw new InvalidDataException("nothing can be put anywhere in it");
            var design = DesignManager.CreateStandaloneDesign(Path.GetFileNameWithoutExtension(SavedPath), ChallengeData.CreateDefault(SavedClimate));
            Engine.Get<DesignManager>()?.SpawnLoadedSceneTemplate(template, design);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            Log.LogError($"There is no garden in \"{SavedPath}\": {exception.Message}");
        }
        finally { Object.Destroy(); }
    }

    /// Runs an action as soon as the engine is running.
    public static IEnumerator ExecuteAfterEngineInit(Action? action)
    {
        while (!Engine.IsLoaded || !Engine.IsRunning) yield return null;
        action?.Invoke();
    }
}
