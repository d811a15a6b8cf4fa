using System.Numerics;

namespace Stage;

/// Converts between quaternions and Euler angles: degrees about x, y and z, applied in the order z, x, y.
public static class Angles
{
    const float RadiansPerDegree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * RadiansPerDegree, degrees.X * RadiansPerDegree, degrees.Z * RadiansPerDegree);

    public static Vector3 From(Quaternion q)
    {
        float sine = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sine) > 0.99999f) return Positive(new(MathF.CopySign(90, sine), 2 * MathF.Atan2(q.Y, q.W) / RadiansPerDegree, 0));
        return Positive(new Vector3(
            MathF.Asin(sine),
            MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))) / RadiansPerDegree);
    }

    static Vector3 Positive(Vector3 v) => new((v.X + 360) % 360, (v.Y + 360) % 360, (v.Z + 360) % 360);
}
