/// A test on a device of its own, where the packages have not started yet.
public abstract class SdkTest : StageTest
{
    readonly string device = Directory.CreateTempSubdirectory("sdk").FullName;

    protected SdkTest() => Folders.Data = Path.Combine(device, "data");

    public override void Dispose()
    {
        CorrowinSdk.End();
        Directory.Delete(device, recursive: true);
        base.Dispose();
    }
}
