namespace Hollyrest;

/// Lets the player choose which of the earned titles stands below the player's name.
public class SelectTitlePopup : Panel<List<UserTitleData>>
{
    /// Height over which the list fades out, in canvas units.
    const float SoftEdge = 24;

    readonly Label popupHeaderText = null!, instructionsText = null!;
    readonly Container container = null!;
    readonly Sizing listSize = null!;

    /// Background of the button, visible if the list scrolls beneath it.
    readonly SceneObject footer = null!;
    readonly Layout titleTemplate = null!, noTitleTemplate = null!;

    public float MaxListHeight { get; set; } = 1200;

    /// 0 for none.
    public int SelectedId { get; private set; } = -1;

    protected override void Take(List<UserTitleData> titles)
    {
        SelectedId = GlobalData.UserData?.Profile?.TitleId ?? 0;
        bool areSeveral = titles.Count > 1;
        popupHeaderText.Text = areSeveral ? StringConstants.Titles.SelectTitlePopupTitle_Multiple : StringConstants.Titles.SelectTitlePopupTitle_Single;
        instructionsText.Text = areSeveral
            ? StringConstants.Titles.SelectTitlePopupInstructions_Multiple
            : StringConstants.Titles.SelectTitlePopupInstructions_Single;
    }

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 16), padding: new(8, 12));
        container.PushList(Shown, titleTemplate);
        container.Push(null, noTitleTemplate);
        container.RefreshLayouts();
        listSize.PreferredHeight = MathF.Min(container.Size + SoftEdge, MaxListHeight);
        footer.ActiveSelf = container.Size > MaxListHeight;
    }

    public void SetTitle(int id)
    {
        if (id == SelectedId) return;
        SelectedId = id;
        foreach (var row in container.Instances) row?.Refresh();
    }

    public void OnConfirmPressed()
    {
        _ = Engine.Get<UserManager>()?.SetTitle(SelectedId);
        OnClosePressed();
    }

    public override void Close() => UserManager.SetTitlesToSeen();
}
