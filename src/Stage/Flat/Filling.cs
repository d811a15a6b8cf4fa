using SkiaSharp;

namespace Stage;

/// Direction in which a partly filled image, such as a progress bar, grows.
public enum Filling { None, Rightwards, Leftwards, Upwards, Downwards, Clockwise }

static class Fillings
{
    /// Returns the filled part of the area. A part shorter than atLeast starts outside the area instead, so that rounded ends keep their shape.
    public static SKRect Grown(this Filling filling, SKRect area, float amount, float atLeast = 0)
    {
        float width = area.Width * amount, height = area.Height * amount;
        return filling switch
        {
            Filling.Rightwards => area with { Left = Math.Min(area.Left, area.Left + width - atLeast), Right = area.Left + width },
            Filling.Leftwards => area with { Left = area.Right - width, Right = Math.Max(area.Right, area.Right - width + atLeast) },
            Filling.Upwards => area with { Top = area.Bottom - height, Bottom = Math.Max(area.Bottom, area.Bottom - height + atLeast) },
            _ => area with { Top = Math.Min(area.Top, area.Top + height - atLeast), Bottom = area.Top + height },
        };
    }

    /// Pie slice, clockwise from the top, that extends beyond every corner of the area.
    public static SKPath Slice(SKRect area, float amount)
    {
        float reach = area.Width + area.Height;
        using var path = new SKPathBuilder();
        path.MoveTo(area.MidX, area.MidY);
        path.ArcTo(SKRect.Create(area.MidX - reach, area.MidY - reach, reach * 2, reach * 2), -90, amount * 360, false);
        path.Close();
        return path.Detach();
    }
}
