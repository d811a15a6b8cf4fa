using System.Numerics;

namespace Hollyrest;

/// On an image: shows what a camera sees, live and as sharp as the screen. Without a window there is nothing to see.
public class SpaceImage : Component
{
    /// Pixels of the picture for one of the screen. A little more makes edges smooth.
    const float Finer = 1.5f;

    const int MostSpares = 3;

    /// Whatever the size of the window. Where no card draws, making room for more would hold up a frame.
    public int MostPixels { get; set; } = Machine.HasGraphicsCard ? 1_800_000 : 1_000_000;

    /// The last ones that were released, the newest at the end. What opens next often has the same size, and making room for a new one holds up a frame.
    static readonly List<RenderTexture> spares = [];

    Camera? camera;
    RenderTexture? texture;

    /// A new one waits for a frame: making it and first drawing into it would hold up one together.
    RenderTexture? coming;

    /// The frame that has enough to do with making the popup around this.
    long busyFrame;

    Image Image => Object.Get<Image>()!;

    public Camera? Camera
    {
        get => camera;
        set
        {
            // Another picture to draw into would come a moment later, and nothing would show meanwhile.
            if (value == camera && texture is not null) return;
            Release();
            (camera, busyFrame) = (value, Loop.Frame);
        }
    }

    public override void OnEnable() => (Image.Enabled, busyFrame) = (texture is not null, Loop.Frame);
    public override void OnDisable() => Release();

    public override void OnLateUpdate()
    {
        if (camera is null || !Window.IsShown || Loop.Frame == busyFrame) return;
        var (width, height) = Pixels;
        if (texture is not null && Fits(texture)) return;
        if ((texture ?? coming ?? spares.Find(Fits)) is null)
        {
            coming = new(width, height);
            return;
        }
        Release();
        texture = spares.Find(Fits) ?? new(width, height);
        spares.Remove(texture);
        (camera.Target, camera.Enabled) = (texture, true);
        (Image.Picture, Image.Enabled) = (texture.Picture, true);

        bool Fits(RenderTexture one) => (one.Width, one.Height) == (width, height);
    }

    /// Of the canvas alone: a popup that grows as it opens would need another texture each frame.
    float Scale => Object.Above<Canvas>()?.Scale ?? 1;

    (int Width, int Height) Pixels
    {
        get
        {
            var size = Rectangle.Size * Scale * Finer;
            float less = Math.Min(1, MathF.Sqrt(MostPixels / Math.Max(1, size.X * size.Y)));
            return (Math.Max(1, (int)(size.X * less)), Math.Max(1, (int)(size.Y * less)));
        }
    }

    void Release()
    {
        if ((texture ?? coming) is not { } spare) return;
        if (camera.Exists()) (camera.Enabled, camera.Target) = (false, null);
        (Image.Picture, Image.Enabled) = (null, false);
        spares.Add(spare);
        if (spares.Count > MostSpares)
        {
            spares[0].Dispose();
            spares.RemoveAt(0);
        }
        (texture, coming) = (null, null);
    }

    /// The point behind a point of the screen, this many metres in front of the camera.
    public Vector3 ToWorld(Vector2 screen, float depth)
    {
        var area = Rectangle.Area;
        var share = (Rectangle.ToLocal(screen) - area.Position) / area.Size;
        var (width, height) = camera!.Size;
        return camera.ToWorld(share * new Vector2(width, height), depth);
    }
}
