namespace Hollyrest;

/// Row of a title, with a description of how to earn it.
public class UserTitleLayout : Layout<UserTitleData>
{
    readonly UserTitleGroup titleGroup = null!;
    readonly SceneObject selectedGraphic = null!, newGraphic = null!;

    SelectTitlePopup? Popup => Object.Above<SelectTitlePopup>();

    protected override void Take(UserTitleData title)
    {
        titleGroup.SetData(title);
        ShowMarks();
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowMarks();
    }

    void ShowMarks()
    {
        selectedGraphic.ActiveSelf = Shown is not null && Popup?.SelectedId == Shown.Id;
        newGraphic.ActiveSelf = Shown is not null && !selectedGraphic.ActiveSelf && UserManager.IsTitleUnseen(Shown.Id);
    }

    public override void Clear()
    {
        base.Clear();
        titleGroup.Clear();
    }

    public void OnPressed() => Popup?.SetTitle(Shown!.Id);
}
