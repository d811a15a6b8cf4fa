using ProtoBuf;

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

    public bool IsFacebook => SsoType == Common.SsoType.Facebook;
    public bool IsGoogle => SsoType is Common.SsoType.Google or Common.SsoType.GoogleNew;
    public bool IsAmazon => SsoType == Common.SsoType.Amazon;
    public bool IsEmail => !string.IsNullOrEmpty(Email);
    public bool IsGooglePlayGame => SsoType == Common.SsoType.GooglePlayGame;
    public bool IsSignInWithApple => SsoType == Common.SsoType.SignInWithApple && AuthorizationAppleIdCredential != null;
    public bool IsFirebase => SsoType == Common.SsoType.Firebase;
    public bool IsGameCenter => GameCenterAuthRequest != null;
}
