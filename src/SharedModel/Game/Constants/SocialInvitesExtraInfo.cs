namespace Verrow.Common.Constants;

/// Parameter names of invite links.
public static class SocialInvitesExtraInfo
{
    public const string RewardContext = "rewardcontext";
    public const string RewardId = "rewardid";
    public const string SocialAppKey = "channel";
    public const string InteractionContextKey = "context";
    public const string InviteGuid = "guid";
}
