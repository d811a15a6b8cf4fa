namespace Hollyrest;

/// A corner of the wood that can be chosen for a tree.
public class TreeRegionButtonLayout : Layout<TreeRegionButtonData>
{
    const float ChosenWidth = 5;

    readonly Label nameLabel = null!;
    readonly ImageLoader image = null!;
    readonly Box bg = null!;
    readonly SceneObject checkMark = null!;
    readonly LayoutPressHandler pressHandler = null!;

    OneTreePlantedPurchasePopup? Popup => Object.Above<OneTreePlantedPurchasePopup>();

    public override void OnCreate() => pressHandler.OnPressed = () =>
    {
        if (Shown is { } region) Popup?.OnRegionPressed(region.Location);
    };

    protected override void Take(TreeRegionButtonData data)
    {
        nameLabel.Text = data.Name;
        image.SetData(data.Path);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isChosen = Shown is { } region && Popup?.CurrentLocation == region.Location;
        checkMark.ActiveSelf = isChosen;
        bg.OutlineWidth = isChosen ? ChosenWidth : 0;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
