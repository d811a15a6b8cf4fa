using System.Numerics;

namespace Hollyrest;

/// The soft shadow of the Box on the same object, for looks that change it or switch it off.
public class ProceduralImageShadow : Component
{
    public Color EffectColor { get; set => Set(out field, value); }

    /// Offset of the shadow, upwards and to the right.
    public Vector2 EffectDistance { get; set => Set(out field, value); }

    /// Width of the soft edge. A negative value makes the shadow smaller than the box, with a sharp edge.
    public float Softness { get; set => Set(out field, value); }

    /// Whether the shadow fades with the alpha of the box's colour.
    public bool UseGraphicAlpha { get; set => Set(out field, value); }

    public Box? Image => field ??= Object.Get<Box>();

    public override void OnEnable() => SetDirty();
    public override void OnDisable() => SetDirty();

    public void SetDirty()
    {
        if (Image is not { } box) return;
        box.Shadows = Enabled ? [new(EffectColor, EffectDistance, Softness) { Growth = MathF.Min(0, Softness / 2) }] : [];
        box.ShadowsFade = UseGraphicAlpha;
    }

    void Set<T>(out T field, T value)
    {
        field = value;
        if (IsActiveAndEnabled) SetDirty();
    }
}
