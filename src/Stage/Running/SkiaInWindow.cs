using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Stage;

/// Lets Skia draw the canvas into raylib's own window.
abstract class SkiaInWindow : IDisposable
{
    static SkiaInWindow? current;

#pragma warning disable CA2255 // Whoever draws anything needs it, and nobody would think of calling it.
    /// Otherwise Skia uses only what every processor can do, which takes three times as long.
    [ModuleInitializer] internal static void KnowProcessor() => SKGraphics.Init();
#pragma warning restore

    protected SkiaInWindow() => current = this;

    /// Without a graphics card the processor would imitate one, and is many times faster when Skia uses it directly.
    public static SkiaInWindow Open() => Gl.IsSoftware ? new SkiaInMemory() : new SkiaOnGl();

    /// What a camera draws into the texture, live, or null where there is no window.
    public static SKImage? Show(RenderTexture texture) => current?.See(texture);

    /// Before the texture is unloaded.
    public static void Hide(uint texture) => current?.Forget(texture);

    /// Between BeginDrawing and EndDrawing, over what the cameras have drawn.
    public abstract void Draw(int toWidth, int toHeight, Action<SKCanvas> draw);

    /// Shows what was drawn last, if it still knows that.
    public virtual bool ShowAgain() => false;

    /// Whether it remembers what the cameras would draw into the window now.
    public virtual bool KnowsSpace => false;

    /// A picture of the window.
    public abstract SKBitmap Read();

    protected abstract SKImage See(RenderTexture texture);
    protected virtual void Forget(uint texture) { }

    public virtual void Dispose() => current = null;
}
