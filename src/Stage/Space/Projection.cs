using System.Numerics;

namespace Stage;

/// Projections with the depth that OpenGL expects, from -1 to 1.
static class Projection
{
    public static Matrix4x4 Perspective(float verticalDegrees, float aspect, float near, float far)
    {
        float scale = 1 / MathF.Tan(verticalDegrees * MathF.PI / 360);
        return new()
        {
            M11 = scale / aspect,
            M22 = scale,
            M33 = (far + near) / (near - far),
            M34 = -1,
            M43 = 2 * far * near / (near - far),
        };
    }

    public static Matrix4x4 Orthographic(float width, float height, float near, float far) => new()
    {
        M11 = 2 / width,
        M22 = 2 / height,
        M33 = 2 / (near - far),
        M43 = (far + near) / (near - far),
        M44 = 1,
    };

    /// Fits a projected picture into a part of the whole, given in fractions.
    public static Matrix4x4 Into(Rect part) => new()
    {
        M11 = part.Width,
        M22 = part.Height,
        M33 = 1,
        M41 = 2 * part.Center.X - 1,
        M42 = 2 * part.Center.Y - 1,
        M44 = 1,
    };
}
