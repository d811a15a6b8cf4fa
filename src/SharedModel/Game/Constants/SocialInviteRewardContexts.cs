namespace Verrow.Common.Constants;

/// Purposes of an invite link, which determine the reward for accepting it.
public static class SocialInviteRewardContexts
{
    public const string OneTreePlanted = "onetreeplanted";
    public const string Sprout = "sprout";
    public const string CoopEvent = "coop";
    public const string DefaultNoOtp = "default_no_otp";
}
