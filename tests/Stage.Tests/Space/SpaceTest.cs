using SkiaSharp;
using Stage;

/// A test that draws on the graphics card, or on Mesa's imitation of one. Without a display it is skipped.
public abstract class SpaceTest : StageTest
{
    protected const int Size = 64;

    protected SpaceTest() => Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");

    /// Runs the test's body where the graphics card listens.
    protected static void OnCard(Action body) => Studio.Draw(() => { body(); return true; }).GetAwaiter().GetResult();

    /// What a camera at the origin sees, which looks along -z onto black.
    protected static SKBitmap Draw(Action<Camera>? change = null)
    {
        using var target = new RenderTexture(Size, Size);
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Target, camera.Clear) = (target, CameraClear.Color);
        change?.Invoke(camera);
        camera.Render();
        using var picture = target.Read();
        camera.Object.Destroy();
        return SKBitmap.Decode(picture.ToPng());
    }
}
