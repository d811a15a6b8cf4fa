namespace Hollyrest;

/// Tells what goes with the account, and leads to those who delete it.
public class DeleteAccountPopup : Panel
{
    public void OnContinuePressed()
    {
        CanvasManager.Instance?.OpenWebView(GameConstants.Configs.DeleteAccount);
        OnClosePressed();
    }
}
