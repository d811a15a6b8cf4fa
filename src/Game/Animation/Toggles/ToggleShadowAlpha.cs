namespace Hollyrest;

/// Fades a shadow.
public class ToggleShadowAlpha : ValueToggle<float>
{
    readonly ProceduralImageShadow proceduralImageShadow = null!;

    public float Close { get; set; }
    public float Open { get; set; }

    protected override float ValueWhen(bool open) => open ? Open : Close;

    protected override float Value
    {
        get => proceduralImageShadow.EffectColor.A;
        set => proceduralImageShadow.EffectColor = proceduralImageShadow.EffectColor.WithAlpha(value);
    }
}
