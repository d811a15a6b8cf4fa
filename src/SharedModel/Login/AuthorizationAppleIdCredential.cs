using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class AuthorizationAppleIdCredential
{
    public const int RealUserStatusUnsupported = 0;
    public const int RealUserStatusUnknown = 1;
    public const int RealUserStatusLikelyReal = 2;

    [ProtoMember(1)] public string? UserIdentifier { get; set; }
    [ProtoMember(2)] public string? IdentityToken { get; set; }
    [ProtoMember(3)] public string? AuthorizationCode { get; set; }
    [ProtoMember(4)] public int RealUserStatus { get; set; }

    public bool IsValid() =>
        !string.IsNullOrEmpty(UserIdentifier) && !string.IsNullOrEmpty(IdentityToken) && !string.IsNullOrEmpty(AuthorizationCode);
}
