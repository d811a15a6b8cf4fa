using System.Numerics;

namespace Stage;

/// For what is too thin or too lively to be hit itself.
[Kept]
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    Bounds Box => Bounds.Around(Center, Size);

    public override Bounds Bounds => Box.Transform(Object.ToWorld);

    public override float? Hit(Ray ray) => Box.Hit(ToLocal(ray));
}
