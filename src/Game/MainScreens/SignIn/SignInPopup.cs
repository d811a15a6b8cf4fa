namespace Hollyrest;

/// Offers to link the player's progress to an external account.
public class SignInPopup : Panel
{
    readonly UserProfileGroup face = null!;
    readonly Label rewardLabel = null!;
    readonly SceneObject reward = null!, warning = null!, guest = null!;
    readonly Button facebookButton = null!, googleButton = null!;

    SignInPopupData data = new();
    Task? signingIn;
    bool hasFailed;

    public override void SetData(object? data)
    {
        base.SetData(data);
        (this.data, hasFailed) = (data as SignInPopupData ?? new(), false);
        if (this.data.FromNuf) NUFManager.SaveFlag(SaveKeys.NUFFlags.ViewedFirstSignIn, true);
    }

    public override void Refresh()
    {
        base.Refresh();
        face.SetData(GlobalData.UserData?.Profile);
        rewardLabel.Text = TextFormat.GetSignInRewardsDescription(FriendsUtils.GetSyncReward(GameConstants.Configs.ConnectReward));
        reward.ActiveSelf = data.FromNuf && rewardLabel.Text.Length > 0 && Engine.Get<AchievementsManager>()?.FacebookRewarded != true;
        warning.ActiveSelf = hasFailed;
        guest.ActiveSelf = data.ShowContinueAsGuest;
    }

    public void OnFacebookPressed() => SignIn(SSOUtilities.Facebook, facebookButton);
    public void OnPlatformSignInPressed() => SignIn(SSOUtilities.Google, googleButton);

    async void SignIn(ISingleSignOn? provider, Button button)
    {
        if (provider is null || signingIn.IsPending()) return;
        var login = provider.Login();
        signingIn = login;
        bool isSignedIn = await Busy.While(button, login);
        // The external account belongs to an existing player: restart the game as that player.
        if (UserManager.ShouldSyncUser) EventManager.Invoke(EngineEvent.Restart, provider);
        else if (isSignedIn)
        {
            if (data.FromNuf && provider == SSOUtilities.Facebook) IncentiveRewardsUtils.ShowSignInReward();
            OnClosePressed();
        }
        else if (this.Exists())
        {
            hasFailed = !provider.HasDeclined;
            SetDirty();
        }
    }

    public override void OnClosePressed()
    {
        if (Engine.IsRunning) base.OnClosePressed();
    }
}
