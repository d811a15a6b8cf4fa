using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Users
    {
        public static Error UsernameInUse { get; } = Define(2001);
        public static Error EmailInUse { get; } = Define(2002);
        public static Error InvalidUsername { get; } = Define(2003);
        public static Error InvalidAccessToken { get; } = Define(2004);
        public static Error FacebookAccessTokenRequired { get; } = Define(2005);
        public static Error InvalidFacebookId { get; } = Define(2006, "Invalid Facebook id");
        public static Error NoSsoEmail { get; } = Define(2007, "Could not get email address for token.", Status.NotFound);
        public static Error InvalidEmailAddress { get; } = Define(2008, "Invalid email address.");
        public static Error UnableToVerifyGameCenterIdentity { get; } = Define(2009, "Unable to verify Game Center identity");
        public static Error InvalidGameCenterIdentity { get; } = Define(2010, "Game Center identity is invalid");
        public static Error GameCenterPlayerIdInUse { get; } = Define(2011, "Game Center player id in use");
        public static Error InvalidAmazonAccessToken { get; } = Define(2012, "Invalid Amazon access token");
        public static Error InvalidGooglePlayGameAccessToken { get; } = Define(2013, "Invalid Google Play access token");
        public static Error GooglePlayGamePlayerIdInUse { get; } = Define(2014, "Google Play player id in use");
        public static Error PasswordChangeFailure { get; } = Define(2015, "The password could not be changed");
        public static Error InvalidAccountRecoveryLink { get; } = Define(2016, "The specified account recovery link is invalid.", Status.Forbidden);
        public static Error ExpiredAccountRecoveryLink { get; } = Define(2017, "The specified account recovery link is expired.", Status.Forbidden);
        public static Error GameCenterAlreadyAssociatedKinloft { get; } = Define(2018, "This Game Center account is already linked to another account");
        public static Error GooglePlayAlreadyAssociatedKinloft { get; } = Define(2019,
            "This Google Play account is already linked to another account.  Please log out of that account first before trying to attach to this one.");
        public static Error FacebookAlreadyAssociatedKinloft { get; } = Define(2020, "This Facebook account is already linked to another account");
        public static Error GooglePlayOAuthFailure { get; } = Define(2021, "Google Play refused the sign-in");
        public static Error InvalidSignInWithAppleIdentity { get; } = Define(2022, "Sign in with Apple identity is invalid");
        public static Error SignInWithAppleUserIdentifierInvalid { get; } = Define(2023, "Invalid Sign in with Apple user identifier");
        public static Error SignInWithAppleUserIdentifierInUse { get; } = Define(2024, "Sign in with Apple user identifier in use");
        public static Error FirebaseAdminMissingConfig { get; } =
            Define(2025, "Firebase admin config JSON has to be defined in system config", Status.InternalServerError);
        public static Error FirebaseSignInFailed { get; } = Define(2026, "Firebase sign-in failed");
        public static Error InvalidAldervaneIdentityAccessToken { get; } = Define(2027, "Invalid AldervaneId access token");
        public static Error UserAlreadyAssociatedWithAldervaneIdentity { get; } = Define(2028, "The user is already linked to an Aldervane identity");
        public static Error NullImageStream { get; } = Define(2029, "The image is missing");
    }

    public static class Sessions
    {
        public static Error InvalidLogin { get; } = Define(4001, Status.Forbidden);
        public static Error SsoTokenInvalid { get; } = Define(4002, "The access token supplied is invalid.", Status.Forbidden);
        public static Error SsoTokenHasNoAccount { get; } = Define(4003, "The access token supplied has no account.", Status.NotFound);
        public static Error GameCenterPlayerIdHasNoAccount { get; } = Define(4010, "The Game Center player ID supplied has no account.", Status.NotFound);
        public static Error GameCenterUnableToVerifyIdentity { get; } = Define(4011, "Unable to verify the Game Center identity", Status.Forbidden);
        public static Error GameCenterIdentityInvalid { get; } = Define(4012, "Invalid Game Center identity", Status.Forbidden);
        public static Error SignInWithAppleUserIdentifierHasNoAccount { get; } =
            Define(4020, "The Sign in with Apple UserIdentifier supplied has no account.", Status.NotFound);
        public static Error SignInWithAppleUnableToVerifyAppleIdCredential { get; } =
            Define(4021, "Unable to verify the Apple id credential", Status.Forbidden);
        public static Error SignInWithAppleInvalidUserToken { get; } = Define(4022, "Invalid Sign in with Apple user token", Status.Forbidden);
        public static Error SessionTokenRequired { get; } = Define(4101, Status.Forbidden);
        public static Error SessionTokenInvalid { get; } = Define(4102, "Invalid session token", Status.Forbidden);
        public static Error SessionTokenDoesNotMatchUserId { get; } = Define(4103, "The session token belongs to another user", Status.Forbidden);
        public static Error UserIsPermanentlyBannedFromGame { get; } = Define(4104, "User is permanently banned from the game", Status.Forbidden);
        public static Error UserIsTemporarilyBannedFromGame { get; } = Define(4105, "User is temporarily banned from the game", Status.Forbidden);
        public static Error DeviceIsPermanentlyBannedFromGame { get; } = Define(4106, "Device is permanently banned from the game", Status.Forbidden);
        public static Error DeviceIsTemporarilyBannedFromGame { get; } = Define(4107, "Device is temporarily banned from the game", Status.Forbidden);
        public static Error AldervaneIdentityPlayerIdHasNoAccount { get; } =
            Define(4108, "The Aldervane Identity player ID supplied has no account.", Status.NotFound);
        public static Error NoUniqueAccountMatch { get; } = Define(4109, "The access token supplied matches multiple accounts");
        public static Error AuthenticationHeaderMismatch(string? given) =>
            Define(4110, $"The given authentication header '{given}' does not match with the expected header");
        public static Error FastLoginFailedTokenNotGenerated { get; } = Define(4111, "Fast login failed: no token was generated", Status.Forbidden);
        public static Error FastLoginFailedWrongToken { get; } = Define(4112, "Fast login failed: wrong token", Status.Forbidden);
        public static Error FastLoginFailedTokenExpired { get; } = Define(4113, "Fast login failed: the token has expired", Status.Forbidden);

        public static class V2
        {
            public static Error UnableToSaveTokens { get; } = Define(4300, "Unable to save session tokens generated", Status.InternalServerError);
        }
    }

    public static class Facebook
    {
        public static Error FacebookError { get; } = Define(8000, "Facebook reported an error");
        public static Error InvalidAccessToken { get; } = Define(8001, "Invalid Access Token", Status.Forbidden);
        public static Error FromFacebookOAuthException(Exception exception) => Define(8001, exception.Message, Status.Forbidden);
        public static Error DoesNotHaveAccessToken { get; } = Define(8002, "The user has no Facebook access token");
        public static Error FacebookUnavailable { get; } = Define(8003, "Facebook is not responding", Status.ServiceUnavailable);
    }

    public static class Email
    {
        public static Error ErrorDuringEmailVerification { get; } = Define(17000, Status.InternalServerError);
        public static Error UnableToSend { get; } = Define(17001, "Unable to send the email");
    }

    public static class Autologin
    {
        public static Error NoDeviceMatch { get; } = Define(19000, "No Devices Matched", Status.OK);
        public static Error NoUniqueDeviceMatch { get; } = Define(19002, "No Unique Device Found for User", Status.OK);
        public static Error InvalidDeviceInfo { get; } = Define(19003, "Invalid MAC or UDID", Status.OK);
        public static Error UserIsGuest { get; } = Define(19004, "User is a guest.", Status.OK);
        public static Error Aborted { get; } = Define(19005, "Autologin aborted because login or create started.", Status.OK);
    }

    public static class Fingerprinting
    {
        public static Error NoFingerprintMatch { get; } = Define(20000, Status.OK);
        public static Error FingerprintAlreadyMatched { get; } = Define(20001, Status.OK);
    }

    public static class Device
    {
        public static Error ErrorDeletingDeviceGeo { get; } = Define(31001, "Error deleting the device's location");
        public static Error ErrorDeletingDevice { get; } = Define(31002);
        public static Error ErrorDeletingDeviceAndGeos { get; } = Define(31003, "Error deleting the device and its locations");
    }

    public static class PhoneNumberService
    {
        public static Error InvalidPhoneNumber { get; } = Define(39001);
        public static Error SmsSendFailure { get; } = Define(39002, "SMS send failure");
    }

    public static class Security
    {
        public static Error ReplayRequest { get; } = Define(58001, "The request could not be processed");
    }

    public static class Drelmoth
    {
        public static Error SignatureMissing { get; } = Define(80001);
        public static Error BadSignature { get; } = Define(80002);
        public static Error PublicKeyMissing { get; } = Define(80003, "Missing Drelmoth public key in appsettings", Status.InternalServerError);
    }
}
