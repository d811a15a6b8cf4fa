namespace Hollyrest;

/// Something to put into the garden: a tap does so, a second one pays for it.
public class ItemButton : Layout
{
    public ItemData? ItemData { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        ItemData = data switch { ItemData item => item, FreeUseButtonData lent => lent.ItemData, int id => GlobalData.GameData?.Items[id], _ => null };
    }
}
