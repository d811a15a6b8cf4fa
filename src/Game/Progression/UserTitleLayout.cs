namespace Hollyrest;

/// A title, and how one comes to it.
public class UserTitleLayout : Layout
{
    readonly Label titleLabel = null!, descriptionLabel = null!;
    readonly SceneObject selectedGraphic = null!;

    UserTitleData? title;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref title)) return;
        (titleLabel.Text, descriptionLabel.Text) = (title.Name, title.Description);
        selectedGraphic.ActiveSelf = GlobalData.UserData?.Profile?.TitleId == title.Id;
    }

    public void OnPressed() => Object.Above<SelectTitlePopup>()?.SetTitle(title!.Id);
}
