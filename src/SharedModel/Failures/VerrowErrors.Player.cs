/*
 * Supplies the errors about a player's own data and social standing: inbox, inventory, profile,
 * flags, achievements, titles, clubs and borrowing. As elsewhere in the class, a member is a value
 * stored once by Define and not a compile-time constant, so it cannot serve as a case label or an
 * attribute argument. Groups do not stand in numeric order: Borrowing, at -28000, comes after
 * Clubs, at -30000.
 */
using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

public static partial class VerrowErrors
{
    /// <summary>
    /// Covers rewards in both states, claimed (-11000) and not yet claimed (-11002), so check which
    /// one blocks the action before choosing.
    /// </summary>
    public static class Inbox
    {
        public static Error RewardsAlreadyClaimed { get; } = Define(-11000);
        public static Error NoRewards { get; } = Define(-11001);
        public static Error UnclaimedRewards { get; } = Define(-11002);
        public static Error MessageNotFound { get; } = Define(-11003);
        public static Error MessageFailedToCreate { get; } = Define(-11004);
        public static Error InvalidTemplateId { get; } = Define(-11005);
        public static Error UnreadMessage { get; } = Define(-11006);
        public static Error InvalidMessageId { get; } = Define(-11007);
    }

    public static class Inventory
    {
        /// <summary>
        /// Not found and not enough are different answers: an item with no entry is -13000, while
        /// one held in too small a quantity is -13001.
        /// </summary>
        public static Error NotFound { get; } = Define(-13000);
        public static Error NotEnough { get; } = Define(-13001);
        public static Error UserCantAfford { get; } = Define(-13002, "The user can't afford this");
    }

    public static class User
    {
        public static Error NotFound { get; } = Define(-14000);
        public static Error InvalidUpdate { get; } = Define(-14001);
        public static Error InvalidName { get; } = Define(-14002);
        public static Error AlreadyInitializedCurrency { get; } = Define(-14003);
        public static Error BorrowingUpdate { get; } = Define(-14003, "Unable to update what the user borrowed");
    }

    public static class UserFlag
    {
        /// <summary>
        /// The text ties the tag to the user, so the same tag may well exist for someone else.
        /// </summary>
        public static Error TagNotFound { get; } = Define(-15000, "The requested tag doesn't exist for the user");
        public static Error BadRequest { get; } = Define(-15001);
        public static Error AccessDenied { get; } = Define(-15002);
        public static Error InvalidDataTypes { get; } = Define(-15003);
    }

    public static class InboxAnnouncement
    {
        public static Error TemplateNotFound { get; } = Define(-17000);
    }

    public static class Achievements
    {
        public static Error RewardsAlreadyClaimed { get; } = Define(-21000, "Rewards already claimed for specified achievement.");
        public static Error TargetValueNotFound { get; } = Define(-21001);
        public static Error MetricAmountNotEnough { get; } = Define(-21002);
        public static Error AchievementNotFound { get; } = Define(-21003);
        /// <summary>
        /// Says the feature is not enabled; a missing configuration is -21005 and a missing
        /// achievement -21003.
        /// </summary>
        public static Error AchievementsNotEnabled { get; } = Define(-21004);
        public static Error AchievementConfigNotFound { get; } = Define(-21005);
        public static Error RewardsUnclaimed { get; } = Define(-21000);
    }

    public static class Titles
    {
        public static Error CannotDebit { get; } = Define(-26000);
        public static Error NotFound { get; } = Define(-26001);
        /// <summary>
        /// The opposite of NotOwned, -26003; the two suit opposite checks, before granting a title
        /// and before using one.
        /// </summary>
        public static Error AlreadyOwned { get; } = Define(-26002);
        public static Error NotOwned { get; } = Define(-26003);
    }

    public static class Clubs
    {
        public static Error EmptyJoinRequest { get; } = Define(-30000);
        public static Error NoClubFoundForUser { get; } = Define(-30001);
        public static Error ClubNotFound { get; } = Define(-30002);
        public static Error UserNotPartOfClub { get; } = Define(-30003);
        public static Error InvalidClubName { get; } = Define(-30004);
        public static Error InvalidClubDescription { get; } = Define(-30005);
        public static Error InvalidUserLevel { get; } = Define(-30006);
        /// <summary>
        /// Adds the club status to the level check, while -30006 concerns the level alone.
        /// </summary>
        public static Error InvalidUserLevelForStatus { get; } = Define(-30007);
    }

    public static class Borrowing
    {
        public static Error AlreadyBorrowed { get; } = Define(-28000);
        public static Error InvalidSpawner { get; } = Define(-28001);
        public static Error DifferentClubs { get; } = Define(-28002);
        public static Error InvalidItem { get; } = Define(-28003);
        /// <summary>
        /// The only entry of this group with a text. InvalidUserLevel, next to it, concerns the
        /// level and not the tokens.
        /// </summary>
        public static Error NoXpTokens { get; } = Define(-28004, "The user does not have enough XP tokens.");
        public static Error InvalidUserLevel { get; } = Define(-28005);
        public static Error InvalidBorrowerUserId { get; } = Define(-28006);
        public static Error InvalidSource { get; } = Define(-28007);
    }
}
