using Kinloft.Common;

namespace Hollyrest;

/// Asks again before an account is untied, and says what that means for the gardens.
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

    /// They stay safe with another account that is still tied.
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
        // The popup may be about another one by now.
        if (account == ssoType) OnClosePressed();
        if (account == SsoType.Facebook && Engine.Get<UserManager>() is { } user) await user.RemoveFacebookPicture();
    }
}
