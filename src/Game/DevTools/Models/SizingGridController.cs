using System.Numerics;

namespace Hollyrest;

/// Draws two boxes around the item that was placed last, with the smallest (green) and the largest size (red) for its category.
public class SizingGridController : Component
{
    const float MetresPerInch = 0.0254f;

    static readonly Color green = new(0, 1, 0), red = new(1, 0, 0);

    readonly Dictionary<int, CategoryMeasurements> measurements =
        Templates.Read<ItemMeasurements>("ItemMeasurements")?.Categories.ToDictionary(static one => one.Id) ?? [];

    DebugDrawCube min = null!, max = null!;

    public override void OnCreate() => this.Listen(SceneEvent.OnItemLoaded, OnSpawnerUpdate, whileEnabled: true);

    public override void OnEnable() =>
        (min, max) = (new SceneObject("MinCube", Object).Add<DebugDrawCube>(), new SceneObject("MaxCube", Object).Add<DebugDrawCube>());

    public override void OnDisable()
    {
        min.Object.Destroy();
        max.Object.Destroy();
    }

    /// Returns the size limits of a category in inches; zero if it has none.
    public (Vector2 Min, Vector2 Max) GetMeasurements(int category) => measurements.TryGetValue(category, out var found) ? (found.Min, found.Max) : default;

    void OnSpawnerUpdate(object? loaded)
    {
        if (loaded is not Spawner spawner) return;
        var (smallest, largest) = spawner.Instance is null ? default : GetMeasurements(SpawnerUtilities.GetCategories(spawner).FirstOrDefault()?.Id ?? 0);
        Show(min, smallest, green);
        Show(max, largest, red);

        void Show(DebugDrawCube cube, Vector2 inches, Color color)
        {
            var size = inches * MetresPerInch;
            cube.Set(size, color, spawner.Object.Position + new Vector3(size.X / 2, 0, size.X / 2), is3D: true);
        }
    }
}
