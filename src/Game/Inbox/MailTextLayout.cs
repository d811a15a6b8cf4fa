using System.Numerics;

namespace Hollyrest;

/// Some lines of a letter.
public class MailTextLayout : Layout
{
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = data as string ?? "";
    }

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        label.Text = data as string ?? "";
        return new(Rectangle.Width, label.HeightFor(Rectangle.Width));
    }
}
