using System.Numerics;

namespace Hollyrest;

/// Shows on an image what a camera sees, live and at the resolution of the screen. Without a window, the image stays hidden.
public class CameraImage : Component
{
    /// Supersampling for smooth edges: pixels of the texture per pixel of the screen.
    const float SupersamplingFactor = 1.5f;

    const int MaxSpareTextures = 3;

    /// Maximum number of pixels in the texture. Without a graphics card it is lower, since allocating more would stall a frame.
    public int MaxPixels { get; set; } = Machine.HasGraphicsCard ? 1_800_000 : 1_000_000;

    /// Cache of released textures, the newest last. The next image often has the same size, and allocating a new texture stalls a frame.
    static readonly List<RenderTexture> spareTextures = [];

    Camera? camera;
    RenderTexture? texture;

    /// A new texture is used one frame later: allocating it and first drawing into it would stall a single frame.
    RenderTexture? coming;

    /// The frame in which the image was enabled or got its camera. Opening the popup around it already takes up that frame.
    long busyFrame;

    Image Image => Object.Get<Image>()!;

    public Camera? Camera
    {
        get => camera;
        set
        {
            // A new texture would only arrive some frames later, and the image would be hidden until then.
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
        var (width, height) = TextureSize;
        if (texture is not null && Fits(texture)) return;
        if ((texture ?? coming ?? spareTextures.Find(Fits)) is null)
        {
            coming = new(width, height);
            return;
        }
        Release();
        texture = spareTextures.Find(Fits) ?? new(width, height);
        spareTextures.Remove(texture);
        (camera.Target, camera.Enabled) = (texture, true);
        (Image.Picture, Image.Enabled) = (texture.Picture, true);

        bool Fits(RenderTexture one) => (one.Width, one.Height) == (width, height);
    }

    /// Scale of the canvas, without that of the popup: while the popup grows, each frame would need a new texture.
    float Scale => Object.Above<Canvas>()?.Scale ?? 1;

    (int Width, int Height) TextureSize
    {
        get
        {
            var size = Rectangle.Size * Scale * SupersamplingFactor;
            float less = Math.Min(1, MathF.Sqrt(MaxPixels / Math.Max(1, size.X * size.Y)));
            return (Math.Max(1, (int)(size.X * less)), Math.Max(1, (int)(size.Y * less)));
        }
    }

    void Release()
    {
        if ((texture ?? coming) is not { } spare) return;
        if (camera.Exists()) (camera.Enabled, camera.Target) = (false, null);
        (Image.Picture, Image.Enabled) = (null, false);
        spareTextures.Add(spare);
        if (spareTextures.Count > MaxSpareTextures)
        {
            spareTextures[0].Dispose();
            spareTextures.RemoveAt(0);
        }
        (texture, coming) = (null, null);
    }

    /// Position in the world behind a point of the screen, at the given depth in metres from the camera.
    public Vector3 ToWorld(Vector2 screen, float depth)
    {
        var area = Rectangle.Area;
        var share = (Rectangle.ToLocal(screen) - area.Position) / area.Size;
        var (width, height) = camera!.Size;
        return camera.ToWorld(share * new Vector2(width, height), depth);
    }
}
