using System.Numerics;

namespace Stage;

/// A shape for ray casts: finds the object under a finger, and the surface that another object stands on.
public abstract class Collider : Component
{
    static List<Collider> active => Cast.Current.Colliders;

    /// In the world.
    public abstract Bounds Bounds { get; }

    /// How far along the ray it is hit, or null.
    public abstract float? Hit(Ray ray);

    /// Ray cast: the nearest collider that the ray hits, and its distance. Null and infinity if there is none.
    public static (Collider? Collider, float Distance) First(Ray ray)
    {
        (Collider? Collider, float Distance) nearest = (null, float.PositiveInfinity);
        foreach (var one in active)
            if (one.Hit(ray) is { } distance && distance < nearest.Distance) nearest = (one, distance);
        return nearest;
    }

    public override void OnEnable() => active.Add(this);
    public override void OnDisable() => active.Remove(this);

    /// The ray in the object's coordinates. Its direction isn't normalised, so that distances along it stay those of the world.
    private protected Ray ToLocal(Ray ray)
    {
        var fromWorld = Object.FromWorld;
        return new(Vector3.Transform(ray.Origin, fromWorld), Vector3.TransformNormal(ray.Direction, fromWorld));
    }
}
