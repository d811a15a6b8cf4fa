namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static class IncentivizedInvite
        {
            public static bool FeatureEnabled => GetConfig("incentivized_invite_feature_enable", true);

            /// Players above this level may invite others.
            public static int LevelUnlock => GetConfig("incentivized_invite_level_unlock", 0);

            /// JSON that maps places in the game to keys of SocialInviteRewardMappings. "default" stands for all other places.
            public static string SocialInviteContextMappings => GetConfig("social_invite_context_mappings", "{}");
            public static string SocialInviteRewardMappings => GetConfig("social_invite_reward_mappings", "{}");
        }
    }
}
