using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Stage;

/// Lets Skia draw the canvas into raylib's own window.
abstract class SkiaInWindow : IDisposable
{
    static SkiaInWindow? current;

#pragma warning disable CA2255 // Every use of Skia needs this, and no caller would think of it.
    /// Lets Skia detect the CPU's instruction set. Without that, drawing takes three times as long.
    [ModuleInitializer] internal static void InitializeSkia() => SKGraphics.Init();
#pragma warning restore

    protected SkiaInWindow() => current = this;

    /// Without a graphics card, Skia draws directly on the CPU, many times faster than through an emulated OpenGL.
    public static SkiaInWindow Open() => Gl.IsSoftware ? new SkiaInMemory() : new SkiaOnGl();

    /// The image that shows a camera's texture on the canvas, or null without a window.
    public static SKImage? Show(RenderTexture texture) => current?.See(texture);

    /// Releases the texture's image. Call it before the texture is unloaded.
    public static void Hide(uint texture) => current?.Forget(texture);

    /// Draws the canvas over the cameras' picture, between BeginDrawing and EndDrawing.
    public abstract void Draw(int toWidth, int toHeight, Action<SKCanvas> draw);

    /// Shows the last picture again, without drawing it anew. Returns false if it isn't kept.
    public virtual bool ShowAgain() => false;

    /// Whether the cached picture of the 3D scene is up to date, so that the window's cameras needn't draw.
    public virtual bool HasCachedScene => false;

    /// Takes a screenshot of the window.
    public abstract SKBitmap Read();

    protected abstract SKImage See(RenderTexture texture);
    protected virtual void Forget(uint texture) { }

    public virtual void Dispose() => current = null;
}
