using System.Numerics;

namespace Hollyrest;

/// The room between neighbours, and before the first and after the last of them, across and upright.
public record struct LayoutOptions(Vector2 Spacing = default, Vector2 Padding = default)
{
    public LayoutOptions(int spacingX, int spacingY, int paddingX, int paddingY) : this(new(spacingX, spacingY), new(paddingX, paddingY)) { }
}
