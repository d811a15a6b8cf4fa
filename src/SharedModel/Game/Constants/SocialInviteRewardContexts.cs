namespace Verrow.Common.Constants;

/// What an invitation promises its reward for.
public static class SocialInviteRewardContexts
{
    public const string OneTreePlanted = "onetreeplanted";
    public const string Sprout = "sprout";
    public const string CoopEvent = "coop";
    public const string DefaultNoOtp = "default_no_otp";
}
