namespace Hollyrest;

/// Bundles beside each other, as the store shows them.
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
