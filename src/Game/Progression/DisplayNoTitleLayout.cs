namespace Hollyrest;

/// Row of the list of titles for showing none.
public class DisplayNoTitleLayout : Layout
{
    readonly SceneObject selectedGraphic = null!;

    SelectTitlePopup? Popup => Object.Above<SelectTitlePopup>();

    public override void Refresh()
    {
        base.Refresh();
        selectedGraphic.ActiveSelf = Popup is { SelectedId: 0 };
    }

    public void OnPressed() => Popup?.SetTitle(0);
}
