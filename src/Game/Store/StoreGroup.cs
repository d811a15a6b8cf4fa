namespace Hollyrest;

/// Something that the store sells: what it is, what it costs, and how long there is time.
public class StoreGroup : Layout
{
    readonly Label? title;

    StoreItemData? storeItemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref storeItemData)) SetFields();
    }

    public void SetFields() => title?.Text = storeItemData?.DisplayName ?? "";

    public override void Clear()
    {
        base.Clear();
        storeItemData = null;
    }
}
