using System.Numerics;

namespace Stage;

/// The light in which a camera sees its surroundings. It hands it to each shader once.
sealed class Lighting
{
    Camera camera = null!;
    Sun? sun;
    ShadowMap? shadows;
    Shader? current;

    public void Set(Camera seenBy, Sun? by, ShadowMap? with) => (camera, sun, shadows, current) = (seenBy, by, with, null);

    public void Use(Material material)
    {
        if (current != material.Shader)
        {
            current = material.Shader;
            current.Use();
            Illuminate(current);
        }
        material.Apply(current);
    }

    void Illuminate(Shader shader)
    {
        shader.Set("view", camera.ViewProjection);
        shader.Set("eye", camera.Object.Position);
        shader.Set("skyColor", Surroundings.SkyLight * Surroundings.AmbientIntensity);
        shader.Set("groundColor", Surroundings.GroundLight * Surroundings.AmbientIntensity);
        shader.Set("haze", Surroundings.Haze);
        shader.Set("hazeReach", new Vector2(Surroundings.HazeStart, Surroundings.HazeDensity));
        shader.Set("shadowMap", shadows?.Texture ?? Texture.White.Upload(), slot: 1);
        shader.Set("sunView", shadows?.View ?? default);
        shader.Set("sunColor", sun is null ? Vector3.Zero : new Vector3(sun.Color.R, sun.Color.G, sun.Color.B) * sun.Intensity);
        if (sun is null) return;
        shader.Set("sun", sun.Direction);
        shader.Set("shadow", new Vector4(sun.ShadowBias, 0.0025f * sun.ShadowSoftness, sun.ShadowStrength, shadows is null ? 0 : Quality.ShadowSamples(sun)));
    }
}
