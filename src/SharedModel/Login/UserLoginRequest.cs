using ProtoBuf;
using static Kinloft.Common.SsoType;

namespace Kinloft.Common;

[ProtoContract]
public class UserLoginRequest : Request
{
    /// The address of an e-mail login, or the one that goes with an Apple credential.
    [ProtoMember(1)] public string? Email { get; set; }

    [ProtoMember(2)] public string? Password { get; set; }
    [ProtoMember(3)] public string? SsoToken { get; set; }

    /// Unset for e-mail and Game Center.
    [ProtoMember(4)] public SsoType? SsoType { get; set; }

    [ProtoMember(5)] public GameCenterAuthRequest? GameCenterAuthRequest { get; set; }
    [ProtoMember(6)] public AuthorizationAppleIdCredential? AuthorizationAppleIdCredential { get; set; }

    public bool IsFacebook => SsoType == Facebook;
    public bool IsGoogle => SsoType is Google or GoogleNew;
    public bool IsAmazon => SsoType == Amazon;
    public bool IsEmail => !string.IsNullOrEmpty(Email);
    public bool IsGooglePlayGame => SsoType == GooglePlayGame;
    public bool IsSignInWithApple => SsoType == SignInWithApple && AuthorizationAppleIdCredential != null;
    public bool IsFirebase => SsoType == Firebase;
    public bool IsGameCenter => GameCenterAuthRequest != null;

    public override ValidationResult IsValid()
    {
        var result = base.IsValid();
        if (IsEmail && !Email.IsValidEmailAddress()) result.AddError(Errors.Users.InvalidEmailAddress);
        if (CredentialError() is { } error) result.AddError(error);
        return result;
    }

    /// Returns the error in the credentials, if any. A Game Center identity takes precedence over every other kind of sign-in.
    Error? CredentialError()
    {
        var hasToken = !string.IsNullOrEmpty(SsoToken);
        return (IsGameCenter ? GameCenter : SsoType) switch
        {
            null => null,
            GameCenter => GameCenterAuthRequest?.IsValid() == true ? null : Errors.Users.InvalidGameCenterIdentity,
            SignInWithApple => AuthorizationAppleIdCredential?.IsValid() == true ? null : Errors.Users.InvalidSignInWithAppleIdentity,
            AldervaneIdentity => hasToken ? null : Errors.Users.InvalidAldervaneIdentityAccessToken,
            _ => hasToken ? null : Errors.Sessions.SsoTokenInvalid,
        };
    }
}
