namespace Hollyrest;

/// A picture as a row; its data is the picture's key.
public class ImageLayout : Layout
{
    readonly ImageLoader? image;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out string? key, allowNull: true)) image?.SetData(key);
    }
}
