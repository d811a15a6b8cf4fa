using System.Numerics;
using Hollyrest.Backend.Content;
using static Hollyrest.Backend.Content.Hue;

namespace Hollyrest.Backend.Challenges;

/// Colours that look well together.
static class Palette
{
    /// What goes with everything.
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

    /// The most of these colours that go together, counted as Tally counts them.
    public static int Together(long hues) => All.Max(palette => Tally.Count(hues, (long)palette));

    public static bool IsColourful(this Item item) => (item.Hues & ~Quiet) != 0;

    /// How many of its colours go with none of these.
    public static int ClashWith(this Item item, Hue palette) => BitOperations.PopCount((ulong)(item.Hues & ~(palette | Quiet)));
}
