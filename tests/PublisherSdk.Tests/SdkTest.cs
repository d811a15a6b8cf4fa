/// A test on a device of its own, where the packages have not started yet and reach nobody.
public abstract class SdkTest : StageTest
{
    readonly string device = Directory.CreateTempSubdirectory("sdk").FullName;

    protected SdkTest()
    {
        Folders.Data = Path.Combine(device, "data");
        Connect("http://127.0.0.1:1");
    }

    /// Says where the publisher's services answer, unless it's the game's own server, and what else is set.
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
