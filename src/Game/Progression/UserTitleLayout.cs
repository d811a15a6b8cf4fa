namespace Hollyrest;

/// A title, and how one comes to it.
public class UserTitleLayout : Layout
{
    readonly Label titleLabel = null!, descriptionLabel = null!;
    readonly SceneObject selectedGraphic = null!, newGraphic = null!;

    UserTitleData? title;

    SelectTitlePopup? Popup => Object.Above<SelectTitlePopup>();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref title)) return;
        (titleLabel.Text, descriptionLabel.Text) = (title.Name, title.Description);
        ShowMarks();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowMarks();
    }

    void ShowMarks()
    {
        selectedGraphic.ActiveSelf = title is not null && Popup?.SelectedId == title.Id;
        newGraphic.ActiveSelf = title is not null && !selectedGraphic.ActiveSelf && UserManager.IsTitleUnseen(title.Id);
    }

    public void OnPressed() => Popup?.SetTitle(title!.Id);
}
