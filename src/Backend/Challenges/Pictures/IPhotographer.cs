using Stage;

namespace Hollyrest.Backend.Challenges;

/// Renders pictures of submitted gardens, with the slots and the light of the game itself.
public interface IPhotographer
{
    /// Returns a square JPEG of the given size in pixels. The items are in the order of the garden's slots, null for an empty one.
    Task<byte[]> Take(Bundle garden, IReadOnlyList<Bundle?> things, int size);
}
