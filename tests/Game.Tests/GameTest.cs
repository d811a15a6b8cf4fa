using System.Globalization;
using Hollyrest;
using Stage;

/// A test in which the game runs, with its registry and its canvas. Templates of its own lie before those of the game.
public abstract class GameTest : StageTest
{
    protected readonly CanvasManager canvas;

    protected GameTest(params (string Path, string Text)[] templates)
    {
        if (templates.Length > 0) Templates.Source = new TemplateTexts(templates) { Behind = Templates.Source };
        new SceneObject("Engine").Add<Engine>();
        // Known already, so that nothing is written.
        LocalStorage.GlobalFlags = new() { ["DeviceLanguage"] = CultureInfo.CurrentCulture.TwoLetterISOLanguageName, ["UserLanguage"] = "en" };
        Engine.Add<LocManager>();
        canvas = Engine.Add<CanvasManager>();
        Engine.IsRunning = true;
    }

    public override void Dispose()
    {
        Engine.IsRunning = false;
        LocalStorage.GlobalFlags = null;
        base.Dispose();
    }
}
