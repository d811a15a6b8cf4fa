/*
 * Supplies ready-made errors for friends, coop teams, gifting, the gifting wheel and gift
 * requests, so that a failure can be reported under a fixed number. Every entry passes a literal
 * code, sometimes with a fixed text, to Define, which the static import brings in from
 * ErrorCatalogue. The properties have no setter: their initializers run once, when the nested
 * class around them is initialised, and later reads return the stored result. The nested classes
 * are separate types, so callers can read them in any order. The outer class is partial, and its
 * other declarations in this namespace add more groups.
 */
using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

public static partial class VerrowErrors
{
    /// <summary>
    /// The thousands of a code pick the group and the last three digits the entry: -35008 is group
    /// 35, entry 8. Codes are written out instead of being derived from position, so moving or
    /// inserting a line leaves the other numbers unchanged.
    /// </summary>
    public static class Friends
    {
        public static Error InvalidRewardTrack { get; } = Define(-35000);
        public static Error RewardIndexNonExistent { get; } = Define(-35001);
        public static Error NonExistentTrack { get; } = Define(-35002);
        public static Error MissingRewardMappingGameConfig { get; } = Define(-35003);
        public static Error MissingContextMappingGameConfig { get; } = Define(-35004);
        public static Error MissingLabel { get; } = Define(-35005);
        public static Error MissingLink { get; } = Define(-35006);
        public static Error MissingKeyInRewardMapping { get; } = Define(-35007);
        /// <summary>
        /// The text is fixed when the entry is built, so it cannot say which users were involved; a
        /// caller that needs their ids must record them itself. Coop has a member of the same name
        /// under -44001.
        /// </summary>
        public static Error InviteAlreadyExists { get; } = Define(-35008, "Invite for specified users already exists.");
        public static Error CantFindInvite { get; } = Define(-35009, "Can't find invite");
        public static Error ReplyAlreadySaved { get; } = Define(-35010);
        /// <summary>
        /// Covers users who invite themselves, as the text shows, and not invitations sent
        /// automatically. Coop.AutoInvite has the same text under -44011, so only the code tells
        /// the two apart.
        /// </summary>
        public static Error AutoInvite { get; } = Define(-35011, "Users cannot invite themselves");
        public static Error UsersAreFriends { get; } = Define(-35012);
        public static Error MissingServerKeyInInviteContexts { get; } = Define(-35012);
        public static Error SearchFriendsError { get; } = Define(-35013);
        public static Error InviteReplyError { get; } = Define(-35014);
        /// <summary>
        /// The text mentions a maximum without giving the figure, so the limit can change without
        /// this line going stale.
        /// </summary>
        public static Error FriendsCapReached { get; } = Define(-35015, "User has reached the maximum number of friends.");
        public static Error ReadInviteError { get; } = Define(-35016);
        public static Error InvitedUserDoesNotExist { get; } = Define(-35017);
        /// <summary>
        /// Separate from -35017, so a missing user met while befriending can be told from one met
        /// while inviting.
        /// </summary>
        public static Error UserToBefriendDoesNotExist { get; } = Define(-35018);
    }

    /// <summary>
    /// Codes run without a gap from -44000 to -44015, which makes -44016 the next in sequence.
    /// </summary>
    public static class Coop
    {
        public static Error NoActiveEvent { get; } = Define(-44000, "No active coop event available.");
        public static Error InviteAlreadyExists { get; } = Define(-44001);
        /// <summary>
        /// Concerns an identifier that leads to no team. The opposite case, a team that is already
        /// there, has -44010.
        /// </summary>
        public static Error TeamDoesntExist { get; } = Define(-44002, "Could not find a team given the provided identifier.");
        public static Error NotEnoughTokens { get; } = Define(-44003);
        public static Error InvalidTrack { get; } = Define(-44004);
        /// <summary>
        /// The text refuses the claim without giving a reason; a prize that has been claimed has
        /// its own code, -44008.
        /// </summary>
        public static Error CantClaimGrandPrize { get; } = Define(-44005, "Can't claim grand prize");
        public static Error NoAvailableTrack { get; } = Define(-44006);
        public static Error NotEnoughSuggestions { get; } = Define(-44007);
        public static Error GrandPrizeClaimed { get; } = Define(-44008);
        public static Error InvalidCoopConfig { get; } = Define(-44009);
        public static Error TeamAlreadyExists { get; } = Define(-44010);
        public static Error AutoInvite { get; } = Define(-44011, "Users cannot invite themselves");
        /// <summary>
        /// Applies when progress already stands at its maximum. An amount that is itself
        /// unacceptable is reported with -44014 instead.
        /// </summary>
        public static Error CompletedTrack { get; } = Define(-44012, "Track progress already reached max value.");
        public static Error UserIsUnavailable { get; } = Define(-44013);
        public static Error InvalidProgressAmount { get; } = Define(-44014);
        /// <summary>
        /// The text speaks of sources of progress, so that is what the dictionary in the name
        /// holds.
        /// </summary>
        public static Error InvalidSourceDictionary { get; } = Define(-44015, "Invalid sources of progress");
    }

