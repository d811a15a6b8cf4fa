using Kinloft.Common;

namespace Hollyrest;

/// Asks the player to confirm unlinking an external account, and explains what that means for the progress.
public class SignOutPopup : Panel
{
    readonly Label subtitle = null!, descriptionLabel = null!;
    readonly Button signOutButton = null!;

    SsoType ssoType;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref ssoType)) return;
        subtitle.Text = $"{StringConstants.SSO.YouAreLoggingOut} {StringConstants.SSO.AccountTypes.GetValueOrDefault(ssoType)}";
        descriptionLabel.Text = GetDescriptionString();
    }

    string GetDescriptionString()
    {
        string? other = StringConstants.SSO.AccountTypes
            .FirstOrDefault(account => account.Key != ssoType && SSOUtilities.GetProvider(account.Key)?.IsConnected == true).Value;
        return other is null ? StringConstants.SSO.FutureProgressMayBeLost : SafeSet.Format(StringConstants.SSO.FutureProgressSaved, "ssoString", other);
    }

    public async void OnSignOutPressed()
    {
        var account = ssoType;
        if (SSOUtilities.GetProvider(account) is not { } provider) return;
        if (!await Busy.While(signOutButton, provider.Logout())) return;
        // The popup may have been opened for another account during the request.
        if (account == ssoType) OnClosePressed();
        if (account == SsoType.Facebook && Engine.Get<UserManager>() is { } user) await user.RemoveFacebookPicture();
    }
}
