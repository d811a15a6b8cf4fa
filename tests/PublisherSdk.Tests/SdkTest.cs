/// Base class of tests of the publisher's packages. The packages haven't started yet, and no server can be reached.
public abstract class SdkTest : StageTest
{
    readonly string device = Directory.CreateTempSubdirectory("sdk").FullName;

    protected SdkTest()
    {
        Folders.Data = Path.Combine(device, "data");
        Connect("http://127.0.0.1:1");
    }

    /// Sets the address of the publisher's services, or null for the game's own server, and further settings.
    protected static void Connect(string? services, params (string Path, string Text)[] settings) =>
        Templates.Source = new TemplateTexts(
        [
            .. settings,
            ("CommonConfig", $"""<CommonConfig apiKey="garden" {(services is null ? "" : $"services=\"{services}\"")}/>"""),
            ("AnalyticsConfig", """<AnalyticsConfig eventPipelineEnabled="true"/>"""),
        ]);

    public override void Dispose()
    {
        CorrowinSdk.End();
        TestFolder.Delete(device);
        base.Dispose();
    }
}
