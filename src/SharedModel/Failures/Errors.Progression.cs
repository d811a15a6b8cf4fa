using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Achievements
    {
        public static Error NoProgressSupplied { get; } = Define(26001);
        public static Error InvalidAchievement { get; } = Define(26002);
        public static Error AchievementDoesNotHavePrice { get; } = Define(26003);
        public static Error AchievementAlreadyComplete { get; } = Define(26004);
        public static Error UnableToDebitCost { get; } = Define(26005);
        public static Error DailyAchievementNotActiveToday { get; } = Define(26006, "This daily achievement is not active today");
    }

    public static class BossChallenge
    {
        public static Error BossChallengeNotFound { get; } = Define(70001, "BossChallenge was not found", Status.NotFound);
        public static Error BossChallengeNotAvailable { get; } = Define(70002);
        public static Error BossChallengeGameAlreadyActive { get; } = Define(70003);
    }

    public static class TreeClimb
    {
        public static Error TreeNotFound { get; } = Define(72001, Status.NotFound);
        public static Error NotEnoughPoints { get; } = Define(72002);
        public static Error RewardExpired { get; } = Define(72003);
        public static Error RewardAlreadyClaimed { get; } = Define(72004);
        public static Error RewardNotFound { get; } = Define(72005, Status.NotFound);
        public static Error TreeClimbNotSupported { get; } = Define(72006, "Tree climb is not supported", Status.Forbidden);
        public static Error CannotStartGame { get; } = Define(72007, "Entry is unavailable", Status.Forbidden);
        public static Error PayAheadNotAvailable { get; } = Define(72008);
        public static Error AlreadyCompleted { get; } = Define(72009);
        public static Error TreeExpired { get; } = Define(72010);
        public static Error NullTreeKey { get; } = Define(72011, "The tree key is missing");
        public static Error NullTreeVariant { get; } = Define(72012, "The tree variant is missing");
    }

    public static class Maze
    {
        public static Error MazeNotFound { get; } = Define(73001, Status.NotFound);
        public static Error MazeRewardNotFound { get; } = Define(73002, Status.NotFound);
        public static Error UserMazeNotFound { get; } = Define(73003, Status.NotFound);
        public static Error InvalidCoordinates { get; } = Define(73004);
        public static Error InsufficientMazeCurrency { get; } = Define(73005);
        public static Error NoActiveMaze { get; } = Define(73006);
        public static Error InvalidMazeCommodity { get; } = Define(73007);
        public static Error MazeExpired { get; } = Define(73008);
        public static Error CellAlreadyExplored { get; } = Define(73009, "Maze cell has already been explored", Status.Conflict);
    }

    public static class Progression
    {
        public static Error NotEnoughPoints { get; } = Define(81001);
        public static Error MustLevelInSequence { get; } = Define(81002, "Levels must be taken in order");
        public static Error AlreadyClaimed { get; } = Define(81003);
        public static Error AlreadyRolledOver { get; } = Define(81004);
        public static Error LevelNotFound { get; } = Define(81005);
    }

    public static class Roster
    {
        public static Error InvalidItemType { get; } = Define(85001);
        public static Error ItemDoesNotExist { get; } = Define(85002, "The specified item does not exist", Status.NotFound);
        public static Error CannotChangeId { get; } = Define(85003);
        public static Error InvalidUniqueTypeChange { get; } = Define(85004);
        public static Error CannotConsumeTargetItem { get; } = Define(85005);
        public static Error CannotConsumeNonExistentItem { get; } = Define(85006, "An item that does not exist cannot be consumed");
        public static Error UniqueRostersOnly { get; } = Define(85007, "Only unique rosters are allowed");
    }

    public static class Quests
    {
        public static Error QuestNotFound { get; } = Define(86001, "The specified quest is either disabled or does not exist", Status.NotFound);
        public static Error ObjectiveNotFound { get; } = Define(86002, "The specified objective does not exist", Status.NotFound);
        public static Error TriggerNotFound { get; } = Define(86003, "The specified trigger does not exist", Status.NotFound);
        public static Error IncompleteObjectives { get; } = Define(86004);
        public static Error TriggersNotSatisfied { get; } = Define(86005);
        public static Error CannotLockVolatileRecurringTrigger { get; } = Define(86006);
        public static Error QuestNotEnabled { get; } = Define(86007);
        public static Error RepeatableQuestUncompletable { get; } = Define(86008, "A repeatable quest cannot be completed for good");
        public static Error AlreadyComplete { get; } = Define(86009, "The quest has already been completed", Status.Conflict);
        public static Error QuestNotActive { get; } = Define(86010, "The quest must be activated", Status.Conflict);
        public static Error CannotActivateRecurringQuests { get; } = Define(86011);
        public static Error CannotActivateAssignableQuests { get; } = Define(86012);
        public static Error QuestNotAssignable { get; } = Define(86013);
        public static Error CannotLockAssignableQuests { get; } = Define(86014);
        public static Error InvalidStateTransition { get; } = Define(86015);
        public static Error MilestoneUnattained { get; } = Define(86016, "The milestone has not been reached");
        public static Error CannotClaimMilestoneOnQuestWithPassiveObjectives { get; } = Define(86017);
        public static Error MilestoneAlreadyClaimed { get; } = Define(86018, "The quest milestone has already been claimed", Status.Conflict);
        public static Error MilestoneNotFound { get; } = Define(86019, "The specified milestone could not be found for the targeted Quest", Status.NotFound);
    }

    public static class Campaigns
    {
        public static Error NodeNotFound { get; } = Define(87001, "The node does not exist", Status.NotFound);
        public static Error NodeInaccessible { get; } = Define(87002);
        public static Error NotEnoughAttempts { get; } = Define(87003);
        public static Error NodeNotStarted { get; } = Define(87004);
        public static Error NodeNotComplete { get; } = Define(87005);
        public static Error AutoCompleteNotAllowed { get; } = Define(87006);
        public static Error ResetNotAllowed { get; } = Define(87007);
        public static Error AttemptsAlreadyFull { get; } = Define(87008);
        public static Error NotEnabled { get; } = Define(87009, "Campaigns are not enabled");
        public static Error PrerequisitesNotMet { get; } = Define(87010);
    }

    public static class PlayerXp
    {
        public static Error AlreadyMaxLevel { get; } = Define(94001, "Already at the maximum level");
        public static Error NotEnoughXp { get; } = Define(94002, "Not enough XP");
        public static Error LevelNotFound { get; } = Define(94003, "The specified level was not found", Status.NotFound);
    }

    public static class GoalClimb
    {
        public static Error EventNotFound(string? eventId) => Define(96001, $"Event with {eventId} was not found");
        public static Error PlayerDocumentNotFound(int userId, string? eventId) =>
            Define(96002, $"Unable to find player document with user id {userId} and event id {eventId}");
        public static Error PlayerMilestoneNotFound(string? milestoneId, string? eventId, int userId) =>
            Define(96003, $"Unable to find player milestone id {milestoneId} for event id {eventId} and user id {userId}");
        public static Error PlayerMilestoneRewardTierNotFound(string? milestoneId, string? eventId, string? tierKey, int userId) =>
            Define(96004, $"Unable to find player reward tier key {tierKey} for milestone id {milestoneId} for event id {eventId} and user id {userId}");
        public static Error RewardsAlreadyClaimed(string? milestoneId, string? eventId, int userId, string? tierKey) =>
            Define(96005, $"Rewards have already been claimed for milestone id {milestoneId} for event id {eventId} and user id {userId}. "
                + $"Requested tier: {tierKey}");
        public static Error RewardsNotAvailable(string? milestoneId, string? eventId, int userId) =>
            Define(96006, $"Milestone id {milestoneId} is above player target points and cannot be unlocked yet. Event id {eventId} and user id {userId}");
        public static Error TierKeyNotValid(string? tierKey) => Define(96007, $"Requested tierKey {tierKey} is not valid");
        public static Error RewardsCannotBeClaimed(string? milestoneId, string? eventId, int userId, string? tierKey) =>
            Define(96008, $"Rewards cannot be claimed for milestone id {milestoneId} for event id {eventId} and user id {userId}. Requested tier: {tierKey}");
        public static Error InvalidGoalSwapRequest { get; } = Define(96009);
        public static Error InvalidSwapCountConfig(int swapCount, string? eventId) =>
            Define(96010, $"Swap cost not found for swap count {swapCount} for event {eventId}");
        public static Error GoalNotAvailableToSwap(string? slotId, string? eventId, int userId) =>
            Define(96011, $"Unable to pick new eligible goals for user {userId} in slotId: {slotId} in event {eventId}");
    }

    public static class DailyChests
    {
        public static Error DailyChestConfigNotFound => Define(97001, Status.NotFound);
        public static Error DailyChestNotClaimable(int chestIndex, string? dateId, bool premium, string? reason) =>
            Define(97002, $"The requested {(premium ? "premium" : "standard")} daily chest with index {chestIndex} is not claimable "
                + $"for dateId {dateId}: {reason}");
        public static Error DailyChestLocked() => Define(97003, "User level is below the required level to access daily chest");
    }

    public static class TownBuilding
    {
        public static Error AreaNotFound { get; } = Define(99001, "Building area does not exist", Status.NotFound);
        public static Error BuildingNotFound { get; } = Define(99002, "Building configuration does not exist", Status.NotFound);
        public static Error ActiveBuildingNotFound { get; } = Define(99003, "Active building does not exist", Status.NotFound);
        public static Error AreaNotUnlocked { get; } = Define(99004);
        public static Error CannotPlaceInArea { get; } = Define(99005);
        public static Error CostMismatch { get; } = Define(99006);
        public static Error UpgradeInProgress { get; } = Define(99007);
        public static Error UpgradeNotInProgress { get; } = Define(99008);
        public static Error UpgradeNotComplete { get; } = Define(99009);
        public static Error UpgradeAlreadyComplete { get; } = Define(99010);
        public static Error CannotUpgradeBuilding { get; } = Define(99011);
        public static Error InstantUpgradeUnavailable { get; } = Define(99012);
        public static Error NoResourcesAvailable { get; } = Define(99013);
        public static Error NoBuildersAvailable { get; } = Define(99014);
        public static Error InvalidUpgradeLevel { get; } = Define(99015);
        public static Error NoResourceGenerator { get; } = Define(99016);
    }

    public static class Collections
    {
        public static Error AlbumNotFound(string? albumId) => Define(100001, $"Collection album with {albumId} was not found", Status.NotFound);
        public static Error PlayerDocumentNotFound(int userId, string? albumId) =>
            Define(100002, $"Unable to find player document with user id {userId} and event id {albumId}", Status.NotFound);
        public static Error AlbumRewardsAlreadyClaimed(string? albumId) =>
            Define(100003, $"Rewards have already been claimed for album id {albumId}");
        public static Error SetRewardsAlreadyClaimed(string? setId) => Define(100004, $"Rewards have already been claimed for set id {setId}");
        public static Error SetNotFound(string? setId) => Define(100005, $"Collection set not found with id {setId}", Status.NotFound);
        public static Error ItemsInSetNotFound(string? setId) => Define(100006, $"Items not found in set id {setId}", Status.NotFound);
        public static Error ItemsInAlbumNotFound(string? albumId) => Define(100007, $"Items not found in album id {albumId}", Status.NotFound);
        public static Error NotEnoughItemCommodityClaimReward(string? albumId) =>
            Define(100008, $"The user does not have enough items in album id {albumId}");
        public static Error NoAlbumRewardsAvailable(string? albumId) => Define(100009, $"No album rewards available in album id {albumId}");
        public static Error NoSetRewardsAvailable(string? setId) => Define(100010, $"No rewards available in set id {setId}");
        public static Error SetInAlbumNotFound(string? albumId, string? setId) =>
            Define(100011, $"Set with id {setId} not found in album id {albumId}", Status.NotFound);
        public static Error NotEnoughDuplicateItemCommodityClaimReward(string? setId) =>
            Define(100012, $"The user does not have enough duplicate items in set id {setId}");
        public static Error DuplicateExchangeRewardsInSetNotFound(string? setId) =>
            Define(100013, $"Duplicate Exchange Rewards not found in set {setId}", Status.NotFound);
        public static Error OwnedItemPacksNotFound(int userId, IEnumerable<string> missingOwnedItemPackIds) =>
            Define(100014, $"User {userId} is missing the following owned item packs {string.Join(",", missingOwnedItemPackIds)}", Status.NotFound);
        public static Error ItemPackNotFound(string? missingItemPackId) =>
            Define(100015, $"The following item packs were not found {missingItemPackId}", Status.NotFound);
        public static Error OwnedItemPackAlreadyClaimed(string? ownedItemPackId) =>
            Define(100016, $"Rewards have already been claimed for owned item pack {ownedItemPackId}");
        public static Error InvalidDuplicatesExchangeTarget(string? setId) =>
            Define(100017, $"Invalid Duplicates Exchange Target configuration value in set {setId}");
        public static Error DuplicateExchangeRewardsAlreadyClaimed(string? setId, int requestIndex, int maxDuplicates) =>
            Define(100018, $"Duplicate Exchange Rewards have already been claimed for set id {setId}. Claimed duplicate: {requestIndex}. "
                + $"Maximum duplicates rewards: {maxDuplicates}.");
        public static Error ItemNotFound(string? itemId) => Define(100019, $"Collection item with id {itemId} was not found", Status.NotFound);
        public static Error DuplicateExchangeRewardsAlreadyClaimedInDoc(string? setId, int requestIndex, int duplicateIndexDoc) =>
            Define(100020, $"Duplicate Exchange Rewards have already been claimed in player's doc for set id {setId}. "
                + $"Claimed duplicate: {requestIndex}. Duplicate index in doc: {duplicateIndexDoc}.");
        public static Error AlbumHasExpired(string? albumId, string? name) => Define(100021, $"The album {name} [{albumId}] has expired.");
        public static Error AlbumUnclaimable(string? albumId, string? name) =>
            Define(100022, $"The album {name} [{albumId}] is no longer claimable.");
    }
}
