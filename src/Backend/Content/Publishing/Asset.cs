namespace Hollyrest.Backend.Content;

/// A file that rows of the tables name by its number. Those that the game itself asks for have numbers of their own, or several.
sealed record Asset(string Address, string Ending, Func<Task<byte[]>> Make, params int[] Numbers)
{
    /// Pictures come in these, too, in pixels.
    public int[] Sizes { get; init; } = [];
}
