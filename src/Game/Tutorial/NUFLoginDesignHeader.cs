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
        loginLabel.Text = SSOUtilities.IsSignedIn ? StringConstants.SSO.AlreadyLoggedIn
            : $"{StringConstants.SSO.AlreadyHaveAnAccount} {TextFormat.AddRichTags(StringConstants.SSO.LogIn, GameConstants.RichTextTags.HyperText)}";
        loginButton.SetInteractable(!SSOUtilities.IsSignedIn);
    }

    public void OnLoginPressed() => CanvasManager.Instance?.OpenPopup<SignInPopup>(new SignInPopupData());
}
