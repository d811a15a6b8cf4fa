using System.Numerics;

namespace Hollyrest;

/// Title row of a list. Its height follows from its font size.
public class SectionTitleLayout : Layout
{
    public new sealed record Data(string Text, float FontSize);

    const float DefaultFontSize = 30, Around = 2;

    readonly Label label = null!;

    /// Takes a Data, or only a text for the default font size.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is string text) data = new Data(text, DefaultFontSize);
        if (data is not Data title) return;
        (label.Text, label.MaxSize) = (title.Text, title.FontSize);
    }

    public override Vector2 GetSize(Vector2 container, object? data) =>
        data is Data title ? base.GetSize(container, data) with { Y = title.FontSize * Around } : base.GetSize(container, data);
}
