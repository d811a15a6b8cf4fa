using Hollyrest;
using Kinloft.Common;

sealed class SignInSamples : Samples
{
    public SignInSamples()
    {
        Add("SignInPopup", new SignInPopupData(), ("everything", new SignInPopupData { FromNuf = true, ShowContinueAsGuest = true }));
        Add("SignOutPopup", static () => SsoType.GooglePlayGame);
        Add("AccountPopup", new AccountPopup.Question(SsoType.Facebook, "Ines Okafor", new()),
            ("new", new AccountPopup.Question(SsoType.GooglePlayGame, "", new())));
    }
}
