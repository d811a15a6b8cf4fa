using System.Diagnostics;
using System.Numerics;
using Hollyrest;

namespace Tollmere.Ads;

/// 3D scene of another player's garden with its items, placed far away from the garden that the player may be designing.
public sealed class VisitedGarden
{
    /// Position in metres, beyond the view distance of the game's other cameras.
    static readonly Vector3 origin = new(0, 1000, 0);

    /// Time budget per frame for placing items.
    static readonly TimeSpan frameBudget = TimeSpan.FromMilliseconds(6);

    readonly List<Package> packages = [];
    SceneObject? root;

    VisitedGarden() { }

    public SceneData Scene { get; private set; } = null!;

    /// Loads the garden and its items. Null if the garden itself can't be loaded.
    public static async Task<VisitedGarden?> Load(string scene, IReadOnlyList<string?> things)
    {
        if (Engine.Get<AssetManager>() is not { } assets) return null;
        var garden = new VisitedGarden();
        try
        {
            var ground = garden.Hold(assets.GetChallenge(scene));
            Package?[] placed = [.. things.Select(thing => garden.Hold(assets.GetAsset(thing)))];
            foreach (var package in placed.Prepend(ground)) await PackageUtils.AwaitFinished(package);
            if (ground?.Data is SceneObject template)
            {
                await garden.Furnish(template, placed);
                return garden;
            }
        }
        catch
        {
            garden.Destroy();
            throw;
        }
        garden.Destroy();
        return null;
    }

    /// Cache eviction: adds a reference at once, because a package may be evicted while the next one is loading.
    Package? Hold(Package? package)
    {
        if (package is null) return null;
        package.AddReference();
        packages.Add(package);
        return package;
    }

    async Task Furnish(SceneObject template, Package?[] things)
    {
        root = new(nameof(VisitedGarden)) { Position = origin };
        Scene = template.Copy(root).GetOrAdd<SceneData>();
        Scene.Camera.Enabled = false;
        long began = Stopwatch.GetTimestamp();
        foreach (var (slot, thing) in Scene.Spawners.Zip(things))
        {
            if (thing?.Data is SceneObject item) slot.Place(item);
            if (Stopwatch.GetElapsedTime(began) < frameBudget) continue;
            await Wait.RealSeconds(0);
            if (!root.Exists()) return;
            began = Stopwatch.GetTimestamp();
        }
    }

    public void Destroy()
    {
        if (root.Exists()) root.Destroy();
        foreach (var package in packages) package.RemoveReference();
        packages.Clear();
    }
}
