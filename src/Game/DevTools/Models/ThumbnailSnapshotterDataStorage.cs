using System.Numerics;
using System.Text.Json;

namespace Hollyrest;

/// Camera for the thumbnail of a model, and the model's size. The values can be edited in the file.
public sealed class ThumbnailData
{
    public Vector3 CameraPosition { get; set; } = new(0, 0.75f, 1.33f);
    public Quaternion CameraRotation { get; set; } = Angles.ToRotation(new(-17.5f, 0, 0));

    /// In degrees.
    public float CameraFieldOfView { get; set; } = 30;
    public float CameraNearPlane { get; set; } = 0.05f;
    public Vector3 Dimensions { get; set; }
    public float BaseRadius { get; set; }
}

/// The cameras of all models that were photographed, by their addresses. They lie beside the pictures.
public sealed class ThumbnailSnapshotterDataStorage
{
    const string Name = "cameras.json";

    static readonly JsonSerializerOptions jsonOptions = new() { IncludeFields = true, IgnoreReadOnlyProperties = true, WriteIndented = true };

    /// How often a material repeats across the ground that shows it.
    public float UvScalar { get; set; } = 0.25f;

    public Dictionary<string, ThumbnailData> Cameras { get; set; } = [];

    public void AddAsset(string assetPath, ThumbnailData data) => Cameras.TryAdd(assetPath, data);
    public ThumbnailData? GetAsset(string assetPath) => Cameras.GetValueOrDefault(assetPath);
    public void RemoveAsset(string assetPath) => Cameras.Remove(assetPath);

    /// Returns null and logs an error if the file is corrupt. The file is left as it is.
    public static ThumbnailSnapshotterDataStorage? Load(string folder)
    {
        string path = Path.Combine(folder, Name);
        try { return File.Exists(path) ? JsonSerializer.Deserialize<ThumbnailSnapshotterDataStorage>(File.ReadAllText(path), jsonOptions) : new(); }
        catch (JsonException exception)
        {
            Log.LogError($"{path} can't be read: {exception.Message}");
            return null;
        }
    }

    public void Save(string folder) => AtomicFile.Write(Path.Combine(folder, Name), JsonSerializer.Serialize(this, jsonOptions));
}
