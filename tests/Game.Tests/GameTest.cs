using Hollyrest;
using Stage;

/// Base class of tests that run the game with its engine and canvas. Templates passed to the constructor replace those of the game.
public abstract class GameTest : StageTest
{
    protected readonly CanvasManager canvas;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    int devices;

    protected GameTest(params (string Path, string Text)[] templates)
    {
        TakeNewDevice();
        // The time is cached per frame number. An earlier test may have cached it in a frame of the same number, before this test has set the clock.
        Tollmere.Time.SetDirty();
        if (templates.Length > 0) Templates.Source = new TemplateTexts(templates) { Behind = Templates.Source };
        new SceneObject("Engine").Add<Engine>();
        SwitchLanguage("en");
        canvas = Engine.Add<CanvasManager>();
        Engine.IsRunning = true;
        NUFManager.SetDisableNUF(true);
    }

    /// Switches to an empty data folder. Views then mark everything as new.
    protected void TakeNewDevice()
    {
        Folders.Data = Path.Combine(folder, $"{++devices}");
        LocalStorage.Flags.Clear();
    }

    /// Sets the language of views that are created afterwards.
    protected static void SwitchLanguage(string language)
    {
        // The device language is set, too. Otherwise the game would detect it and write it to the disk.
        LocalStorage.GlobalFlags = new() { ["DeviceLanguage"] = Machine.Culture.TwoLetterISOLanguageName, ["UserLanguage"] = language };
        (Engine.Get<LocManager>() ?? Engine.Add<LocManager>()).LoadOfflineStringsFile();
    }

    public override void Dispose()
    {
        Engine.IsRunning = false;
        LocalStorage.FlushFlags();
        LocalStorage.GlobalFlags = null;
        LocalStorage.Flags.Clear();
        Package.ClearPendingLoads();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
