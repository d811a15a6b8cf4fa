using Hollyrest;
using Stage;

public sealed class TemplateHotReloadTests : GameTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string Source => Directory.CreateDirectory(Path.Combine(folder, "source")).FullName;
    string Copies => Path.Combine(folder, "copies");

    void Write(string name, string text) => File.WriteAllText(Path.Combine(Source, name + ".xml"), $"""<Panel><Label text="{text}"/></Panel>""");

    [Fact]
    public void What_is_open_follows_a_template_as_soon_as_it_is_saved()
    {
        canvas.ClearScreenStack();
        foreach (string template in new[] { "PopupSettings", "scrim" })
            AtomicFile.Write(Path.Combine(Copies, template + ".xml"), Templates.Source.Read("Framework/Ui/" + template)!);
        Templates.Source = new FolderSource(Copies);
        Write("MeadowScreen", "daisies");
        Write("RosePopup", "buds");
        TemplateHotReload.Watch(Source, Copies);
        StepUntil(() => File.Exists(Path.Combine(Copies, "MeadowScreen.xml")) && File.Exists(Path.Combine(Copies, "RosePopup.xml")));
        canvas.Transition("MeadowScreen");
        canvas.OpenPopup("RosePopup");
        Assert.Equal(("daisies", "buds"), Shown());
        Write("MeadowScreen", "poppies");
        Write("RosePopup", "roses");
        StepUntil(() => Shown() == ("poppies", "roses"));
        Assert.Equal(("poppies", "roses"), Shown());
        Assert.Equal((1, 1), (canvas.ScreensCount, canvas.PopupCount));

        (string, string) Shown() => (canvas.TopScreen!.Below<Label>()!.Text, canvas.TopPopup!.Below<Label>()!.Text);
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
