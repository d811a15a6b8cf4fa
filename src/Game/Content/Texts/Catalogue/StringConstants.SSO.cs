using Kinloft.Common;

namespace Hollyrest;

public static partial class StringConstants
{
    public static class SSO
    {
        public static string SignIn => Loc.Get("SignIn");
        public static string SignInLower => Loc.Get("SignInLower");
        public static string SignOut => Loc.Get("SignOut");
        public static string LogIn => Loc.Get("LogIn");
        public static string LinkYourAccount => Loc.Get("LinkYourAccount");
        public static string LoginToSave => Loc.Get("LoginToSave");
        public static string LoginToEarn => Loc.Get("LoginToEarn");
        public static string Linked => Loc.Get("Linked");
        public static string NotLinked => Loc.Get("NotLinked");
        public static string FacebookLogIn => WithIcons("FacebookLogIn", trimDollar: true);
        public static string FacebookSignOut => Loc.Get("FacebookSignOut");
        public static string AppleIDLogIn => WithIcons("AppleIDLogIn", trimDollar: true);
        public static string AppleIDSignOut => Loc.Get("AppleIDSignOut");
        public static string GooglePlayLogIn => WithIcons("GooglePlayLogIn", trimDollar: true);
        public static string GooglePlaySignOut => Loc.Get("GooglePlaySignOut");
        public static string ConnectWithApple => Loc.Get("ConnectWithApple");
        public static string ConnectWithGoogle => Loc.Get("ConnectWithGoogle");
        public static string SignInWithFacebook => Loc.Get("SignInWithFacebook");
        public static string Email => Loc.Get("Email");
        public static string AddEmail => Loc.Get("AddEmail");
        public static string AlreadyHaveAnAccount => Loc.Get("AlreadyHaveAnAccount");
        public static string AlreadyLoggedIn => Loc.Get("AlreadyLoggedIn");
        public static string AnErrorOcurredPleaseTryAgain => Loc.Get("AnErrorOcurredPleaseTryAgain");
        public static string YouAreLoggingOut => Loc.Get("YouAreLoggingOut");
        public static string FutureProgressMayBeLost => Loc.Get("FutureProgressMayBeLost");
        public static string FutureProgressSaved => Loc.Get("FutureProgressSaved");

        /// {0} is the provider.
        public static string WhoAreYou => Loc.Get("OutsideAccount_WhoAreYou");
        public static string SharesProfileAndFriends => Loc.Get("OutsideAccount_Body");
        public static string SharesOnlyName => Loc.Get("OutsideAccount_OnlyName");

        /// Brand names, which aren't translated.
        public static Dictionary<SsoType, string> AccountTypes =>
            new() { [SsoType.Facebook] = "Facebook", [SsoType.SignInWithApple] = "Apple", [SsoType.GooglePlayGame] = "Google" };
    }
}
