using System.Numerics;

namespace Stage;

/// Light settings for the picture of one camera, handed to each shader when it comes into use.
sealed class Lighting
{
    /// Size of the shader's array of lamps. The lamps nearest to the camera are chosen.
    const int MaxLamps = 8;

    readonly List<(float Distance, Lamp Lamp)> nearbyLamps = [];
    readonly Vector4[] lampPlaces = new Vector4[MaxLamps], lampColors = new Vector4[MaxLamps];

    Camera camera = null!;
    Surroundings around = null!;
    Sun? sun;
    Shader? current;
    int lampCount;

    public ShadowMap? Shadows { get; set; }

    public void Set(Camera seenBy, Sun? by)
    {
        (camera, around, sun, current) = (seenBy, FindNearest(Surroundings.Active, seenBy) ?? Surroundings.Default, by, null);
        ChooseLamps();
    }

    /// The sun or the surroundings for a camera: the nearest in the scene tree, among those on its layers, so that no scene gets the light of another.
    public static T? FindNearest<T>(List<T> all, Camera camera) where T : Component
    {
        T? nearest = null;
        int fewest = int.MaxValue;
        foreach (var one in all)
        {
            if ((camera.LayerMask >> one.Object.Layer & 1) == 0) continue;
            int steps = StepsBetween(camera.Object, one.Object);
            if (steps < fewest) (nearest, fewest) = (one, steps);
        }
        return nearest;
    }

    /// Number of steps up the tree from an object to the first one that also holds the other.
    static int StepsBetween(SceneObject from, SceneObject to)
    {
        int steps = 0;
        for (var above = from; above is not null && !above.Holds(to); above = above.Parent) steps++;
        return steps;
    }

    void ChooseLamps()
    {
        lampCount = 0;
        if (around.Hour.Lamplight <= 0) return;
        nearbyLamps.Clear();
        foreach (var lamp in Lamp.Active)
            if ((camera.LayerMask >> lamp.Object.Layer & 1) != 0 && camera.CanSee(Bounds.Around(lamp.Object.Position, new(lamp.Reach * 2))))
                nearbyLamps.Add((Vector3.DistanceSquared(lamp.Object.Position, camera.Object.Position), lamp));
        nearbyLamps.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        for (; lampCount < Math.Min(nearbyLamps.Count, MaxLamps); lampCount++)
        {
            var lamp = nearbyLamps[lampCount].Lamp;
            lampPlaces[lampCount] = new(lamp.Object.Position, lamp.Reach);
            lampColors[lampCount] = new Vector4(lamp.Color.R, lamp.Color.G, lamp.Color.B, 0) * lamp.Intensity * around.Hour.Lamplight;
        }
    }

    public void Use(Material material)
    {
        if (current != material.Shader)
        {
            current = material.Shader;
            current.Use();
            SetLightParameters(current);
        }
        material.Apply(current);
    }

    /// Prepares a depth pass of the camera or the sun.
    public void BeginDepthPass(in Matrix4x4 view)
    {
        Shader.Depth.Use();
        Shader.Depth.Set("view", view);
        Shader.Depth.Set("wind", Wind);
        current = null;
    }

    Vector2 Wind => new(around.Wind, (float)(Loop.Now % 3600));

    public void DrawSky()
    {
        Use(around.Sky);
        Matrix4x4.Invert(camera.ViewProjection, out var back);
        around.Sky.Shader.Set("fromView", back);
    }

    void SetLightParameters(Shader shader)
    {
        var hour = around.Hour;
        shader.Set("view", camera.ViewProjection);
        shader.Set("eye", camera.Object.Position);
        shader.Set("wind", Wind);
        shader.Set("skyColor", hour.SkyLight * around.AmbientIntensity);
        shader.Set("groundColor", hour.GroundLight * around.AmbientIntensity);
        shader.Set("reflections", around.ReflectionIntensity);
        shader.Set("horizon", hour.Horizon);
        shader.Set("zenith", hour.Zenith);
        shader.Set("glow", hour.Glow);
        shader.Set("hazeReach", new Vector2(hour.HazeStart, hour.HazeDensity));
        shader.Set("lamplight", hour.Lamplight);
        shader.Set("lampCount", lampCount);
        if (lampCount > 0)
        {
            shader.Set("lamps", lampPlaces);
            shader.Set("lampColors", lampColors);
        }
        shader.Set("shadowMap", Shadows?.Texture ?? Texture.White.Upload(), slot: 1);
        shader.Set("sunView", Shadows?.View ?? default);
        shader.Set("sunColor", sun is null ? Vector3.Zero : new Vector3(sun.Color.R, sun.Color.G, sun.Color.B) * sun.Intensity);
        shader.Set("sun", sun?.Direction ?? Vector3.Zero);
        if (sun is null) return;
        shader.Set("shadow", new Vector4(sun.ShadowBias, 0.0025f * sun.ShadowSoftness, sun.ShadowStrength, Shadows is null ? 0 : Quality.ShadowSamples(sun)));
    }
}
