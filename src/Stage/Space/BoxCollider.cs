using System.Numerics;

namespace Stage;

/// A box that rays can hit, for objects whose mesh is too thin or moves too much.
[KeptInCopies]
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    Bounds Box => Bounds.Around(Center, Size);

    public override Bounds Bounds => Box.Transform(Object.ToWorld);

    public override float? Hit(Ray ray) => Box.Hit(ToLocal(ray));
}
