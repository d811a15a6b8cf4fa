namespace Hollyrest;

/// How many seed packs a box holds, where that is more than one.
public class SeedPackBoxBadge : Layout
{
    readonly Label seedPackQuantity = null!;
    readonly SceneObject singlePackIcon = null!, multiPackIcon = null!;

    SeedPackBoxCMSData? box;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref box);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (box is null) return;
        singlePackIcon.ActiveSelf = false;
        multiPackIcon.ActiveSelf = box.SeedPackQty > 1;
        seedPackQuantity.SetActive(box.SeedPackQty > 1);
        seedPackQuantity.Text = $"{box.SeedPackQty}";
    }
}
