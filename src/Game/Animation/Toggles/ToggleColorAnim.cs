namespace Hollyrest;

/// Colours a graphic, and its shadow in a light shade of the same colour.
public class ToggleColorAnim : ToggleAnimation
{
    const float ShadowAlpha = 0.3f;

    readonly Graphic? graphic;
    readonly ProceduralImageShadow? shadow;

    public Color Open { get; set; } = Color.White;
    public Color Close { get; set; } = Color.White;

    public static Color GetShadowColor(Color color) => color.WithAlpha(ShadowAlpha);

    public override void Set(bool open)
    {
        IsOpen = open;
        var color = open ? Open : Close;
        graphic.SetColor(color);
        if (shadow is not null) shadow.EffectColor = GetShadowColor(color);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Color color = open ? Open : Close, shade = GetShadowColor(color);
        if ((graphic is null || graphic.Color == color) && (shadow is null || shadow.EffectColor == shade)) return;
        Sequence = new Sequence();
        if (graphic is not null) Sequence.Insert(0, graphic.ColorTo(color, Duration));
        if (shadow is not null) Sequence.Insert(0, Tweens.To(() => shadow.EffectColor, value => shadow.EffectColor = value, shade, Duration).With(shadow));
    }
}
