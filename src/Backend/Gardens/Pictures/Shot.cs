using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Camera and light for a picture of any forms. The background is transparent unless there is a sky.
sealed record Shot(int Width, int Height, Vector3 Eye, Vector3 Angles)
{
    const int OwnLayer = 31;

    public static Hour Daylight { get; } = Hour.Noon with
    {
        SunAngles = new(-46, 350, 0),
        SkyLight = new(0.56f, 0.64f, 0.75f),
        GroundLight = new(0.46f, 0.42f, 0.34f),
        HazeStart = 1000,
    };

    public Hour Light { get; init; } = Daylight;

    /// Field of view in degrees. If OrthographicHeight, in metres, is set, the view is orthographic instead.
    public float View { get; init; } = 20;
    public float? OrthographicHeight { get; init; }

    /// Distance in metres up to which there are shadows.
    public float Shadows { get; init; } = 4;
    public bool HasSky { get; init; }

    /// Takes a PNG. Any thread can call this; it fails without a display.
    public Task<byte[]> Take(Action<BundleBuilder> put) => Studio.DrawIsolated(() =>
    {
        var studio = new SceneObject("studio");
        try
        {
            var builder = new BundleBuilder("scene");
            put(builder);
            var bundle = builder.Pack();
            ((SceneObject)bundle.LoadNow(bundle.Names[0])!).Copy(studio);
            var sun = Light.Light(studio);
            var camera = new SceneObject("camera", studio) { LocalPosition = Eye, LocalAngles = Angles }.Add<Camera>();
            (camera.LayerMask, camera.Clear, camera.ClearColor, camera.FieldOfView, camera.OrthographicHeight) = (
                1 << OwnLayer, HasSky ? CameraClear.Sky : CameraClear.Color, Color.Clear, View, OrthographicHeight);
            (sun.ShadowDistance, sun.ShadowBias, sun.ShadowSoftness, camera.Near, camera.Far) = (Shadows, 0.002f, 2, 0.1f, 260);
            foreach (var part in studio.AllBelow<Component>()) part.Object.Layer = OwnLayer;
            using var picture = Studio.Photograph(camera, Width, Height);
            return picture.ToPng();
        }
        finally { studio.DestroyNow(); }
    });
}
