namespace Hollyrest;

/// The titles that the player has earned. A tap shows one under his name.
public class SelectTitlePopup : Panel
{
    readonly Label popupHeaderText = null!, instructionsText = null!;
    readonly SceneObject rows = null!;
    readonly Layout titleTemplate = null!;

    List<UserTitleData>? titles;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref titles)) return;
        bool areSeveral = titles.Count > 1;
        popupHeaderText.Text = areSeveral ? StringConstants.Titles.SelectTitlePopupTitle_Multiple : StringConstants.Titles.SelectTitlePopupTitle_Single;
        instructionsText.Text = areSeveral ? StringConstants.Titles.SelectTitlePopupInstructions_Multiple : StringConstants.Titles.SelectTitlePopupInstructions_Single;
        CreateUtils.Fill(rows, titleTemplate, titles);
    }

    /// A second tap takes it away again.
    public void SetTitle(int id)
    {
        _ = Engine.Get<UserManager>()?.SetTitle(id == GlobalData.UserData?.Profile?.TitleId ? 0 : id);
        OnClosePressed();
    }

    public override void Close() => UserManager.SetTitlesToSeen();
}
