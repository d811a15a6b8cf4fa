namespace Hollyrest;

/// Holds the form with which a player is reported.
public class ReportUserPopup : Panel
{
    readonly ReportUserLayout form = null!;

    public override void OnCreate() => form.PostSubmitAction = OnClosePressed;

    /// Takes the player's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        form.SetData(data);
    }
}
