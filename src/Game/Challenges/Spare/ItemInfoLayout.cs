namespace Hollyrest;

/// An item with its name.
public class ItemInfoLayout : Layout
{
    readonly ImageLoader thumbnail = null!;
    readonly Label label = null!;

    ItemData? item;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref item)) return;
        thumbnail.SetData(item.Thumbnail);
        label.Text = item.Name;
    }

    public override void Clear()
    {
        base.Clear();
        thumbnail.Clear();
    }
}
