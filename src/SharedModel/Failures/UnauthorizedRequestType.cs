namespace Kinloft.Common.Enums;

public enum UnauthorizedRequestType
{
    Generic = 0,
    UserIsBanned = 1,
    DeviceIsBanned = 2,
}
