using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Takes square thumbnails of models on a transparent background, and writes down each model's size for the content's tables. The camera of each model is kept
/// in the folder's "cameras.json", so that later pictures match the first.
public static class ThumbnailScreenshotter
{
    static readonly Hour light = Hour.Noon with { HazeStart = 1000 };

    /// In pixels.
    public static int Resolution { get; set; } = 2048;

    /// Camera angles in degrees: how far it looks down, and how far it has orbited around the model.
    public static float CameraHeightAngle { get; set; }
    public static float CameraOrbitAngle { get; set; }

    /// The larger, the more room is left around the model.
    public static float Border { get; set; } = 1.1f;

    /// Whether the sizes are noted, too.
    public static bool GenerateCMSData { get; set; } = true;

    /// Saves the present view of the garden's camera as a square picture.
    public static async Task TakeSimpleSnapshot(string saveFilePath)
    {
        if (Scene.All<Camera>().FirstOrDefault() is not { } camera) return;
        var target = camera.Target;
        byte[] picture = await Studio.Draw(() =>
        {
            try
            {
                using var seen = Studio.Photograph(camera, Resolution, Resolution);
                return seen.ToPng();
            }
            finally { camera.Target = target; }
        });
        AtomicFile.Write(saveFilePath, picture);
    }

    /// Saves a thumbnail for each model, in a file with the model's name. Returns a message for the log; empty if "cameras.json" can't be read.
    public static async Task<string> TakeThumbnailScreenshots(string saveTargetFolder,
        IReadOnlyCollection<(string Address, string Name, SceneObject Model)> models)
    {
        Directory.CreateDirectory(saveTargetFolder);
        if (ThumbnailSnapshotterDataStorage.Load(saveTargetFolder) is not { } storage) return "";
        foreach (var (address, name, model) in models)
        {
            var (picture, record) = await Studio.DrawIsolated(() => Photograph(address, name, model, storage));
            string path = Path.Combine(saveTargetFolder, string.Join('_', name.Split(Path.GetInvalidFileNameChars())));
            if (picture is not null) AtomicFile.Write(path + ".png", picture);
            if (record is not null) AtomicFile.Write(path + "_CMSInfo.txt", record);
        }
        storage.Save(saveTargetFolder);
        string output = $"Generated {models.Count} Thumbnails at path {saveTargetFolder}";
        Log.LogChannel(output);
        return output;
    }

    /// Replaces a shader that doesn't work in the studio, such as that of water. Other objects with the same material keep theirs.
    public static void SwapShader(IEnumerable<MeshRenderer> renderers, string shaderFrom, string shaderTo)
    {
        foreach (var one in renderers.Where(one => one.SharedMaterial?.Shader.Name == shaderFrom)) one.Material!.Shader = Shader.Find(shaderTo);
    }

    public static void DisableNodeForShader(IEnumerable<MeshRenderer> renderers, string shader)
    {
        foreach (var one in renderers.Where(one => one.SharedMaterial?.Shader.Name == shader)) one.Object.ActiveSelf = false;
    }

    /// Returns no picture for a model without meshes, and no size for one without colliders.
    static (byte[]? Picture, string? Record) Photograph(string address, string name, SceneObject model, ThumbnailSnapshotterDataStorage storage)
    {
        var studio = new SceneObject("studio");
        try
        {
            var item = model.Copy(studio);
            (item.LocalPosition, item.LocalRotation, item.ActiveSelf) = (Vector3.Zero, Quaternion.Identity, true);
            if (item.Below<MaterialReplacementHolder>() is { ReplacementMaterials: [var material, ..] }) Spread(item, material, storage.UvScalar);
            var colliders = item.AllBelow<Collider>().ToList();
            var touched = colliders.Aggregate(new Bounds(Vector3.Zero, Vector3.Zero), static (all, one) => all.Include(one.Bounds));
            string? record = colliders.Count == 0 || !GenerateCMSData ? null : Describe(name, touched);
            var seen = item.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));
            if (seen.IsEmpty) return (null, record);
            storage.AddAsset(address, Frame(seen));
            return (Photograph(studio, seen, storage.GetAsset(address)!), record);
        }
        finally { studio.DestroyNow(); }
    }

    /// Places the camera as close as possible with every corner of the bounds in view, and Border around them.
    internal static ThumbnailData Frame(Bounds seen)
    {
        var data = new ThumbnailData { Dimensions = seen.Size, BaseRadius = Math.Max(seen.Size.X, seen.Size.Z) / 2 };
        data.CameraRotation = Angles.ToRotation(new(-CameraHeightAngle, CameraOrbitAngle, 0));
        var (back, half) = (Quaternion.Inverse(data.CameraRotation), seen.Size / 2);
        float slope = MathF.Tan(data.CameraFieldOfView / 2 * MathF.PI / 180) / Border, distance = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var at = Vector3.Transform(half * side, back);
            distance = Math.Max(distance, Math.Max(MathF.Abs(at.X), MathF.Abs(at.Y)) / slope + at.Z);
        }
        (data.CameraPosition, data.CameraNearPlane) = (seen.Center + Vector3.Transform(Vector3.UnitZ, data.CameraRotation) * distance, distance / 100);
        return data;
    }

    static byte[] Photograph(SceneObject studio, Bounds seen, ThumbnailData data)
    {
        var sun = light.Light(studio);
        var camera = new SceneObject("camera", studio).Add<Camera>();
        (camera.Clear, camera.ClearColor, camera.FieldOfView) = (CameraClear.Color, Color.Clear, data.CameraFieldOfView);
        (camera.Object.LocalPosition, camera.Object.LocalRotation) = (data.CameraPosition, data.CameraRotation);
        float distance = Vector3.Distance(data.CameraPosition, seen.Center);
        (camera.Near, camera.Far, sun.ShadowDistance) = (data.CameraNearPlane, distance * 4, distance * 2);
        using var picture = Studio.Photograph(camera, Resolution, Resolution);
        return picture.ToPng();
    }

    /// Formats the size for the content's tables, as half the extent along each axis.
    internal static string Describe(string name, Bounds touched) =>
        string.Create(CultureInfo.InvariantCulture, $"name={name};\nsize={touched.Size.X / 2:0.00},{touched.Size.Y / 2:0.00},{touched.Size.Z / 2:0.00};");

    /// Adds a square of ground that shows the material of an item without a mesh of its own.
    static void Spread(SceneObject item, Material material, float repeats)
    {
        Vertex a = At(-1, -1), b = At(-1, 1), c = At(1, 1), d = At(1, -1);
        var ground = new SceneObject("ground", item).Add<MeshRenderer>();
        (ground.Mesh, ground.SharedMaterial) = (new Mesh("ground", [a, b, c, a, c, d]), material);

        Vertex At(float x, float z) => new(new(x, 0, z), Vector3.UnitY, uint.MaxValue, new Vector2(x + 1, z + 1) / 2 * repeats);
    }
}
