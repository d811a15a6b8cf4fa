using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class UserCreateRequest : UserLoginRequest
{
    [ProtoMember(101)] public string? Name { get; set; }
    [ProtoMember(102)] public string? DisplayName { get; set; }

    [ProtoMember(103)] public bool AutoGenerateName { get; set; }

    public bool IsGuest => !IsEmail && !IsGameCenter && SsoType == null;

    /// Leaves out the password and the token.
    public override string ToString() =>
        $"[UserCreateRequest Name={Name}, DisplayName={DisplayName}, AutoGenerateName={AutoGenerateName}, Email={Email}, SsoType={SsoType}, "
        + $"GameCenterAuthRequest={GameCenterAuthRequest}]";
}
