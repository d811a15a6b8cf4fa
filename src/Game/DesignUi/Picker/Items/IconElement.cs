namespace Hollyrest;

/// A small picture of a climate or a category.
public class IconElement : Layout
{
    readonly ImageLoader icon = null!;

    /// Takes the address of the picture.
    public override void SetData(object? data)
    {
        base.SetData(data);
        icon.SetData(data);
    }

    public void SetColor(Color color) => icon.Object.Below<Image>(inactive: true).SetColor(color);

    public override void Clear()
    {
        base.Clear();
        icon.Clear();
    }
}
