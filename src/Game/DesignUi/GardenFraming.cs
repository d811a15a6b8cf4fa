namespace Hollyrest;

/// Framing of the garden: Picture is its part of the screen, and Places the part of the picture that holds all slots. Both are fractions from the lower left.
public readonly record struct GardenFraming(Rect Picture, Rect Places)
{
    /// Framing for a photograph: the picture fills the whole target, with sky above the slots and lawn below them.
    public static GardenFraming Whole { get; } = new(new(0, 0, 1, 1), new(0.04f, 0.08f, 0.92f, 0.64f));
}
