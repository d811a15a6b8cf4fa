namespace Hollyrest;

/// Moves the texture of what its renderer shows, and of everything with the same material.
public class AnimatedUVs : Component
{
    MeshRenderer? rend;
    float offsetx, offsety;

    /// A second, as shares of the texture.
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
