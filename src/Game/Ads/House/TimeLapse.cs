using Hollyrest;

namespace Tollmere.Ads;

/// 3D scene of a potted plant that changes from day to day, under a moving sun.
public sealed class TimeLapse
{
    /// Angles in degrees: total turn of the plant, height of the sun at sunrise, its climb until noon, and its way across the sky.
    const float PlantTurnAngle = 80, SunriseAngle = 18, SunClimbAngle = 34, SunTravelAngle = 130;

    readonly PreviewScene stage = new("time-lapse");
    readonly SceneObject turntable;
    readonly Package[] changes;
    SceneObject? plant;
    int shown = -1;

    TimeLapse(Package[] changes)
    {
        this.changes = changes;
        turntable = stage.AddEmpty("turntable");
        stage.Around.Wind = 0.8f;
        (stage.Camera.FieldOfView, stage.Camera.Object.LocalPosition, stage.Camera.Object.LocalAngles) = (22, new(0, 0.98f, 3.5f), new(-8, 0, 0));
    }

    public Camera Camera => stage.Camera;

    /// Loads a scene for each growth stage. Null if one of them fails.
    public static async Task<TimeLapse?> Load(IEnumerable<string> scenes)
    {
        Package?[] packages = [.. scenes.Select(static scene => Engine.Get<AssetManager>()?.GetAsset(scene))];
        // Cache eviction: without a reference, a package may be evicted while the next one is loading.
        foreach (var package in packages) package?.AddReference();
        foreach (var package in packages) await PackageUtils.AwaitFinished(package);
        if (packages.Length > 0 && Array.TrueForAll(packages, static package => package?.Data is SceneObject)) return new(packages!);
        foreach (var package in packages) package?.RemoveReference();
        return null;
    }

    /// Shows a growth stage at a time of the day. Both light (the day) and whole (the entire animation) go from 0 to 1.
    public void Go(int change, float light, float whole)
    {
        turntable.LocalAngles = new(0, PlantTurnAngle * (whole - 0.5f), 0);
        stage.SunAngles = new(-SunriseAngle - SunClimbAngle * MathF.Sin(light * MathF.PI), SunTravelAngle * (light - 0.5f), 0);
        if (change == shown || change >= changes.Length) return;
        shown = change;
        if (plant.Exists()) plant.Destroy();
        plant = stage.Add((SceneObject)changes[change].Data!, turntable);
        PlantAnimation.Change(plant).With(plant);
    }

    public void Destroy()
    {
        stage.Destroy();
        foreach (var package in changes) package.RemoveReference();
    }
}
