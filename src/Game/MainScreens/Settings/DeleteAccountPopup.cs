namespace Hollyrest;

/// Warns the player of what is lost with the account, and opens the web page for deleting it.
public class DeleteAccountPopup : Panel
{
    public void OnContinuePressed()
    {
        // Close first: without a browser, a popup with the address opens, which would be closed instead.
        OnClosePressed();
        CanvasManager.Instance?.OpenWebView(GameConstants.Configs.DeleteAccount);
    }
}
