namespace Hollyrest.Backend.Content;

/// A file that the game downloads. Tables refer to it by its number; where the game itself requests it, the numbers are fixed.
sealed record Asset(string Address, string Ending, Func<Task<byte[]>> Make, params int[] Numbers)
{
    /// Widths in pixels of the smaller versions of a picture.
    public int[] Sizes { get; init; } = [];
}
