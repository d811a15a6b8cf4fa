namespace Hollyrest;

/// Leads to friends from Facebook. Depending on what is missing, the button signs in, asks for the permission to see friends, or invites some.
public class InviteSignInLayout : Layout
{
    readonly Label descriptionLabel = null!, buttonLabel = null!, rewardLabel = null!;
    readonly SceneObject reward = null!;
    readonly Button button = null!;

    Task? signingIn;

    static FacebookManager? Facebook => Engine.Get<FacebookManager>();

    public override void SetData(object? data)
    {
        base.SetData(data);
        bool isConnected = FriendsManager.IsFacebookConnected;
        (descriptionLabel.Text, buttonLabel.Text) = !isConnected ? (StringConstants.Friends.SignToFacebook, StringConstants.Friends.SignInToFacebookButton)
            : Facebook?.IsGrantingFriendsPermission == true ? (StringConstants.Friends.InviteFriendsToPlay, StringConstants.Friends.Invite)
            : (StringConstants.Friends.EnablePermissions, StringConstants.Friends.SeeFriends);
        rewardLabel.Text = isConnected ? "" : FriendsUtils.GetFacebookButtonData().IncentiveText;
        reward.ActiveSelf = rewardLabel.Text.Length > 0;
    }

    public async void OnButtonPressed()
    {
        if (signingIn is { IsCompleted: false }) return;
        if (!FriendsManager.IsFacebookConnected) InviteOfferLayout.OpenSignIn();
        else if (Facebook is not { } facebook || facebook.IsGrantingFriendsPermission) Engine.Get<InviteManager>()?.Invite(nameof(InviteSignInLayout));
        else
        {
            signingIn = SignInAgain(facebook);
            try { await Busy.While(button, signingIn); }
            catch (Exception exception) { Log.LogException(exception); }
        }
    }

    /// Facebook asks for a denied permission only after signing out and in again.
    static async Task SignInAgain(FacebookManager facebook)
    {
        await facebook.Logout();
        await facebook.Login();
        if (facebook.IsConnected) EventManager.Invoke(UIEvent.RefreshLeaderboardScreen);
    }
}
