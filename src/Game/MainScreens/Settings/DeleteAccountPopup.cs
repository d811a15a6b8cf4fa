namespace Hollyrest;

/// Tells what goes with the account, and leads to those who delete it.
public class DeleteAccountPopup : Panel
{
    public void OnContinuePressed()
    {
        // Without a browser, a message with the address opens.
        OnClosePressed();
        CanvasManager.Instance?.OpenWebView(GameConstants.Configs.DeleteAccount);
    }
}
