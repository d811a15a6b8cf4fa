namespace Verrow.Common.Constants;

/// The kinds of account that a player can link.
public static class ConstExternalConnectionTypes
{
    public const string AppleLogin = "apple";
    public const string GooglePlayLogin = "google-play";
    public const string EmailLogin = "email";
}
