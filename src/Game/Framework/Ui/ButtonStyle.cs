namespace Hollyrest;

/// The label, background and shadow of a button, whose style can be copied from another button.
public class ButtonStyle : Component
{
    readonly Label? label;
    readonly Image? bg;
    readonly ProceduralImageShadow? shadow;
    ButtonStyle? buttonStyle;

    public Label? Label => label;

    public void Set(ButtonStyle style)
    {
        if (style == buttonStyle) return;
        buttonStyle = style;
        if (bg is not null) CopyBackground(style.bg, bg);
        label.CopyStyleFrom(style.label);
        if (shadow is not null) CopyShadow(style.shadow, shadow);
    }

    static void CopyBackground(Image? from, Image to)
    {
        to.Enabled = from is { Enabled: true };
        if (from is null) return;
        to.Color = from.Color;
        if (from is Box { Gradient: var gradient } && to is Box box) box.Gradient = gradient;
    }

    static void CopyShadow(ProceduralImageShadow? from, ProceduralImageShadow to)
    {
        to.Enabled = from is { Enabled: true };
        if (from is null) return;
        (to.EffectColor, to.EffectDistance, to.Softness) = (from.EffectColor, from.EffectDistance, from.Softness);
        to.SetDirty();
    }
}
