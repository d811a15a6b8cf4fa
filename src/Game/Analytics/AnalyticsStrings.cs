namespace Hollyrest;

public static class AnalyticsStrings
{
    public static class Notifications
    {
        public static class Keys
        {
            public const string MessageType = "message_type", MessageId = "message_id", MessageCopy = "message_copy", ActionType = "action_type";
            public const string MetaData = "metadata", Platform = "platform", ScheduleDate = "schedule_date", IsLocal = "is_local";
        }

        /// The numbers are sent as message_id, so the order must not change.
        public enum MessageType
        {
            Unknown, Debug, CoopClaim, GiftingTreeStreak, GiftingTree, ChallengeResultsReady, ChallengeEndingSoon, WeMissYou, NUFWaiting2, NUFWaiting24,
        }

        public static IReadOnlyDictionary<MessageType, string> MessageTypeStrings { get; } = new Dictionary<MessageType, string>
        {
            [MessageType.Debug] = "debug",
            [MessageType.CoopClaim] = "co_op_claim_your_reward",
            [MessageType.GiftingTreeStreak] = "gifting_tree_dont_break_streak",
            [MessageType.GiftingTree] = "gifting_tree",
            [MessageType.ChallengeResultsReady] = "challenge_results",
            [MessageType.ChallengeEndingSoon] = "challenge_ending_soon",
            [MessageType.WeMissYou] = "we_miss_you",
            [MessageType.NUFWaiting2] = "nuf_waiting_2hr",
            [MessageType.NUFWaiting24] = "nuf_waiting_24hr",
        };
    }

    public static class MetaDataKeys
    {
        public const string ChallengeId = "challenge_id", LiveOpsId = "live_ops_id";
    }
}
