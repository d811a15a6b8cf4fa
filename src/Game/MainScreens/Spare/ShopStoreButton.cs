namespace Hollyrest;

/// Button for the store, with a picture.
public class ShopStoreButton : Panel
{
    public readonly ImageLoader Image = null!;
    public readonly Label Label = null!;
}
