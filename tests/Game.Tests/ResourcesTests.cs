using System.Numerics;
using Hollyrest.Framework.Ui;
using Hollyrest.Framework.Ui.Developer;
using Stage;

/// Loads every template there is, and draws each with sample data as phones, tablets and small windows show it.
/// The pictures lie in artifacts/templates beside the test program, for looking through.
public class ResourcesTests : StageTest
{
    static readonly (string Name, int Width, int Height)[] windows = [("phone", 750, 1624), ("tablet", 960, 1280), ("small", 480, 640)];

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "templates");

    public ResourcesTests()
    {
        foreach (string path in (string[])["Console/Clear", "System/Environment", "Tests/UI/RefreshScreen", "Go/User(int)"]) DebugMenu.AddButton(path, static () => { });
    }

    public override void Dispose()
    {
        DebugMenu.Clear();
        base.Dispose();
    }

    [Fact]
    public void Every_template_can_be_shown()
    {
        foreach (var (path, template) in Templates.LoadAll())
        {
            Assert.True(template is not null, path);
            if (template.Get<Canvas>() is null && template.Below<Graphic>(inactive: true) is not null) Draw(path, template);
            else template.Copy().DestroyNow();
        }
    }

    static void Draw(string path, SceneObject template)
    {
        bool isWhole = template.Get<Panel>() is not null || template.Rectangle!.AnchorMin != template.Rectangle.AnchorMax;
        foreach (var (name, data) in Samples.For(path))
            foreach (var (window, width, height) in isWhole && name == Samples.Usual ? windows : windows[..1])
                Draw(template, data, width, height, Path.Combine(folder, $"{path}, {name}, {window}.png"));
    }

    static void Draw(SceneObject template, object? data, int width, int height, string file)
    {
        var canvas = Canvas.Create();
        (canvas.OwnSize, canvas.MatchHeight) = ((width, height), 1);
        var shown = template.Copy(canvas.Object);
        if (shown.Get<Layout>() is { } view && data is not null)
        {
            view.SetData(data);
            view.Refresh();
        }
        shown.ActiveSelf = true;
        Frames(3);
        canvas.SavePng(file, width, height, Color.Parse("#CFE3BE"));
        canvas.Object.DestroyNow();
    }
}
