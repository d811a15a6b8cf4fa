using Kinloft.Common.Enums;
using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Messages
    {
        public static Error EmptyMessage { get; } = Define(3001);
        public static Error EmptyUnreadCount { get; } = Define(3002, "The unread count is missing");
        public static Error UserHasBlockedYou { get; } = Define(3003);
        public static Error UnknownRecipient { get; } = Define(3004);
        public static Error UnsupportedMimeType { get; } = Define(3005);
        public static Error InvalidMessageAttachment { get; } = Define(3006);
        public static Error CannotMessageSelf { get; } = Define(3007, "You cannot message yourself");
        public static Error UserIsBanned { get; } = Define(3008);
    }

    public static class Invitations
    {
        public static Error AlreadyUploadedAddressBook { get; } = Define(9001, "The address book was already uploaded");
        public static Error AlreadyReedemed { get; } = Define(9002, "The invitation was already redeemed");
    }

    public static class AppRequests
    {
        public static Error RequestNotFound { get; } = Define(14000, "App Request not found", Status.NotFound);
        public static Error RequestAlreadyAccepted { get; } = Define(14001);
    }

    public static class Pictures
    {
        public static Error InvalidImageDomain { get; } = Define(22001, "Invalid Image Domain");
    }

    public static class FacebookChatService
    {
        public static Error UserDoesNotHaveGame { get; } = Define(36001);
        public static Error UserDoesNotHaveFbat { get; } = Define(36002, "The user has no Facebook access token");
        public static Error UserDoesNotHaveXmppPermission { get; } = Define(36003, "The user has not allowed chat");
        public static Error ApplicationDoesNotHaveConfig { get; } = Define(36004);
        public static Error UnableToLoginToChat { get; } = Define(36005, "Unable to log in to chat");
        public static Error UnableToGetFriends { get; } = Define(36006);
    }

    public static class FacebookRequests
    {
        public static Error RequestNotFound { get; } = Define(41001);
        public static Error CannotAcceptRequestBecauseYouHaveAlreadyAcceptedARequestFromThisFriendInTheCooldownPeriod { get; } =
            Define(41002, "You accepted a request from this friend a short time ago");
        public static Error AcceptedTooManyInTheLastDay { get; } = Define(41003, "Too many requests accepted in the last day");
        public static Error CannotUpdateStatusBecauseExpectedStatusWasNotThere { get; } = Define(41004, "The request no longer has the expected status");
        public static Error CannotAcceptInactiveRequest { get; } = Define(41005);
    }

    public static class SocialAid
    {
        public static Error UserMustHaveFacebookAccount { get; } = Define(42001, "User must have Facebook account");
        public static Error InvalidFacebookRequestType { get; } = Define(42002, "Invalid Facebook request type");
        public static Error SocialAidCommodityAlreadyExists { get; } = Define(42003);
        public static Error NoSocialAidAvailable { get; } = Define(42004);
    }

    public static class Blocklist
    {
        public static Error CannotBlockSelf { get; } = Define(61001, "You cannot block yourself");
        public static Error CannotUnblockSelf { get; } = Define(61002, "You cannot unblock yourself");
    }

    public static class Clubs
    {
        public static Error MaximumCoLeadersReached { get; } = Define(74001, "Club Co-Leaders max has been reached");
        public static Error NotAClubMember { get; } = Define(74002, "User is not a member of the club");
        public static Error InvalidClubName { get; } = Define(74003, "Club name is invalid due to policy");
        public static Error UserIsAClubMember { get; } = Define(74004, "User is already in a club");
        public static Error UserNotAuthorized { get; } = Define(74005, "User is not authorized for this action", Status.Unauthorized);
        public static Error ClubIsFull { get; } = Define(74006, "Club is at members capacity");
        public static Error UserHasPendingJoin { get; } = Define(74007, "User already has a pending request for this club");
        public static Error UserIsClubMember { get; } = Define(74008, "User is already in this club");
        public static Error ClubHasPendingInvite { get; } = Define(74009, "The club already invited the user");
        public static Error NewLeaderNeeded { get; } = Define(74010, "The club needs a new leader first");
        public static Error LeaderShouldntBeInList { get; } = Define(74011, "The leader must not be in the list");
        public static Error UserHasNoPendingJoin { get; } = Define(74012, "The user has not asked to join");
        public static Error ClubHasNoPendingInvite { get; } = Define(74013, "The club has not invited the user");
        public static Error NotValidatedToJoin { get; } = Define(74014, "The user does not meet the conditions to join");
        public static Error InvalidClubDescription { get; } = Define(74015, "Club description is invalid due to policy");
        public static Error InvalidPromotion(ClubMembershipRoles expectedRole, ClubMembershipRoles actualRole) =>
            Define(74016, $"Attempting to promote club user to {actualRole}, but request was for {expectedRole}");
        public static Error ClubDeletionConfirmationNotProvided { get; } = Define(74017, "Deleting the club was not confirmed");
        public static Error InvalidAnnouncementMessage { get; } = Define(74018, "Club announcement message is invalid");
        public static Error NoBotsAvailableToJoinClub { get; } = Define(74019);
        public static Error CannotAddUserToClub { get; } = Define(74020);
        public static Error UserNotInAnyClub { get; } = Define(74021, "User is not in a club");
        public static Error InvalidDemotion(ClubMembershipRoles currentRole, ClubMembershipRoles newRole) =>
            Define(74022, $"Attempting to demote club user to {newRole}, but current role is {currentRole}");
        public static Error UserAlreadyHasOpenChallenge { get; } = Define(74023, "User already has an open challenge.");
        public static Error OpenChallengeDoesNotExist { get; } = Define(74024, "An open challenge does not exist for the user.", Status.NotFound);
        public static Error ClubAlreadyExists { get; } = Define(74025);
    }

    public static class Rivalries
    {
        public static Error InvalidTrackLength { get; } = Define(75001);
        public static Error InvalidTrackValue { get; } = Define(75002);
        public static Error InvalidTrackLevel { get; } = Define(75003);
        public static Error InvalidWins { get; } = Define(75004);
        public static Error InvalidWinStreak { get; } = Define(75005);
        public static Error InvalidBadgeLevel { get; } = Define(75006);
    }

    public static class Inbox
    {
        public static Error InboxMessageNotFound { get; } = Define(77001, Status.NotFound);
        public static Error InboxMessageRewardsAlreadyClaimed { get; } = Define(77002);
        public static Error InboxMessageRewardsNotAlreadyClaimed { get; } = Define(77003, "The rewards of the message are still unclaimed");
        public static Error InvalidResetStatusProvided { get; } = Define(77004);
    }

    public static class DailyTeamGoal
    {
        public static Error NotTheCurrentGoal { get; } = Define(79001, "This is not the current goal");
        public static Error ChallengeNotFound { get; } = Define(79002);
        public static Error NotEnabledForUser { get; } = Define(79003, "Team goals are not enabled for the user");
    }

    public static class ClubGiftPool
    {
        public static Error AlreadyClaimedReward => Define(93001, "User has already claimed a reward");
        public static Error NoRewardsAvailable => Define(93002, "There are no rewards left in the Gift Pool");
        public static Error NoAccessToGift => Define(93003, "The user is not allowed to claim this gift.");
    }
}
