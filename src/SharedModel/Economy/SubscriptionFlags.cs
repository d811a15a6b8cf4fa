namespace Kinloft.Common.Enums;

public enum SubscriptionFlags
{
    None,
}

[Flags]
public enum SubscriptionGrantFlags
{
    None = 0,
    OneTime = 1,
    AllowOnReactivate = 2,
    Removeable = 4,
    Upgradeable = 8,
    Regular = 16,
    Trial = 32,
}
