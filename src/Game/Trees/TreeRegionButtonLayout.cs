namespace Hollyrest;

public class TreeRegionButtonLayout : Layout<TreeRegionButtonData>
{
    const float ChosenAlpha = 0.5f, ChosenShadowAlpha = 63 / 255f, DefaultShadowAlpha = 31 / 255f;

    readonly Label nameLabel = null!;
    readonly ImageLoader image = null!;
    readonly Box bg = null!;

    /// Picture and name, faded while the check mark is shown.
    readonly CanvasGroup region = null!;
    readonly SceneObject checkMark = null!;
    readonly LayoutPressHandler pressHandler = null!;

    OneTreePlantedPurchasePopup? Popup => Object.Above<OneTreePlantedPurchasePopup>();

    public override void OnCreate() => pressHandler.OnPressed = () =>
    {
        if (Shown is { Location: var location }) Popup?.OnRegionPressed(location);
    };

    protected override void Take(TreeRegionButtonData data)
    {
        nameLabel.Text = data.Name;
        image.SetData(data.Path);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isChosen = Shown is { Location: var location } && Popup?.CurrentLocation == location;
        checkMark.ActiveSelf = isChosen;
        region.Alpha = isChosen ? ChosenAlpha : 1;
        bg.Shadows = [.. bg.Shadows.Select(shadow => shadow with { Color = shadow.Color.WithAlpha(isChosen ? ChosenShadowAlpha : DefaultShadowAlpha) })];
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
