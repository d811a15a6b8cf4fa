using System.Numerics;

namespace Hollyrest;

/// Says why there is nothing to choose from, and what to do about it. As high as its texts need.
public class EmptyListNote : Layout
{
    readonly Column texts = null!;
    readonly Label title = null!, hint = null!;

    /// Takes both texts.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out (string Title, string Hint) given)) Show(given);
    }

    void Show((string Title, string Hint) given)
    {
        (title.Text, hint.Text) = given;
        hint.SetActive(given.Hint.Length > 0);
    }

    /// Asked of the template, whose texts measure themselves.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (data is not (string heading, string text)) return GetSize();
        Show((heading, text));
        return new(container.X, texts.HeightFor(container.X + texts.Rectangle.SizeDelta.X));
    }
}
