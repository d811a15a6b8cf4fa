namespace Hollyrest;

/// Horizontal list of the store's bundles.
public class NurseryHorizontalScroll : HorizontalScroll
{
    public sealed record LayoutData(List<StoreItemData> Bundles);

    LayoutData? shown;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref shown)) Show(shown.Bundles);
    }
}
