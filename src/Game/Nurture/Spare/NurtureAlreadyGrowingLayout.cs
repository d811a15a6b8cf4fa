namespace Hollyrest;

/// Notice on a collection while a plant of another collection is growing.
public class NurtureAlreadyGrowingLayout : Layout
{
    readonly ImageLoader seedPackImage = null!;
    readonly Label text = null!;
    readonly SaturationController saturationController = null!;

    public override void SetData(object? data)
    {
        NurtureCollectionData? collection = null;
        if (!CheckData(data, ref collection)) return;
        base.SetData(data);
        seedPackImage.SetData(AssetManager.GetPath(collection.CMSData?.SeedPackImageId ?? 0));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (NurtureUtils.GetGrowingCollection() is not { } growing) return;
        text.Text = string.Format(StringConstants.Nurture.AlreadyGrowing, "<b>", "</b>", growing.Name + ".");
        saturationController.Saturation = 0;
    }

    public override void Clear()
    {
        base.Clear();
        text.Text = "";
        seedPackImage.Clear();
    }
}
