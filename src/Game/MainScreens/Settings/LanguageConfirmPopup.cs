namespace Hollyrest;

/// Asks whether the game shall start again in another language.
public class LanguageConfirmPopup : Panel
{
    readonly Label detailsLabel = null!;

    LanguageConfirmData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) detailsLabel.Text = this.data.Details;
    }

    public void OnAcceptPressed() => data?.OnAccept?.Invoke(data.SelectedLanguageIndex);

    /// Whoever asked closes the popup.
    public override void OnClosePressed()
    {
        if (data?.OnClose is { } close) close();
        else base.OnClosePressed();
    }
}
