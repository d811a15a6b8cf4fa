namespace Hollyrest;

/// One token that flies.
public class FlyUpCurrency : Layout
{
    readonly ImageLoader image = null!;

    /// Takes the picture's address.
    public override void SetData(object? data)
    {
        base.SetData(data);
        image.SetData(data);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
