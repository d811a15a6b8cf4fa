using Hollyrest;
using Stage;

/// A test in which the game runs, with its registry and its canvas. Templates of its own lie before those of the game.
public abstract class GameTest : StageTest
{
    protected readonly CanvasManager canvas;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    int devices;

    protected GameTest(params (string Path, string Text)[] templates)
    {
        TakeNewDevice();
        // It is read once a frame, and somebody may have done so in a frame of the same number, before this test has set the clock.
        Tollmere.Time.SetDirty();
        if (templates.Length > 0) Templates.Source = new TemplateTexts(templates) { Behind = Templates.Source };
        new SceneObject("Engine").Add<Engine>();
        Speak("en");
        canvas = Engine.Add<CanvasManager>();
        Engine.IsRunning = true;
        NUFManager.SetDisableNUF(true);
    }

    /// On which nobody has seen anything yet: what is new looks different from what was seen before.
    protected void TakeNewDevice()
    {
        Folders.Data = Path.Combine(folder, $"{++devices}");
        LocalStorage.Flags.Clear();
    }

    /// What comes up from now on has its texts in this language.
    protected static void Speak(string language)
    {
        // The device's is known already, so that nothing is written.
        LocalStorage.GlobalFlags = new() { ["DeviceLanguage"] = Machine.Culture.TwoLetterISOLanguageName, ["UserLanguage"] = language };
        (Engine.Get<LocManager>() ?? Engine.Add<LocManager>()).LoadOfflineStringsFile();
    }

    public override void Dispose()
    {
        Engine.IsRunning = false;
        LocalStorage.SaveHeldFlags();
        LocalStorage.GlobalFlags = null;
        LocalStorage.Flags.Clear();
        Package.AbandonAll();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
