using Stage;

namespace Hollyrest.Backend.Gardens;

/// Range between a colour in shadow (Low) and in light (High), for example from the foot of a plant to its tips.
readonly record struct ColorRamp(Color Low, Color High)
{
    public Color At(float t) => Color.Lerp(Low, High, Math.Clamp(t, 0, 1));

    public ColorRamp Lighten(float by) => new(Color.Lerp(Low, Color.White, by), Color.Lerp(High, Color.White, by));
    public ColorRamp Darken(float by) => new(Color.Lerp(Low, Color.Black, by), Color.Lerp(High, Color.Black, by));
    public static ColorRamp Mix(ColorRamp from, ColorRamp to, float t) => new(Color.Lerp(from.Low, to.Low, t), Color.Lerp(from.High, to.High, t));

    /// Parses "#RRGGBB #RRGGBB", or a single colour from which the shadow is derived.
    public static implicit operator ColorRamp(string colors)
    {
        if (colors.Split(' ') is [var low, var high]) return new(Color.Parse(low), Color.Parse(high));
        var color = Color.Parse(colors);
        return new(new(color.R * 0.70f, color.G * 0.66f, color.B * 0.74f), color);
    }
}
