using System.Numerics;

namespace Stage;

/// Interpolates between two values. The share may lie outside 0 to 1, since some eases overshoot.
public delegate T Blend<T>(T from, T to, double share);

static class Blends
{
    static readonly Dictionary<Type, Delegate> known = new[]
    {
        Blend<float>((a, b, t) => (float)(a + (b - (double)a) * t)),
        Blend<double>((a, b, t) => a + (b - a) * t),
        Blend<int>((a, b, t) => (int)Math.Round(a + (b - (double)a) * t)),
        Blend<long>((a, b, t) => a + (long)Math.Round((b - a) * t)),
        Blend<Vector2>((a, b, t) => a + (b - a) * (float)t),
        Blend<Vector3>((a, b, t) => a + (b - a) * (float)t),
        Blend<Vector4>((a, b, t) => a + (b - a) * (float)t),
        Blend<Quaternion>((a, b, t) => Quaternion.Slerp(a, b, (float)t)),
        Blend<Color>((a, b, t) => Color.Lerp(a, b, (float)t)),
        Blend<Rect>((a, b, t) => new(a.Position + (b.Position - a.Position) * (float)t, a.Size + (b.Size - a.Size) * (float)t)),
    }.ToDictionary(blend => blend.GetType().GenericTypeArguments[0]);

    public static Blend<T> Of<T>() => known.TryGetValue(typeof(T), out var blend)
        ? (Blend<T>)blend
        : throw new NotSupportedException($"There is no way to blend two values of {typeof(T).Name}: hand one to the tween.");

    static Delegate Blend<T>(Blend<T> blend) => blend;
}
