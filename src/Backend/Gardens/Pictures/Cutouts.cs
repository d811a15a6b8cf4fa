using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Takes pictures of things as they are measured, straight from the front and without a ground: pieces that fit together, and what lies on others.
static class Cutouts
{
    const int Finer = 2, OwnLayer = 31;

    static readonly Hour light = Hour.Noon with { SunAngles = new(-50, 318, 0), SunPower = 1.9f, SkyLight = new(0.46f, 0.54f, 0.64f), GroundLight = new(0.46f, 0.42f, 0.34f), HazeStart = 1000 };

    /// A PNG of so many metres around this point, from the left edge to the right and from the upper edge to the lower.
    public static Task<byte[]> Take(Form form, Vector2 middle, Vector2 size, int width) => Studio.DrawApart(() =>
    {
        var studio = new SceneObject("studio");
        try
        {
            var plot = new Plot("cutout");
            plot.Put(form);
            var bundle = plot.Pack();
            ((SceneObject)bundle.LoadNow(bundle.Names[0])!).Copy(studio);
            var sun = light.Light(studio);
            var camera = new SceneObject("camera", studio) { LocalPosition = new(middle, 5) }.Add<Camera>();
            (camera.LayerMask, camera.Clear, camera.ClearColor, camera.ParallelHeight) = (1 << OwnLayer, CameraClear.Color, Color.Clear, size.Y);
            (sun.ShadowDistance, sun.ShadowBias, sun.ShadowSoftness, camera.Near, camera.Far) = (size.Y, 0.002f, 2, 0.1f, 20);
            foreach (var part in studio.AllBelow<Component>()) part.Object.Layer = OwnLayer;
            int height = (int)MathF.Round(width * size.Y / size.X);
            using var target = new RenderTexture(width * Finer, height * Finer);
            camera.Target = target;
            camera.Render();
            using var large = target.Read();
            using var picture = large.Resize(width, height);
            return picture.ToPng();
        }
        finally { studio.DestroyNow(); }
    });
}