    /// <summary>
    /// Only -49021 to -49026 pass a text. The others give Define the code alone, so a new message
    /// for one of them has to be added as a second argument.
    /// </summary>
    public static class FriendsGifting
    {
        public static Error GiftAlreadySent { get; } = Define(-49000);
        public static Error SendGiftsFull { get; } = Define(-49001);
        public static Error ClaimGiftsFull { get; } = Define(-49002);
        public static Error CoolDownNotExpired { get; } = Define(-49003);
        public static Error SendGiftsFailed { get; } = Define(-49004);
        public static Error FailedCreateGiftingDocument { get; } = Define(-49005);
        public static Error FailedUpdateGiftingDocument { get; } = Define(-49006);
        /// <summary>
        /// Covers creating and updating together, while -49016 is for updating alone. Code that
        /// reacts to failed updates of this document has to check for both.
        /// </summary>
        public static Error FailedCreateUpdateFriendGiftDocument { get; } = Define(-49007);
        public static Error DebitGiftsFailed { get; } = Define(-49008);
        public static Error CreditGiftsFailed { get; } = Define(-49009);
        public static Error FriendGiftDocumentNotFound { get; } = Define(-49010);
        public static Error GiftNotClaimable { get; } = Define(-49011);
        public static Error NoGiftsToClaim { get; } = Define(-49012);
        public static Error ClaimGiftsFailed { get; } = Define(-49013);
        public static Error NoGiftsClaimed { get; } = Define(-49014);
        public static Error ConvertGiftsFailed { get; } = Define(-49015);
        public static Error FailedUpdateFriendGiftDocument { get; } = Define(-49016);
        public static Error UserGiftDocumentNotFound { get; } = Define(-49017);
        public static Error GiftExpired { get; } = Define(-49018);
        public static Error CannotSendGiftToSelf { get; } = Define(-49019);
        public static Error FriendHasSentGift { get; } = Define(-49020);
        /// <summary>
        /// The text narrows this to the first gifts; the general failure to claim is -49013.
        /// </summary>
        public static Error NUFClaimGiftsFailed { get; } = Define(-49021, "Unable to claim the first gifts");
        /// <summary>
        /// Reading and storing have separate codes, -49022 and -49023, so a log shows which of the
        /// two steps failed.
        /// </summary>
        public static Error NufGiftingFetchUserFlagsError { get; } = Define(-49022, "Unable to read how far the gifting introduction is");
        public static Error NufGiftingUpdateUserFlagsError { get; } = Define(-49023, "Unable to store how far the gifting introduction is");
        public static Error NufGiftingAlreadyCompleted { get; } = Define(-49024, "The gifting introduction is already completed");
        /// <summary>
        /// Means the level could not be read, so nothing is known about whether it is high enough.
        /// The verdict on a level that is too low is -49026.
        /// </summary>
        public static Error NufGiftingPlayerXpError { get; } = Define(-49025, "Unable to read the level of the user for the gifting introduction");
        public static Error NufGiftingUserLevelTooLow { get; } = Define(-49026, "The level of the user is too low for the gifting introduction");
        /// <summary>
        /// Concerns the cap on the user's side; the friend's side has -49028, so a caller can tell
        /// which of the two is full.
        /// </summary>
        public static Error UserTicketCapReached { get; } = Define(-49027);
        public static Error FriendTicketCapReached { get; } = Define(-49028);
        public static Error NoGiftsToCredit { get; } = Define(-49029);
        public static Error InvalidFriendId { get; } = Define(-49030);
        public static Error InvalidQuantity { get; } = Define(-49031);
        public static Error InvalidCommodityKey { get; } = Define(-49032);
        public static Error InvalidGiftKey { get; } = Define(-49033);
        public static Error UserIsNotFriend { get; } = Define(-49034);
        public static Error ResetGiftCooldownFailed { get; } = Define(-49035);
        public static Error FailedCreateFriendStatsDocument { get; } = Define(-49036);
        public static Error RevertSentGiftFailed { get; } = Define(-49037);
        public static Error FailedUpdateFriendStatsDocument { get; } = Define(-49038);
    }

