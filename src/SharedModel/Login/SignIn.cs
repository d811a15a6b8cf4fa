using ProtoBuf;

namespace Kinloft.Common;

/// The signed-in user with the session token in <see cref="DeviceUserDto.SecretKey"/>.
[ProtoContract]
public class UserLoginResponse : DeviceUserDto
{
    [ProtoMember(201)] public bool? FirstLoginForGame { get; set; }
    [ProtoMember(202)] public InventoryAdjustmentDto? FacebookConnectIncentives { get; set; }
    [ProtoMember(203)] public DateTime? LastActivityDate { get; set; }
}

/// The accounts that the server matches to this device.
[ProtoContract]
public class AutoLoginResponse
{
    [ProtoMember(1)] public List<AutoLoginMatchedUserDto>? MatchingUsers { get; set; }
}

[ProtoContract]
public class AutoLoginMatchedUserDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public UserLoginResponse? UserLoginInfo { get; set; }
    [ProtoMember(3)] public UserInfo? UserInfo { get; set; }
    [ProtoMember(4)] public DateTime LastActivityDate { get; set; }
}

[ProtoContract]
public class FastLoginGenerateTokenResponse
{
    [ProtoMember(1)] public string? Token { get; set; }
}

[ProtoContract]
public class GetLoadTestUsersResponse
{
    [ProtoMember(1)] public List<int>? UserIds { get; set; }
}
