namespace Hollyrest;

/// Form to report a player for an inappropriate picture or name.
public class ReportUserLayout : Layout<int>
{
    readonly Label bodyLabel = null!;
    readonly Checkbox reportPhoto = null!, reportName = null!;
    readonly Button reportButton = null!, closeButton = null!;
    readonly SceneObject choices = null!;
    readonly ToggleAlpha submitAnimation = null!;

    int userId;

    /// Called when the player closes the form after a report.
    public Action? PostSubmitAction { get; set; }

    public override void OnCreate() => reportPhoto.OnPressedAction = reportName.OnPressedAction = _ => UpdateButtons();

    /// Takes the player's id.
    protected override void Take(int id)
    {
        userId = id;
        reportPhoto.Set(false);
        reportName.Set(false);
        submitAnimation.Set(true);
        choices.ActiveSelf = true;
        Show(isSubmitted: false);
        UpdateButtons();
    }

    void UpdateButtons() => reportButton.SetInteractable(reportPhoto.IsActive || reportName.IsActive);

    /// Fire-and-forget: the form thanks the player without waiting for the server.
    public void OnSubmitPressed()
    {
        Engine.Get<UserManager>()?.Report(userId, reportPhoto.IsActive, reportName.IsActive);
        EventManager.Invoke(AnalyticsEvent.OnReportUser);
        Show(isSubmitted: true);
        submitAnimation.Play(false);
        submitAnimation.Sequence?.Then(() => choices.ActiveSelf = false);
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    public void OnDonePressed()
    {
        PostSubmitAction?.Invoke();
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    void Show(bool isSubmitted)
    {
        bodyLabel.Text = isSubmitted ? StringConstants.ReportUser.ReportSubmittedBody : StringConstants.ReportUser.ReportBody;
        reportButton.SetActive(!isSubmitted);
        closeButton.SetActive(isSubmitted);
    }
}
