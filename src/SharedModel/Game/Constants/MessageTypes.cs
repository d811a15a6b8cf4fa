namespace Verrow.Common.Constants;

/// The kinds of mail.
public enum MessageTypes
{
    None,
    InboxMessage,
    InboxAnnouncement,
    EntryRewardMessage,
    StarterPackInbox,
    AdsDiamondRewards,
    OtpMessage,
    ReportUserMessage,
    EngagementMessage,
    SeriesCompletionInbox,
    ClubInvite,
    ClubInactiveWarning,
    ClubInactiveBoot,
    SeasonPassReminder,
    ClubInviteReminder,
    SeasonPassUnclaimedRewards,
    SocialInviteInvitedRewards,
    TriggeredInbox,
}
