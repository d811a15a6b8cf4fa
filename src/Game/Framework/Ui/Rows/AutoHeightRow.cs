using System.Numerics;

namespace Hollyrest;

/// Base of list rows whose height follows from their texts. The template puts these into a column named `texts`.
public abstract class AutoHeightRow<T> : Layout<T>
{
    readonly Column? texts;

    /// Fills the texts. Also called on the template, to measure the row before it exists.
    protected abstract void Write(T shown);

    protected override void Take(T shown) => Write(shown);

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (texts is null || data is not T shown) return GetSize();
        Write(shown);
        var margins = -texts.Rectangle.SizeDelta;
        return new(container.X, MathF.Max(GetSize().Y, texts.HeightFor(container.X - margins.X) + margins.Y));
    }
}
