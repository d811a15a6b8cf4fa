using System.Numerics;
using SkiaSharp;

namespace Stage;

/// A text.
[Kept]
public class Label : Graphic
{
    string text = "";
    Font font = Font.Regular;
    float size = 28;
    bool bold, wrap = true, cut, autoSize, rich = true;
    float minSize = 12, maxSize = 72, lineHeight = 1;
    Alignment align = Alignment.Left;

    /// With tags such as `<b>` in it, unless Rich is off.
    public string Text { get => text; set => Set(ref text, value ?? ""); }
    public bool Rich { get => rich; set => Set(ref rich, value); }

    public Font Font { get => font; set => Set(ref font, value); }
    public float Size { get => size; set => Set(ref size, value); }
    public bool Bold { get => bold; set => Set(ref bold, value); }
    public Alignment Align { get => align; set => Set(ref align, value); }

    /// The distance between lines, in parts of the font's own.
    public float LineHeight { get => lineHeight; set => Set(ref lineHeight, value); }

    public bool Wrap { get => wrap; set => Set(ref wrap, value); }

    /// Ends a text that doesn't fit with an ellipsis.
    public bool Cut { get => cut; set => Set(ref cut, value); }

    /// Takes the largest size from MinSize to MaxSize that fits.
    public bool AutoSize { get => autoSize; set => Set(ref autoSize, value); }
    public float MinSize { get => minSize; set => Set(ref minSize, value); }
    public float MaxSize { get => maxSize; set => Set(ref maxSize, value); }

    /// The size of the text if every line had all the room it wants.
    public float PreferredWidth
    {
        get
        {
            using var letters = new SKFont(font.Typeface, size);
            return letters.MeasureText(text);
        }
    }

    public float PreferredHeight => size * 1.21f;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var letters = new SKFont(bold ? font.Emboldened.Typeface : font.Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None };
        float x = (area.Width - PreferredWidth) * align.Across(), y = (area.Height - PreferredHeight) * align.Upright();
        canvas.DrawText(text, x, y + size * 0.97f, SKTextAlign.Left, letters, Paints.Fill(Color));
    }
}
