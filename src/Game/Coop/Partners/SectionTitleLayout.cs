using System.Numerics;

namespace Hollyrest;

/// A title in a list, as high as its letters want it.
public class SectionTitleLayout : Layout
{
    public new sealed record Data(string Text, float FontSize);

    const float Usual = 30, Around = 2;

    readonly Label label = null!;

    /// Takes a text alone, too.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is string text) data = new Data(text, Usual);
        if (data is not Data title) return;
        (label.Text, label.MaxSize) = (title.Text, title.FontSize);
    }

    public override Vector2 GetSize(Vector2 container, object? data) =>
        data is Data title ? base.GetSize(container, data) with { Y = title.FontSize * Around } : base.GetSize(container, data);
}
