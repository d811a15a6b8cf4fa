using ProtoBuf;

namespace Kinloft.Common;

// Requests that attach an outside identity to the signed-in account.

[ProtoContract]
public class AldervaneIdentityUpdateRequest : Request
{
    [ProtoMember(1)] public string? SsoToken { get; set; }
}

[ProtoContract]
public class GameCenterUpdateRequest : Request
{
    [ProtoMember(1)] public string? PlayerId { get; set; }
    [ProtoMember(2)] public string? PlayerName { get; set; }
}

[ProtoContract]
public class GooglePlayGamesRequest : Request
{
    [ProtoMember(1)] public string? AuthCode { get; set; }
}

[ProtoContract]
public class SignInWithAppleUpdateRequest : Request
{
    [ProtoMember(2)] public string? UserToken { get; set; }
}
