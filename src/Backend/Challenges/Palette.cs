using System.Numerics;
using Hollyrest.Backend.Content;
using static Hollyrest.Backend.Content.Hue;

namespace Hollyrest.Backend.Challenges;

/// Colours that look well together.
static class Palette
{
    /// Neutral colours, which go with all others.
    public const Hue Quiet = Green | Brown | Grey | Cream | Black;

    public static IReadOnlyList<Hue> All { get; } =
    [
        White | Pink | Purple,
        White | Blue | Purple,
        White | Yellow | Blue,
        White | Red | Pink,
        White | Yellow | Orange,
        Yellow | Orange | Red,
        Blue | Purple | Pink,
        Blue | Orange | White,
        Purple | Yellow | White,
    ];

    static readonly ulong[] masks = [.. All.Select(static palette => PackedCounters.Mask((long)palette))];

    /// Largest number of these colours that belong to a single palette. They are given as packed counters.
    public static int Together(ulong hues)
    {
        int most = 0;
        foreach (ulong mask in masks) most = Math.Max(most, PackedCounters.Sum(hues, mask));
        return most;
    }

    public static bool IsColourful(this Item item) => (item.Hues & ~Quiet) != 0;

    /// Number of the item's colours that are neither neutral nor in the palette.
    public static int CountClashes(this Item item, Hue palette) => BitOperations.PopCount((ulong)(item.Hues & ~(palette | Quiet)));
}
