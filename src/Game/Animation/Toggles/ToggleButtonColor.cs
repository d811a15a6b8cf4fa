namespace Hollyrest;

/// Colours a button, and after it the button's shadow.
public class ToggleButtonColor : ToggleAnimation
{
    readonly GenericButton genericButton = null!;

    public Color Open { get; set; } = Color.White;
    public Color Close { get; set; } = Color.White;

    public override void Set(bool open)
    {
        IsOpen = open;
        genericButton.SetColor(open ? Open : Close);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        var (background, shadow) = (genericButton.Bg, genericButton.Shadow);
        Color color = open ? Open : Close, shade = genericButton.GetShadowColor(color);
        if (background.Color == color && (shadow is null || shadow.EffectColor == shade)) return;
        Sequence = new Sequence().Append(background.ColorTo(GenericButton.GetAverageColor(color), Duration));
        if (shadow is not null) Sequence.Append(Tweens.To(() => shadow.EffectColor, value => shadow.EffectColor = value, shade, Duration).With(shadow));
        // SetColor also updates the gradient and the label's colour.
        Sequence.Append(() => genericButton.SetColor(color));
    }
}
