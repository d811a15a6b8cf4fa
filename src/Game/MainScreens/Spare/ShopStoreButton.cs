namespace Hollyrest;

/// A way into the store, with a picture of what is there.
public class ShopStoreButton : Panel
{
    public readonly ImageLoader Image = null!;
    public readonly Label Label = null!;
}
