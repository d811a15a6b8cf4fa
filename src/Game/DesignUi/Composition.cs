namespace Hollyrest;

/// Which part of the screen is the garden's picture, and which part of that has room for all places. Both in fractions, from the lower left.
public readonly record struct Composition(Rect Picture, Rect Places)
{
    /// As a photograph: with sky above, and lawn in front.
    public static Composition Whole { get; } = new(new(0, 0, 1, 1), new(0.04f, 0.08f, 0.92f, 0.64f));
}
