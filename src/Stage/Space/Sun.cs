using System.Numerics;

namespace Stage;

/// The one light with a direction. Its object's forward is the way the light falls.
[KeptInCopies]
public sealed class Sun : Component
{
    internal static List<Sun> Active => Cast.Current.Suns;

    public Color Color { get; set; } = new(1, 0.857f, 0.64f);
    public float Intensity { get; set; } = 1.75f;

    public bool CastsShadows { get; set; } = true;

    public float ShadowStrength { get; set; } = 1;
    public float ShadowSoftness { get; set; } = 1;

    /// How far, in depth, a surface must lie behind another to be in its shadow.
    public float ShadowBias { get; set; } = 0.0012f;

    /// Width of the shadow map in pixels; the quality level may lower it.
    public int ShadowResolution { get; set; } = 2048;

    /// Samples of the shadow map for each pixel; the quality level may lower it.
    public int ShadowSamples { get; set; } = 20;

    /// Shadows are drawn this far around what the camera looks at, in metres.
    public float ShadowDistance { get; set; } = 10.5f;

    /// When on, shadows stay as they are until something larger than a bird comes, goes or moves.
    public bool KeepsShadows { get; set; }

    public Vector3 Direction => -Object.Forward;

    public override void OnEnable() => Active.Add(this);
    public override void OnDisable() => Active.Remove(this);

    /// View and projection of the shadow map around a point.
    internal Matrix4x4 ViewAround(Vector3 center, int resolution)
    {
        float width = ShadowDistance * 2, texel = width / resolution;
        var towards = Direction;
        var view = Matrix4x4.CreateLookAt(towards * ShadowDistance * 1.7f, Vector3.Zero, MathF.Abs(towards.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        // In whole texels, so that edges don't crawl while the camera moves.
        var at = Vector3.TransformNormal(center, view);
        at = new(MathF.Round(at.X / texel) * texel, MathF.Round(at.Y / texel) * texel, at.Z);
        return view * Matrix4x4.CreateTranslation(-at) * Projection.Orthographic(width, width, 0.1f, ShadowDistance * 4.8f);
    }
}