    /// <summary>
    /// Holds two pairs of opposites that are easy to swap: -51006 for no wheel in progress against
    /// -51011 for one in progress, and -51007 for a first wheel already completed against -51013
    /// for one still to be completed.
    /// </summary>
    public static class GiftingWheel
    {
        public static Error NotEnoughFriendTicketsForSpin { get; } = Define(-51000);
        public static Error NoSpinsAvailable { get; } = Define(-51001);
        public static Error ClaimFailed { get; } = Define(-51002);
        public static Error WheelCreationFailed { get; } = Define(-51003);
        public static Error WheelNotFound { get; } = Define(-51004);
        public static Error WheelAlreadyClaimed { get; } = Define(-51005);
        public static Error NoWheelInProgress { get; } = Define(-51006);
        public static Error AlreadyCompletedNUFGiftingWheel { get; } = Define(-51007, "The first gifting wheel is already completed");
        public static Error DebugFailedResettingCurrentWheelState { get; } = Define(-51008, "Unable to reset the current wheel");
        public static Error MaxActivationsPerDayReached { get; } = Define(-51009);
        public static Error WheelSpinIndexOutOfBounds { get; } = Define(-51010);
        public static Error WheelInProgress { get; } = Define(-51011, "No actions allowed when the user already has a wheel in progress.");
        public static Error SpinWheelFailed { get; } = Define(-51012);
        public static Error CompleteNUFGiftingWheelFirst { get; } = Define(-51013, "The first gifting wheel must be completed first");
        /// <summary>
        /// Missing rewards for the first wheel are reported with -51015, so this code points to the
        /// other rewards configuration.
        /// </summary>
        public static Error WheelRewardsConfigNotFound { get; } = Define(-51014);
        public static Error NUFWheelRewardsConfigNotFound { get; } = Define(-51015, "The rewards of the first gifting wheel are not configured");
    }

    public static class AskForGift
    {
        /// <summary>
        /// The wording ties the cooldown to a gift key together with a user, so a different key for
        /// the same user is a different case.
        /// </summary>
        public static Error CoolDownActive { get; } = Define(-53000, "AskForGift cooldown is in place for specified gift key and user");
        public static Error InvalidCommodity { get; } = Define(-53001, "Invalid commodity key for AskForGift feature.");
        public static Error InvalidNurtureRarity { get; } = Define(-53002, "The specified nurture has an invalid rarity for this feature.");
        public static Error NotEnabled { get; } = Define(-53003, "AskForGift functionality not enabled.");
        public static Error InvalidUserLevel { get; } = Define(-53004, "Invalid user level for AskForGift feature.");
        /// <summary>
        /// The name does not say what is being counted; the text does: seed packs sent by the user.
        /// </summary>
        public static Error ThresholdReached { get; } = Define(-53005, "The user has reached the threshold for sending seed packs.");
        public static Error UserAlreadyReceivedNew { get; } = Define(-53006, "The user already received a new instance of the requested commodity key.");
        /// <summary>
        /// Differs from -53006, which says that a new instance was already received; here the
        /// requested commodity itself is not new for the user.
        /// </summary>
        public static Error CommodityIsNotNew { get; } = Define(-53007, "The requested commodity is not new for the user");
        public static Error InactiveRequest { get; } = Define(-53008, "The friend request has expired and can't receive a specific commodity key.");
    }
}
