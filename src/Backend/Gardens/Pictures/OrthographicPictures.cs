using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Takes orthographic pictures from the front, without a ground, for parts of screens that have to fit together.
static class OrthographicPictures
{
    static readonly Hour light = Hour.Noon with
    {
        SunAngles = new(-50, 318, 0),
        SunPower = 1.9f,
        SkyLight = new(0.46f, 0.54f, 0.64f),
        GroundLight = new(0.46f, 0.42f, 0.34f),
        HazeStart = 1000,
    };

    /// Takes a PNG of an area around a point, both in metres. The width is in pixels.
    public static Task<byte[]> Take(Form form, Vector2 middle, Vector2 size, int width) =>
        new Shot(width, (int)MathF.Round(width * size.Y / size.X), new(middle, 5), default) { OrthographicHeight = size.Y, Shadows = size.Y, Light = light }
            .Take(bundle => bundle.Put(form));
}
