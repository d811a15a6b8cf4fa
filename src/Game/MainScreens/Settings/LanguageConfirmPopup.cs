namespace Hollyrest;

/// Asks whether the game shall start again in another language.
public class LanguageConfirmPopup : Panel<LanguageConfirmData>
{
    readonly Label detailsLabel = null!;

    protected override void Take(LanguageConfirmData data) => detailsLabel.Text = data.Details;

    public void OnAcceptPressed() => Shown?.OnAccept?.Invoke(Shown.SelectedLanguageIndex);

    /// A caller that sets OnClose has to close the popup itself.
    public override void OnClosePressed()
    {
        if (Shown?.OnClose is { } close) close();
        else base.OnClosePressed();
    }
}
