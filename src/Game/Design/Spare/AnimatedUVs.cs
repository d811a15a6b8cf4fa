namespace Hollyrest;

/// Scrolls the texture of its renderer's material, for everything that shares this material.
public class AnimatedUVs : Component
{
    MeshRenderer? rend;
    float offsetx, offsety;

    /// Texture lengths per second.
    public float SpeedX { get; set; }
    public float SpeedY { get; set; } = 0.5f;

    public override void OnStart() => rend = Get<MeshRenderer>();

    public override void OnUpdate()
    {
        (offsetx, offsety) = (offsetx + (float)Loop.Delta * SpeedX, offsety + (float)Loop.Delta * SpeedY);
        if (rend?.SharedMaterial is { } material)
            material.TextureScaleAndOffset = material.TextureScaleAndOffset with { Z = offsetx, W = offsety };
    }
}
