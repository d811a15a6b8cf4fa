using System.Numerics;

namespace Hollyrest;

/// A row as high as its words need. They stand in the column that its template names `texts`.
public abstract class GrowingRow<T> : Layout<T>
{
    readonly Column? texts;

    /// Fills the texts: the template's to learn how high the row will be, and later the row's own.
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
