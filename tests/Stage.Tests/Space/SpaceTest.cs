using SkiaSharp;
using Stage;

/// Base class of tests that draw with OpenGL, on a graphics card or with Mesa's software renderer. They are skipped without a display.
public abstract class SpaceTest : StageTest
{
    protected const int Size = 64;

    protected SpaceTest() => Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");

    /// Runs the body of the test on the thread that owns the OpenGL context.
    protected static void OnCard(Action body) => Studio.Draw(() => { body(); return true; }).GetAwaiter().GetResult();

    /// Draws what a camera at the origin sees. The camera looks along -z, onto black.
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
