using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Takes the pictures by which players choose items: one item in even light, with nothing behind it.
public static class ItemPictures
{
    /// Drawn this much larger, so that edges become smooth.
    const int Finer = 4;

    const int OwnLayer = 31;
    const float FieldOfView = 24;

    /// A PNG with a transparent ground. Any thread will do; it fails where there is no display.
    public static Task<byte[]> Take(Bundle item, int size) => Studio.Draw(() =>
    {
        var studio = new SceneObject("studio") { LocalPosition = new(0, -1000, 0) };
        try
        {
            var thing = ((SceneObject)item.LoadNow(item.Names[0])!).Copy(studio);
            new SceneObject("sun", studio) { LocalAngles = new(-48, 320, 0) }.Add<Sun>();
            var camera = new SceneObject("camera", studio) { LocalAngles = new(-14, 28, 0) }.Add<Camera>();
            foreach (var part in studio.AllBelow<Component>()) part.Object.Layer = OwnLayer;
            Aim(camera, thing);
            return Shoot(camera, size);
        }
        finally { studio.DestroyNow(); }
    });

    /// The item is scaled to one size, so that haze and shadows treat a tree like a tulip.
    static void Aim(Camera camera, SceneObject thing)
    {
        thing.LocalScale /= BoundsOf(thing).Size.Length();
        var center = BoundsOf(thing).Center;
        (camera.LayerMask, camera.Clear, camera.ClearColor, camera.FieldOfView) = (1 << OwnLayer, CameraClear.Color, Color.Clear, FieldOfView);
        camera.Object.Position = center - camera.Object.Forward * (0.47f / MathF.Sin(FieldOfView * MathF.PI / 360));
    }

    static Bounds BoundsOf(SceneObject thing) => thing.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));

    static byte[] Shoot(Camera camera, int size)
    {
        using var target = new RenderTexture(size * Finer, size * Finer);
        camera.Target = target;
        camera.Render();
        using var large = target.Read();
        using var picture = large.Resize(size, size);
        return picture.ToPng();
    }
}
