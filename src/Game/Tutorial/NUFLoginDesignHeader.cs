namespace Hollyrest;

/// Lies over the header of the design screen, and lets returning players sign in to their account.
public class NUFLoginDesignHeader : Layout
{
    readonly Label loginLabel = null!;
    readonly Button loginButton = null!;

    public override void OnCreate()
    {
        foreach (var changed in (UIEvent[])[UIEvent.OnSSOLogin, UIEvent.OnSSOLogout]) this.Listen(changed, SetDirty);
    }

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        bool isConnected = SSOUtilities.Facebook is { IsConnected: true } || SSOUtilities.Google is { IsConnected: true };
        loginLabel.Text = isConnected ? StringConstants.SSO.AlreadyLoggedIn
            : $"{StringConstants.SSO.AlreadyHaveAnAccount} {TextFormat.AddRichTags(StringConstants.SSO.LogIn, GameConstants.RichTextTags.HyperText)}";
        loginButton.SetInteractable(!isConnected);
    }

    public void OnLoginPressed() => CanvasManager.Instance?.OpenPopup<SignInPopup>(new SignInPopupData());
}
