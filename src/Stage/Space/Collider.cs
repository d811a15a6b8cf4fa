using System.Numerics;

namespace Stage;

/// A shape that rays can hit: what a finger finds in a garden, and what one thing is set upon.
public abstract class Collider : Component
{
    static List<Collider> active => Cast.Current.Colliders;

    /// In the world.
    public abstract Bounds Bounds { get; }

    /// How far along the ray it is hit, or null.
    public abstract float? Hit(Ray ray);

    /// The nearest of all that a ray hits, and how far along; null and infinitely far where there is only sky.
    public static (Collider? Collider, float Distance) First(Ray ray)
    {
        (Collider? Collider, float Distance) nearest = (null, float.PositiveInfinity);
        foreach (var one in active)
            if (one.Hit(ray) is { } distance && distance < nearest.Distance) nearest = (one, distance);
        return nearest;
    }

    public override void OnEnable() => active.Add(this);
    public override void OnDisable() => active.Remove(this);

    /// The ray as the object sees it. Distances along it stay those of the world.
    private protected Ray ToLocal(Ray ray)
    {
        var fromWorld = Object.FromWorld;
        return new(Vector3.Transform(ray.Origin, fromWorld), Vector3.TransformNormal(ray.Direction, fromWorld));
    }
}
