namespace Hollyrest;

/// Popup that asks the player to confirm an action.
public class GenericConfirmationPopup : Panel
{
    public new sealed class Data
    {
        public string Title { get; init; } = "";
        public string Details { get; init; } = "";
        public string AcceptButton { get; init; } = StringConstants.GenericConfirmationPopup.AcceptButton;
        public string CancelButton { get; init; } = StringConstants.GenericConfirmationPopup.CancelButton;
        public Action? OnCancel { get; init; }
        public Action? OnAccept { get; init; }
    }

    readonly Label titleLabel = null!, detailsLabel = null!, cancelLabel = null!, acceptLabel = null!;

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        (titleLabel.Text, detailsLabel.Text) = (this.data.Title, this.data.Details);
        (cancelLabel.Text, acceptLabel.Text) = (this.data.CancelButton, this.data.AcceptButton);
    }

    /// Taps during the opening animation are ignored, because the player can't have read the question yet.
    public void OnAcceptPressed()
    {
        if (IsAnimating) return;
        OnClosePressed();
        data?.OnAccept?.Invoke();
    }

    public void OnCancelPressed()
    {
        if (IsAnimating) return;
        OnClosePressed();
        data?.OnCancel?.Invoke();
    }
}
