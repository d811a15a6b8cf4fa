using Hollyrest;

namespace Tollmere.Ads;

/// A plant in its pot that goes through its life in seconds, while the light of many days passes over it.
public sealed class TimeLapse
{
    /// Degrees.
    const float Turns = 80, SunRises = 18, SunClimbs = 34, SunTravels = 130;

    readonly StillLife stage = new("time-lapse");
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

    /// Null when something can't be had.
    public static async Task<TimeLapse?> Load(IEnumerable<string> scenes)
    {
        Package?[] packages = [.. scenes.Select(static scene => Engine.Get<AssetManager>()?.GetAsset(scene))];
        // What is asked for next may push out what nobody holds.
        foreach (var package in packages) package?.AddReference();
        foreach (var package in packages) await PackageUtils.AwaitFinished(package);
        if (packages.Length > 0 && Array.TrueForAll(packages, static package => package?.Data is SceneObject)) return new(packages!);
        foreach (var package in packages) package?.RemoveReference();
        return null;
    }

    /// Each day begins with another change. The light of the day goes from 0 to 1.
    public void Go(int change, float light, float whole)
    {
        turntable.LocalAngles = new(0, Turns * (whole - 0.5f), 0);
        stage.SunAngles = new(-SunRises - SunClimbs * MathF.Sin(light * MathF.PI), SunTravels * (light - 0.5f), 0);
        if (change == shown || change >= changes.Length) return;
        shown = change;
        if (plant.Exists()) plant.Destroy();
        plant = stage.Add((SceneObject)changes[change].Data!, turntable);
        PlantFilm.Change(plant).With(plant);
    }

    public void Destroy()
    {
        stage.Destroy();
        foreach (var package in changes) package.RemoveReference();
    }
}
