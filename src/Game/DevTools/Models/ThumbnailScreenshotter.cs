using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Takes square pictures of models on clear ground, and notes how large each is for whoever enters it into the content.
public static class ThumbnailScreenshotter
{
    const float FieldOfView = 30;

    static readonly Hour light = Hour.Noon with { HazeStart = 1000 };

    /// In pixels.
    public static int Resolution { get; set; } = 2048;

    /// Degrees from which the camera looks down, and that it has gone around the model.
    public static float CameraHeightAngle { get; set; }
    public static float CameraOrbitAngle { get; set; }

    /// The larger, the more room is left around the model.
    public static float Border { get; set; } = 1.1f;

    /// Returns what it has done. Files have the models' names.
    public static async Task<string> TakeThumbnailScreenshots(string saveTargetFolder, IReadOnlyCollection<(string Name, SceneObject Model)> models)
    {
        Directory.CreateDirectory(saveTargetFolder);
        foreach (var (name, model) in models)
        {
            var (picture, record) = await Studio.DrawApart(() => Photograph(name, model));
            string path = Path.Combine(saveTargetFolder, string.Join('_', name.Split(Path.GetInvalidFileNameChars())));
            if (picture is not null) WholeFile.Write(path + ".png", picture);
            if (record is not null) WholeFile.Write(path + "_CMSInfo.txt", record);
        }
        string output = $"Generated {models.Count} Thumbnails at path {saveTargetFolder}";
        Log.LogChannel(output);
        return output;
    }

    /// What shows nothing has no picture, and what nobody can touch has no size.
    static (byte[]? Picture, string? Record) Photograph(string name, SceneObject model)
    {
        var studio = new SceneObject("studio");
        try
        {
            var item = model.Copy(studio);
            (item.LocalPosition, item.LocalRotation, item.ActiveSelf) = (Vector3.Zero, Quaternion.Identity, true);
            if (item.Below<MaterialReplacementHolder>() is { ReplacementMaterials: [var material, ..] }) Spread(item, material);
            var colliders = item.AllBelow<Collider>().ToList();
            var touched = colliders.Aggregate(new Bounds(Vector3.Zero, Vector3.Zero), static (all, one) => all.Include(one.Bounds));
            string? record = colliders.Count == 0 ? null : Describe(name, touched);
            var seen = item.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));
            return (seen.IsEmpty ? null : Photograph(studio, seen), record);
        }
        finally { studio.DestroyNow(); }
    }

    static byte[] Photograph(SceneObject studio, Bounds seen)
    {
        var sun = light.Light(studio);
        var camera = new SceneObject("camera", studio).Add<Camera>();
        (camera.Clear, camera.ClearColor, camera.FieldOfView) = (CameraClear.Color, Color.Clear, FieldOfView);
        float distance = seen.Max.Length() * MathF.Sqrt(2) / 2 * Border / MathF.Tan(FieldOfView / 2 * MathF.PI / 180);
        camera.Object.LocalAngles = new(-CameraHeightAngle, CameraOrbitAngle, 0);
        camera.Object.LocalPosition = seen.Center - camera.Object.Forward * distance;
        (camera.Near, camera.Far, sun.ShadowDistance) = (distance / 100, distance * 4, distance * 2);
        using var picture = Studio.Photograph(camera, Resolution, Resolution);
        return picture.ToPng();
    }

    /// Half of what it takes up along each axis.
    internal static string Describe(string name, Bounds touched) =>
        string.Create(CultureInfo.InvariantCulture, $"name={name};\nsize={touched.Size.X / 2:0.00},{touched.Size.Y / 2:0.00},{touched.Size.Z / 2:0.00};");

    /// A material has nothing to show itself on.
    static void Spread(SceneObject item, Material material)
    {
        const float Repeats = 0.25f;
        Vertex a = At(-1, -1), b = At(-1, 1), c = At(1, 1), d = At(1, -1);
        var ground = new SceneObject("ground", item).Add<MeshRenderer>();
        (ground.Mesh, ground.SharedMaterial) = (new Mesh("ground", [a, b, c, a, c, d]), material);

        static Vertex At(float x, float z) => new(new(x, 0, z), Vector3.UnitY, uint.MaxValue, new Vector2(x + 1, z + 1) / 2 * Repeats);
    }
}
