namespace Hollyrest;

/// For those who want to go by their name alone.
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
