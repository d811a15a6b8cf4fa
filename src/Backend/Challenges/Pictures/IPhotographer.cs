using Stage;

namespace Hollyrest.Backend.Challenges;

/// Takes pictures of gardens that players have designed, in the game's own light and by its rules.
public interface IPhotographer
{
    /// A square JPEG. The things stand in the order of the garden's slots, null in an empty one.
    Task<byte[]> Take(Bundle garden, IReadOnlyList<Bundle?> things, int size);
}
