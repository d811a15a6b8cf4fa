using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

/// Catalogue of the errors that only the garden game has. Compare errors by code; in the protocol, a few errors share one.
public static partial class VerrowErrors
{
    public static class Entry
    {
        public static Error EventEnded { get; } = Define(-12000, "Event has already ended");
        public static Error UserCantAfford { get; } = Define(-12001, "User can't afford entry");
        public static Error NoEntriesForVoting { get; } = Define(-12002, "No user entries currently in voting");
        public static Error AlreadyEntered { get; } = Define(-12003, "User already entered event");
        public static Error InvalidItem { get; } = Define(-12004, "Invalid item id");
        public static Error InvalidItemCount { get; } = Define(-12005, "Invalid item count for event");
        public static Error InvalidEntryId { get; } = Define(-12006, "Requested entry id is not in the correct format");
        public static Error FailedToAddEntry { get; } = Define(-12007, "Failed to add entry to event.");
        public static Error JobNotEnabled { get; } = Define(-12008, "The requested job to run is not enabled.");
        public static Error InvalidBorrowingUserIdsCount { get; } = Define(-12009, "Borrowing user ids count does not match items count");
        public static Error BorrowingAmountExceeded { get; } = Define(-12010, "User is trying to borrow more than the allowed amount");
        public static Error InvalidEventTable { get; } = Define(-12011);
        public static Error EntryNotFound { get; } = Define(-12012);
        public static Error EntryRerenderSpam { get; } = Define(-12013, "The entry was rendered again too often");
        public static Error EventNotStarted { get; } = Define(-12014);
        public static Error ItemsDeserialization { get; } = Define(-12015, "The items of the entry cannot be read");
        public static Error InvalidItems { get; } = Define(-12016);
        public static Error EntryGatedByClubs { get; } = Define(-12017, "Only club members can enter");
        public static Error EntryGatedByCoop { get; } = Define(-12018, "Only players of the co-op event can enter");
        public static Error EntryGatedBySeasonPass { get; } = Define(-12019, "Only owners of the garden pass can enter");
        public static Error EntryScanDisabled { get; } = Define(-12020);
        public static Error EventNotFound { get; } = Define(-12021);
    }

    public static class Leaderboards
    {
        public static Error InvalidLeaderboardType { get; } = Define(-19000);
        public static Error LeaderboardsNotEnabled { get; } = Define(-19001);
        public static Error NoConfiguredSeason { get; } = Define(-19002);
    }

    public static class TopLooks
    {
        public static Error InvalidPercentileValue { get; } = Define(-20000);
        public static Error TopLooksNotEnabled { get; } = Define(-20001);
        public static Error InvalidEntryAmount { get; } = Define(-20002);
    }

    public static class Voting
    {
        public static Error EmptyVotingPairs { get; } = Define(-22000);
        public static Error UpdatingFailed { get; } = Define(-22001);
        public static Error FailedToGetActiveEvents { get; } = Define(-22002);
        public static Error InvalidVotingPair { get; } = Define(-22003);
        public static Error SelfVote { get; } = Define(-22004, "Users cannot vote for themselves");
        public static Error RepeatedVote { get; } = Define(-22005, "The user has already cast this vote");
        public static Error VotingHasEnded { get; } = Define(-22005);
    }

    public static class Report
    {
        public static Error NonExistentUser { get; } = Define(-23000);
    }

    public static class Series
    {
        public static Error InvalidSeriesId { get; } = Define(-27000);
    }

    public static class Bots
    {
        public static Error NoBotsFound { get; } = Define(-29000);
    }
}
