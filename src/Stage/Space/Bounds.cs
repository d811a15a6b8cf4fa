using System.Numerics;

namespace Stage;

/// An axis-aligned box in world coordinates.
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// Holds nothing; including a point gives a box of no size there.
    public static readonly Bounds Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => IsEmpty ? Vector3.Zero : Max - Min;

    public Bounds Include(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds Include(Bounds other) => other.IsEmpty ? this : new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// The box around this one after it was moved and turned.
    public Bounds Transform(in Matrix4x4 by)
    {
        if (IsEmpty) return this;
        var center = Vector3.Transform(Center, by);
        var half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y + MathF.Abs(by.M31) * half.Z,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y + MathF.Abs(by.M32) * half.Z,
            MathF.Abs(by.M13) * half.X + MathF.Abs(by.M23) * half.Y + MathF.Abs(by.M33) * half.Z);
        return new(center - reach, center + reach);
    }

    /// How far along the ray the box begins, 0 from inside, or null when the ray misses it.
    public float? Hit(Ray ray)
    {
        float near = 0, far = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float a = (Min[axis] - ray.Origin[axis]) / ray.Direction[axis], b = (Max[axis] - ray.Origin[axis]) / ray.Direction[axis];
            if (float.IsNaN(a) || float.IsNaN(b)) continue;
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        return near <= far ? near : null;
    }
}

/// The direction has length 1.
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}
