using System.Numerics;

namespace Hollyrest;

/// A small 3D scene with its own light and camera, for objects that screens and popups show. The cameras of gardens don't see it.
public sealed class PreviewScene
{
    const float SceneDistance = 100;

    static int made;

    static readonly Hour light =
        Hour.Noon with { SunAngles = new(-42, 338, 0), SkyLight = new(0.56f, 0.64f, 0.75f), GroundLight = new(0.46f, 0.42f, 0.34f), HazeStart = 1000 };

    readonly Sun sun;

    public PreviewScene(string name)
    {
        Root = new SceneObject(name) { Position = new(SceneDistance * (++made % 50), -1000, 0), Layer = Camera.PreviewLayer };
        sun = light.Light(Root);
        sun.Object.Layer = Camera.PreviewLayer;
        (sun.ShadowDistance, sun.ShadowBias, sun.ShadowSoftness, sun.ShadowResolution) = (1.6f, 0.003f, 2, 1024);
        Around = Root.Get<Surroundings>()!;
        Camera = new SceneObject("camera", Root) { Layer = Camera.PreviewLayer }.Add<Camera>();
        // The camera draws only while an image shows its picture.
        Camera.Enabled = false;
        (Camera.LayerMask, Camera.Clear, Camera.ClearColor, Camera.Near, Camera.Far) = (1 << Camera.PreviewLayer, CameraClear.Color, Color.Clear, 0.1f, 30);
    }

    public SceneObject Root { get; }
    public Camera Camera { get; }
    public Surroundings Around { get; }

    public Vector3 SunAngles { set => sun.Object.LocalAngles = value; }

    /// How far shadows reach from the centre of the view, in metres.
    public float ShadowDistance { get => sun.ShadowDistance; set => sun.ShadowDistance = value; }

    public SceneObject Add(SceneObject template, SceneObject? under = null)
    {
        var copy = template.Copy(under ?? Root);
        Claim(copy);
        return copy;
    }

    public SceneObject AddEmpty(string name, SceneObject? under = null) => new(name, under ?? Root) { Layer = Camera.PreviewLayer };

    static void Claim(SceneObject item)
    {
        item.Layer = Camera.PreviewLayer;
        foreach (var child in item.Children) Claim(child);
    }

    public void Destroy()
    {
        if (Root.Exists()) Root.Destroy();
    }
}
