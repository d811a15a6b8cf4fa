using System.Numerics;

namespace Stage;

/// Lighting for a time of day: the sun's direction, and the colours of sunlight, sky and haze. A garden uses one of these by name, or derives its own.
public sealed record Hour
{
    public static readonly Hour Dawn = new()
    {
        SunAngles = new(-22, 322, 0), SunColor = Color.Parse("#FFCC9E"), SunPower = 1.7f,
        Horizon = Color.Parse("#FBE6CF"), Zenith = Color.Parse("#A9CFDD"), Glow = Color.Parse("#FFE3A8B0"),
        SkyLight = new(0.52f, 0.58f, 0.70f), GroundLight = new(0.36f, 0.31f, 0.26f), HazeStart = 9, HazeDensity = 0.040f,
    };

    public static readonly Hour Morning = new();

    public static readonly Hour Noon = new()
    {
        SunAngles = new(-60, 328, 0), SunColor = Color.Parse("#FFEBC7"), SunPower = 1.75f,
        Horizon = Color.Parse("#D3EAEE"), Zenith = Color.Parse("#66B2E4"), Glow = Color.Parse("#FFFFFF40"),
        SkyLight = new(0.47f, 0.58f, 0.72f), GroundLight = new(0.33f, 0.30f, 0.22f), HazeStart = 16, HazeDensity = 0.026f,
    };

    public static readonly Hour Golden = new()
    {
        SunAngles = new(-24, 314, 0), SunColor = Color.Parse("#FFBD70"), SunPower = 2.1f,
        Horizon = Color.Parse("#FBDFB6"), Zenith = Color.Parse("#8FC0D4"), Glow = Color.Parse("#FFC777C0"),
        SkyLight = new(0.46f, 0.51f, 0.66f), GroundLight = new(0.38f, 0.28f, 0.18f), HazeStart = 11, HazeDensity = 0.030f, Lamplight = 0.35f,
    };

    public static readonly Hour Dusk = new()
    {
        SunAngles = new(-14, 300, 0), SunColor = Color.Parse("#FF9985"), SunPower = 0.75f,
        Horizon = Color.Parse("#F2B8A8"), Zenith = Color.Parse("#4F66A8"), Glow = Color.Parse("#FFAE8CA0"),
        SkyLight = new(0.36f, 0.40f, 0.68f), GroundLight = new(0.24f, 0.19f, 0.26f), HazeStart = 12, HazeDensity = 0.028f, Lamplight = 1,
    };

    public static readonly Hour Mist = new()
    {
        SunAngles = new(-38, 334, 0), SunColor = Color.Parse("#FFEBCC"), SunPower = 1.15f,
        Horizon = Color.Parse("#E6EDE4"), Zenith = Color.Parse("#C3D8D8"), Glow = Color.Parse("#FFF6DC90"),
        SkyLight = new(0.56f, 0.64f, 0.68f), GroundLight = new(0.34f, 0.34f, 0.27f), HazeStart = 5, HazeDensity = 0.062f, Lamplight = 0.5f,
    };

    /// Rotation of the sun's object, in degrees. Its forward is the direction in which the light falls.
    public Vector3 SunAngles { get; init; } = new(-42, 309, 0);
    public Color SunColor { get; init; } = Color.Parse("#FFDBA3");
    public float SunPower { get; init; } = 1.8f;

    public Color Horizon { get; init; } = Color.Parse("#CBE3E2");
    public Color Zenith { get; init; } = Color.Parse("#74BAE2");

    /// Around the sun, in the sky and in the haze before it; the alpha is its strength.
    public Color Glow { get; init; } = Color.Parse("#FFF3D080");

    /// Ambient light from above and from below, independent of the sun.
    public Vector3 SkyLight { get; init; } = new(0.45f, 0.55f, 0.69f);
    public Vector3 GroundLight { get; init; } = new(0.31f, 0.27f, 0.19f);

    /// Metres until things begin to fade into the horizon, and how fast they do.
    public float HazeStart { get; init; } = 12;
    public float HazeDensity { get; init; } = 0.032f;

    /// Strength of lamps, flames and lit windows.
    public float Lamplight { get; init; }

    /// Adds the sun and the surroundings to a scene that was built in code.
    public Sun Light(SceneObject scene)
    {
        scene.Add<Surroundings>().Hour = this;
        var sun = new SceneObject("sun", scene) { LocalAngles = SunAngles }.Add<Sun>();
        (sun.Color, sun.Intensity) = (SunColor, SunPower);
        return sun;
    }
}
