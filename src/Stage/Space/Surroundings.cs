using System.Numerics;

namespace Stage;

/// The light that comes from everywhere, the sky, and the haze in between.
public static class Surroundings
{
    static readonly Material day = Day();

    /// Drawn behind everything by cameras that clear to the sky; "_Horizon" and "_Zenith" are its colours.
    public static Material Sky { get; set; } = day;

    public static Vector3 SkyLight { get; set; } = new(0.50f, 0.62f, 0.78f);
    public static Vector3 GroundLight { get; set; } = new(0.34f, 0.30f, 0.22f);
    public static float AmbientIntensity { get; set; } = 0.88f;
    public static float ReflectionIntensity { get; set; } = 1;

    public static Color Haze { get; set; } = new(0.70f, 0.82f, 0.82f, 0.8f);

    /// Metres until the haze begins, and how fast it thickens after that.
    public static float HazeStart { get; set; } = 12;
    public static float HazeDensity { get; set; } = 0.032f;

    static Material Day()
    {
        var sky = new Material("sky", Shader.Sky);
        sky.Set("_Horizon", Color.Parse("#C3DDE0"));
        sky.Set("_Zenith", Color.Parse("#7DBCE0"));
        return sky;
    }

    internal static void Reset() =>
        (Sky, SkyLight, GroundLight, AmbientIntensity, ReflectionIntensity, Haze, HazeStart, HazeDensity) =
        (day, new(0.50f, 0.62f, 0.78f), new(0.34f, 0.30f, 0.22f), 0.88f, 1, new(0.70f, 0.82f, 0.82f, 0.8f), 12, 0.032f);
}
