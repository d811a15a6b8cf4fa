namespace Hollyrest;

/// A corner of the wood that can be chosen for a tree.
public class TreeRegionButtonLayout : Layout
{
    const float ChosenWidth = 5;

    readonly Label nameLabel = null!;
    readonly ImageLoader image = null!;
    readonly Box bg = null!;
    readonly SceneObject checkMark = null!;
    readonly LayoutPressHandler pressHandler = null!;

    TreeRegionButtonData? data;

    OneTreePlantedPurchasePopup? Popup => Object.Above<OneTreePlantedPurchasePopup>();

    public override void OnCreate() => pressHandler.OnPressed = () =>
    {
        if (data is { } region) Popup?.OnRegionPressed(region.Location);
    };

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        nameLabel.Text = this.data.Name;
        image.SetData(this.data.Path);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isChosen = data is { } region && Popup?.CurrentLocation == region.Location;
        checkMark.ActiveSelf = isChosen;
        bg.OutlineWidth = isChosen ? ChosenWidth : 0;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
