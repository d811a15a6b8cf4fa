namespace Kinloft.Common;

public enum UserEnrollmentExpiryStatus
{
    Inactive,
    Active,
}

public enum UserEnrollmentExpiryStatusFilter
{
    Inactive,
    Active,
    All,
}
