using System.Numerics;

namespace Hollyrest;

/// Spacing between neighbours and padding around all of them, horizontally and vertically.
public record struct LayoutOptions(Vector2 Spacing = default, Vector2 Padding = default)
{
    public LayoutOptions(int spacingX, int spacingY, int paddingX, int paddingY) : this(new(spacingX, spacingY), new(paddingX, paddingY)) { }
}
