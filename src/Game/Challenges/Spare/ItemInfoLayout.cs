namespace Hollyrest;

/// An item with its name.
public class ItemInfoLayout : Layout<ItemData>
{
    readonly ImageLoader thumbnail = null!;
    readonly Label label = null!;

    protected override void Take(ItemData item)
    {
        thumbnail.SetData(item.Thumbnail);
        label.Text = item.Name;
    }

    public override void Clear()
    {
        base.Clear();
        thumbnail.Clear();
    }
}
