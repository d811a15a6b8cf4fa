using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Games
    {
        public static Error NotYourGame { get; } = Define(5001, "This game does not belong to you", Status.Forbidden);
        public static Error DoesntHaveGame { get; } = Define(5006, "The user does not have the game", Status.Forbidden);
        public static Error OpponentNameNotFound { get; } = Define(5101, "The opponent you requested does not exist.", Status.NotFound);
        public static Error CannotPlaySelf { get; } = Define(5102, "You cannot play against yourself");
        public static Error UserHasBlockedYou { get; } = Define(5103);
        public static Error AlreadyHaveAnActiveGameWithUser { get; } = Define(5104, "You already have a game started with that user", Status.Conflict);
        public static Error YouAreNotAllowedToCreateRandomGames { get; } = Define(5105, "You are not allowed to create random games.", Status.Forbidden);
        public static Error InvalidGameId { get; } = Define(5106);
        public static Error InsufficientGiftCommodity { get; } = Define(5107);
        public static Error RewardsAlreadyClaimed { get; } = Define(5108);
    }

    public static class Turns
    {
        public static Error NotYourTurn { get; } = Define(6001, "It's not your turn", Status.Conflict);
        public static Error AttemptToUseBonusRollWhenThereIsNone { get; } = Define(6002, "There is no bonus roll to use");
        public static Error GameNotPlayable { get; } = Define(6003, "The game is not in a playable state", Status.Conflict);
        public static Error StateVersionOutOfSync { get; } = Define(6004, "The state version was missing or out of sync.", Status.Conflict);
        public static Error ConcurrentUpdateFailed { get; } = Define(6005, "Updating the game state failed (possibly a concurrent request).", Status.Conflict);
        public static Error InvalidStateTransition { get; } = Define(6007);
        public static Error CannotNudgeBecauseItIsYourTurn { get; } = Define(6010, "You cannot nudge on your own turn");
        public static Error CannotNudgeBecauseWaitTimeHasNotPassed { get; } = Define(6011, "You cannot nudge yet");
        public static Error CannotNudgeBecauseOfSpecifiedIntervalTime { get; } = Define(6012, "You nudged too short a time ago");
        public static Error CannotNudgeBecauseGameIsOver { get; } = Define(6013, "You cannot nudge in a game that is over");
        public static Error GameExpired { get; } = Define(6014);
        public static Error GameMismatch { get; } = Define(6016, "You're attempting to perform an action on the wrong game.", Status.Conflict);
        public static Error TurnMismatch { get; } = Define(6017, "You're attempting to play a turn out-of-sequence.", Status.Conflict);
    }

    public static class Tournaments
    {
        public static Error TournamentNotFound { get; } = Define(25001, Status.NotFound);
        public static Error TournamentNotAvailable { get; } = Define(25002);
        public static Error InvalidTournament { get; } = Define(25003);
        public static Error NotTournamentGame { get; } = Define(25004, "This is no tournament game");
        public static Error ExpectedPriceMismatch { get; } = Define(25005, "The price is not the expected one");
        public static Error ExceededEntryLimit { get; } = Define(25006, "The entry limit is exceeded");
        public static Error PastCutoff { get; } = Define(25007, "The time to enter has passed");
        public static Error TournamentPlayerNotFound { get; } = Define(25008, "Tournament player doesn't exist", Status.NotFound);
        public static Error TournamentGameNotPlayable { get; } = Define(25009, "Tournament game is not playable", Status.Conflict);
        public static Error TournamentGameNotFound { get; } = Define(25010, "Tournament game doesn't exist", Status.NotFound);
        public static Error TournamentsNotSupported { get; } = Define(25011);
        public static Error InvalidEntryCommodity { get; } = Define(25012);
        public static Error TooManyTags { get; } = Define(25013);
        public static Error TooFewTags { get; } = Define(25014);
        public static Error IllegalTags { get; } = Define(25015);
        public static Error NoLeaderboardRankConfig { get; } = Define(25016, "Bad or missing LeaderboardRankConfigId", Status.InternalServerError);
        public static Error DidNotPayAnte { get; } = Define(25017, "The ante was not paid");
        public static Error NoTieredScoreConfig { get; } = Define(25018, "No tiered score is configured");
        public static Error UnableToRetrieveStandings { get; } = Define(25019);
        public static Error InvalidShowOperation { get; } = Define(25020, "Requested operation is not valid for this tournament show", Status.NotImplemented);
    }

    public static class Bots
    {
        public static Error CannotPlayTurn { get; } = Define(27001, "Bot could not play turn", Status.InternalServerError);
        public static Error BotRequestMustHaveBotRequestStartContext { get; } = Define(27002, "A bot request must start with a bot request context");
        public static Error BotsAreDisabledForGame { get; } = Define(27003);
        public static Error GameNotPlayable { get; } = Define(27004);
    }

    public static class Questions
    {
        public static Error InvalidUgcQuestionData { get; } = Define(29000, "Invalid Ugc Question Data");
    }

    public static class SinglePlayer
    {
        public static Error UnableToCreateMap { get; } = Define(32000);
        public static Error UnableToCreateLevel { get; } = Define(32001);
        public static Error UnableToQuery { get; } = Define(32002, "Unable to query maps and levels");
        public static Error MapDoesNotExist { get; } = Define(32003);
        public static Error LevelDoesNotExist { get; } = Define(32004);
        public static Error UnableToCreateUnlockReq { get; } = Define(32005, "Unable to create unlock requirement");
        public static Error UnableToCreateMapAward { get; } = Define(32006);
        public static Error UnableToCreateLevelEntryCost { get; } = Define(32007);
        public static Error UnableToCreateLevelAward { get; } = Define(32008);
        public static Error CannotInsertTypeOfAwardTableBase { get; } = Define(32009, "An award needs a type of its own");
        public static Error UnableToCreateEntryCost { get; } = Define(32010);
        public static Error ValidationFailed { get; } = Define(32011);
        public static Error ParentMapDoesNotExist { get; } = Define(32012);
        public static Error ToCompleteMapDoesNotExist { get; } = Define(32013, "The map to complete does not exist");
        public static Error ToCompleteLevelDoesNotExist { get; } = Define(32013, "The level to complete does not exist");
        public static Error UnableToCreateCommodityForMap { get; } = Define(32015);
        public static Error EntryCostDoesNotExist { get; } = Define(32016);
        public static Error UnableToDeleteEntryCost { get; } = Define(32017);
        public static Error AwardDoesNotExist { get; } = Define(32018);
        public static Error UnableToDeleteAward { get; } = Define(32019);
        public static Error UnlockRequirementeDoesNotExist { get; } = Define(32020, "Unlock requirement does not exist");
        public static Error UnableToDeleteUnlockRequirement { get; } = Define(32021);
        public static Error CannotInsertTypeOfUnlockRequirementTable { get; } = Define(32022, "An unlock requirement needs a type of its own");
        public static Error UnlockCommodityDoesNotExist { get; } = Define(32023);
        public static Error UnlockRequirementOptionalTypeMismatch { get; } = Define(32024, "An optional unlock requirement has the wrong type");
        public static Error EntryCostCommodityDoesNotExist { get; } = Define(32025);
        public static Error AwardCommodityDoesNotExist { get; } = Define(32026);
        public static Error UnlockRequirementTypePayAlreadyExists { get; } = Define(32027, "There already is an unlock requirement to pay");
        public static Error ReleaseRequired { get; } = Define(32028, "A release is required");
        public static Error LevelNotFound { get; } = Define(32101, Status.NotFound);
        public static Error InvalidTransition { get; } = Define(32102);
        public static Error YouMustChooseAnEntryCost { get; } = Define(32103);
        public static Error YouDoNotHaveTheEntryFee { get; } = Define(32104);
        public static Error UnlockExpressionInvalidUnlocks { get; } = Define(32105, "The unlock expression names invalid unlocks");
    }

    public static class Phantom
    {
        public static Error GamesMustStartWithPhantomContext { get; } = Define(34000, "Games must be started with a phantom context.");
    }

    public static class MatchMaking
    {
        public static Error UserAlreadyInQueue { get; } = Define(51001);
        public static Error NoMatchFound { get; } = Define(51002);
    }

    public static class SitAndGo
    {
        public static Error TierNotFound { get; } = Define(53001, "The requested tier does not exist.", Status.NotFound);
        public static Error PlayerNotFound { get; } = Define(53002, "The requested SitAndGo Player does not exist.", Status.NotFound);
        public static Error RoomFull { get; } = Define(53003, Status.Conflict);
        public static Error RoomRetryNotAllowed { get; } = Define(53004, Status.Conflict);
        public static Error RoomClosedToEntries { get; } = Define(53005, Status.Conflict);
        public static Error TierNotActive { get; } = Define(53006, Status.Conflict);
        public static Error RetryNotAvailablePlayerNotEntered { get; } = Define(53007, "Only players who entered can retry", Status.Conflict);
        public static Error PastMaxUpcomingSchedule { get; } = Define(53008, "Requested upcoming schedule beyond max limit.");
    }

    public static class RankedPlay
    {
        public static Error NoActiveSeason { get; } = Define(54001, "There is no active ranked play season", Status.NotFound);
        public static Error ExpectedPriceMismatch { get; } = Define(54002, "The price is not the expected one");
        public static Error InvalidTierConfiguration { get; } = Define(54003);
        public static Error NoFreeAnte { get; } = Define(54004, "No free ante is available");
        public static Error OpenGamesExceeded { get; } = Define(54005, "Too many open games");
        public static Error GameIsAlreadyMatched { get; } = Define(54006, "Another user has already attached to this game", Status.Conflict);
        public static Error UserAlreadyInGame { get; } = Define(54007, "User has already been attached to this game", Status.Conflict);
        public static Error NotEnoughSlotsAvailable { get; } = Define(54008, "The is not enough space in this game for this amount of users", Status.Conflict);
    }

    public static class PvPWagering
    {
        public static Error WageringTierNotFound { get; } = Define(54100, "Specified wagering tier key not found", Status.NotFound);
        public static Error ExpectedWagerMismatch { get; } =
            Define(54101, "The expected wager cost does not match the currently configured wager for tier", Status.Conflict);
        public static Error SpecifiedOpponentNotFound { get; } = Define(54102, "The specified opponent could not be found", Status.NotFound);
        public static Error NoFreeEntryAvailable { get; } = Define(54103);
        public static Error FeatureDisabled { get; } = Define(54104, Status.Forbidden);
        public static Error SpecifiedOpponentNotAcceptingPvPWageringInvites { get; } =
            Define(54105, "The opponent accepts no wagering invites", Status.Forbidden);
        public static Error FreeEntryCannotBeUsedAgainstOpponent { get; } = Define(54106, Status.Forbidden);
        public static Error FreeEntryCannotBeUsedForHigherTier { get; } = Define(54107, Status.Forbidden);
        public static Error MaxInvitesPerDayExceeded { get; } = Define(54108, "Too many invites in one day", Status.Forbidden);
        public static Error CannotAcceptNonPvPWageringGame { get; } = Define(54109, "This is no wagering game", Status.Forbidden);
        public static Error GameAlreadyAccepted { get; } = Define(54110, Status.Forbidden);
        public static Error CannotAcceptGame { get; } = Define(54111, Status.Forbidden);
        public static Error UnusualActivityDetected { get; } = Define(54112, Status.Forbidden);
        public static Error BannedPlayer { get; } = Define(54113, "The player is banned", Status.Forbidden);
        public static Error CheaterPlayer { get; } = Define(54114, "The player has cheated", Status.Forbidden);
        public static Error OpponentFeatureDisabled { get; } = Define(54115, "Wagering is disabled for the opponent", Status.Forbidden);
        public static Error OpponentUnusualActivityDetected { get; } = Define(54116, "Unusual activity of the opponent detected", Status.Forbidden);
        public static Error OpponentBanned { get; } = Define(54117, "The opponent is banned", Status.Forbidden);
        public static Error OpponentCheater { get; } = Define(54118, "The opponent has cheated", Status.Forbidden);
        public static Error LiveOpsTierComplete { get; } = Define(54119, "The event tier is complete", Status.Forbidden);
        public static Error TierNotAvailableToBothPlayers { get; } = Define(54120, Status.Forbidden);
        public static Error TierLevelLocked { get; } = Define(54121, "Your level is too low for this tier", Status.Forbidden);
        public static Error OpponentTierLevelLocked { get; } = Define(54122, "The opponent's level is too low for this tier", Status.Forbidden);
        public static Error OpponentLiveOpsTierComplete { get; } = Define(54123, "The opponent has completed the event tier", Status.Forbidden);
        public static Error TierHasExpired { get; } = Define(54124, Status.Forbidden);
        public static Error LiveOpsTierInProgress { get; } = Define(54125, "The event tier is in progress", Status.Forbidden);
        public static Error OpponentLiveOpsTierInProgress { get; } = Define(54126, "The opponent is in the middle of the event tier", Status.Forbidden);
    }

    public static class DoOvers
    {
        public static Error GameLimitReached { get; } = Define(55001);
        public static Error TurnLimitReached { get; } = Define(55002);
        public static Error GameNotEligible { get; } = Define(55003);
        public static Error CostNotConfigured { get; } = Define(55004);
    }

    public static class Leagues
    {
        public static Error NoActiveShard { get; } = Define(83001, "No league group is active");
        public static Error NeedsRollover { get; } = Define(83002, "The league must roll over first");
        public static Error CannotRollover { get; } = Define(83003, "The league cannot roll over");
    }

    public static class LiveTournament
    {
        public static Error LiveTournamentNotFound { get; } = Define(89000, "The live tournament does not exist", Status.NotFound);
        public static Error LiveTournamentRoundNotFound { get; } = Define(89001, "The live tournament round does not exist", Status.NotFound);
        public static Error LiveTournamentMaxPlayersReached { get; } = Define(89002, "The live tournament is full", Status.Forbidden);
        public static Error LiveTournamentAlreadyStarted { get; } = Define(89003, Status.Forbidden);
        public static Error LiveTournamentRoundInvalidStartTime { get; } = Define(89004, "The round has an invalid start time", Status.Forbidden);
        public static Error LiveTournamentRoundConfigNotDynamic { get; } = Define(89005, "The rounds of this live tournament are fixed", Status.Forbidden);
        public static Error PlayerNotInLiveTournament { get; } = Define(89006, "The player is not in the live tournament", Status.Forbidden);
        public static Error LiveTournamentPlayerNotEliminated { get; } = Define(89007, "The player is still in the live tournament", Status.Forbidden);
        public static Error LiveTournamentReEntryNotAllowed { get; } = Define(89008, "Players cannot enter the live tournament again", Status.Forbidden);
        public static Error LiveTournamentWrongRoundStartScheduled(int expectedRound, int actualRound) =>
            Define(89009, $"Trying to start the wrong round. Expected {expectedRound}, received {actualRound}.", Status.Forbidden);
        public static Error LiveTournamentWrongRoundEndScheduled(int expectedRound, int actualRound) =>
            Define(89010, $"Trying to end the wrong round. Expected {expectedRound}, received {actualRound}.", Status.Forbidden);
        public static Error RoundAlreadyStarted { get; } = Define(89011, Status.Forbidden);
    }

    public static class GameModes
    {
        public static Error NotSupported(string? gameModeType) =>
            Define(92001, $"Game mode {gameModeType} is not supported.", Status.NotImplemented);
    }

    public static class Arenas
    {
        public static Error NoActiveSeason { get; } = Define(101000, "No arena season is currently active", Status.NotFound);
        public static Error MatchAlreadyActive { get; } = Define(101001);
        public static Error SeasonNotJoined { get; } = Define(101002);
        public static Error NoActiveMatch { get; } = Define(101003, "No match is currently active", Status.NotFound);
        public static Error WrongMatch { get; } = Define(101004);
        public static Error OpponentNotActive { get; } = Define(101005);
        public static Error InvalidTier { get; } = Define(101006, "Tier does not exist", Status.NotFound);
        public static Error TierAlreadyClaimed { get; } = Define(101007);
        public static Error NotEnoughPoints { get; } = Define(101008);
        public static Error EngagementRewardsNotConfigured { get; } = Define(101009);
        public static Error NotEnoughEngagementPoints { get; } = Define(101010);
        public static Error EntryCostRefreshNotConfigured { get; } = Define(101011);
        public static Error EntryCostRefreshLimitExceeded { get; } = Define(101012);
    }

    public static class Multiplayer
    {
        public static Error MultipleOpponentsButRequiredSingle { get; } = Define(103000, "Only one opponent is allowed");
        public static Error MotDNotSupported { get; } = Define(103001, "The message of the day is not supported");
    }
}
