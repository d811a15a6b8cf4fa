/*
 * Supplies the errors for nurtures, their collections, boosts, seed packs and seed pack gifts.
 * Callers name the group and then the member, and get the value that Define produced when that
 * group was initialised. The group name matters because members recur: UserCantAfford appears in
 * four groups here, each time with the same text. The nested classes are not partial, so a group
 * has to be extended where it is declared; declaring it again in another part of the outer class
 * does not compile.
 */
using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

public static partial class VerrowErrors
{
    /// <summary>
    /// Mixes refusals caused by the user's state with failures of storage, rewards and migrations,
    /// so the range cannot be handled as one kind. For example, -34006 means the user can't pay,
    /// while -34010 means a document could not be created.
    /// </summary>
    public static class Nurture
    {
        public static Error InvalidNurtureId { get; } = Define(-34000);
        public static Error InvalidStageId { get; } = Define(-34001);
        public static Error NurtureNotActive { get; } = Define(-34002);
        public static Error InvalidSeedPackId { get; } = Define(-34003);
        public static Error SeedPackNotAvailable { get; } = Define(-34004);
        public static Error UnableToConsumeWater { get; } = Define(-34005);
        /// <summary>
        /// The same text is used by Inventory (-13002) and WateringCanBoost (-48000), among others.
        /// Compare the error or its code, not the text, to learn which purchase was refused.
        /// </summary>
        public static Error UserCantAfford { get; } = Define(-34006, "The user can't afford this");
        /// <summary>
        /// NurtureAlreadyCompleted (-34015) also speaks of completion under another code, so a
        /// check against one of them does not catch the other.
        /// </summary>
        public static Error NurtureIsComplete { get; } = Define(-34007);
        public static Error CannotInitialize { get; } = Define(-34008);
        public static Error NurtureInProgress { get; } = Define(-34009);
        public static Error ErrorCreatingDocument { get; } = Define(-34010);
        public static Error ErrorUpdatingDocument { get; } = Define(-34011);
        /// <summary>
        /// Reports a failed undo, whereas -34005 reports that the consumption itself failed. After
        /// this error the water may still be missing from the user's balance.
        /// </summary>
        public static Error UnableToRollbackWaterConsumption { get; } = Define(-34012);
        public static Error InvalidNurtureGuid { get; } = Define(-34013);
        public static Error UnableToSetSprout { get; } = Define(-34014);
        public static Error InvalidActiveNurture { get; } = Define(-34013);
        public static Error NurtureProgressIsNull { get; } = Define(-34013, "The nurture has no progress");
        public static Error ErrorRewardingSproutCommodity { get; } = Define(-34014);
        public static Error NurtureAlreadyCompleted { get; } = Define(-34015);
        public static Error ErrorRewardingSproutBoostMigration { get; } = Define(-34016);
        public static Error ErrorSendingNurtureProgressEvent { get; } = Define(-34017);
        public static Error NurtureMigrationIncomplete { get; } = Define(-34018);
        /// <summary>
        /// NurtureCollection has a member of the same name under -36000, so a handler for bad
        /// collection ids has to consider both groups.
        /// </summary>
        public static Error InvalidNurtureCollectionId { get; } = Define(-34019);
        public static Error NurtureDoesNotExist { get; } = Define(-34020);
        public static Error InvalidNurtureProgress { get; } = Define(-34021);
        /// <summary>
        /// The collections v2 migration has one code for each reward or boost it handles: -34022
        /// for diamonds, -34023 for the initial seed pack box and -34025 for the guarantee new
        /// boost. The code therefore shows which part failed.
        /// </summary>
        public static Error ErrorRewardingDiamondsForCollectionsV2Migration { get; } = Define(-34022, "Error rewarding diamonds for collections v2 migration");
        public static Error ErrorRewardingInitialSeedPackBoxForCollectionsV2Migration { get; } =
            Define(-34023, "Error rewarding initial seed pack box for collections v2 migration");
        public static Error ErrorRefundingUserForCollectionIssue { get; } = Define(-34024);
        public static Error ErrorMigratingGuaranteeNewBoostForCollectionsV2Migration { get; } =
            Define(-34025, "Error migrating guarantee new boost for collections v2 migration");
        /// <summary>
        /// The text limits this to failed updates of the user's seed packs, which the broader name
        /// does not show.
        /// </summary>
        public static Error SeedPackInventoryError { get; } = Define(-34026, "Unable to update the seed packs of the user");
        /// <summary>
        /// Concerns a failed update of the experience. A failed read during the gifting
        /// introduction is FriendsGifting.NufGiftingPlayerXpError, -49025.
        /// </summary>
        public static Error PlayerXpError { get; } = Define(-34027, "Unable to update the experience of the player");
    }

    /// <summary>
    /// Not active, not available, not found and not unlocked are separate answers here (-36001,
    /// -36002, -36009, -36019), so a caller has to pick the state it really found. Codes run
    /// without a gap from -36000 to -36021.
    /// </summary>
    public static class NurtureCollection
    {
        public static Error InvalidNurtureCollectionId { get; } = Define(-36000);
        public static Error NurtureCollectionNotActive { get; } = Define(-36001);
        public static Error NurtureCollectionNotAvailable { get; } = Define(-36002);
        public static Error ErrorCreatingDocument { get; } = Define(-36003);
        public static Error NurtureNotInCollection { get; } = Define(-36004);
        public static Error ErrorUpdatingDocument { get; } = Define(-36005);
        /// <summary>
        /// Limited to the active collection; -36012 reports missing nurture ids without that
        /// condition.
        /// </summary>
        public static Error NoNurtureIdsForActiveNurtureCollection { get; } = Define(-36006);
        public static Error ErrorCreatingNurtureCollectionToUnlock { get; } = Define(-36007);
        public static Error ErrorUpdatingNurtureCollectionToUnlock { get; } = Define(-36008);
        public static Error NurtureCollectionNotFound { get; } = Define(-36009);
        /// <summary>
        /// The text places this at the moment of claiming a reward. A collection that has no
        /// rewards at all is -36011, which waiting will not solve.
        /// </summary>
        public static Error NurtureCollectionNotReadyToClaim { get; } =
            Define(-36010, "Error while claiming nurture collection reward, nurture collection is not ready to be claimed.");
        public static Error NurtureCollectionHasNoRewards { get; } = Define(-36011);
        public static Error NurtureCollectionHasNoNurtureIds { get; } = Define(-36012);
        public static Error UnableToCreditCommodities { get; } = Define(-36013);
        /// <summary>
        /// Undoing the rewards and undoing the collection document have separate codes, this one
        /// and -36015, so the error shows which of the two changes may still be in place.
        /// </summary>
        public static Error UnableToRollbackRewards { get; } = Define(-36014);
        public static Error UnableToRollbackNurturCollectionDocument { get; } = Define(-36015, "Unable to roll back the nurture collection document");
        public static Error NurtureAlreadyInProgressInCollection { get; } = Define(-36016);
        public static Error ErrorUnlockingNurtureCollectionDocument { get; } = Define(-36017);
        public static Error ErrorParsingNurtureCollectionId { get; } = Define(-36018);
        public static Error NurtureCollectionNotUnlocked { get; } = Define(-36019);
        public static Error CannotStartNurtureFromGrowAction { get; } = Define(-36020);
        /// <summary>
        /// Narrower than -36019, as it concerns the active collection only.
        /// </summary>
        public static Error ActiveNurtureCollectionNotUnlocked { get; } = Define(-36021);
    }

    /// <summary>
    /// Holds a single entry, so -37001 is the next number in sequence.
    /// </summary>
    public static class NurtureRarity
    {
        public static Error NurtureRarityNotActive { get; } = Define(-37000);
    }

    /// <summary>
    /// The numbers do not follow the order of the work: the rollback has -38000, although it can
    /// only come after a debit, which has -38001.
    /// </summary>
    public static class SproutBoost
    {
        public static Error UnableToRollbackSproutBoostConsumption { get; } = Define(-38000);
        public static Error UnableToDebitSproutBoost { get; } = Define(-38001);
        public static Error ErrorClaimingSproutBoost { get; } = Define(-38002);
    }

    /// <summary>
    /// Uses the same last digits as SproutBoost for rollback, debit and claim, one thousand further
    /// on: a failed debit is -38001 there and -39001 here. Keeping the two in step makes the codes
    /// easier to read.
    /// </summary>
    public static class GuaranteeNewBoost
    {
        public static Error UnableToRollbackGuaranteeNewBoostConsumption { get; } = Define(-39000);
        public static Error UnableToDebitGuaranteeNewBoost { get; } = Define(-39001);
        public static Error ErrorClaimingGuaranteeNewBoost { get; } = Define(-39002);
    }

    public static class NurtureCommodity
    {
        /// <summary>
        /// Concerns the commodity; a nurture that does not exist is Nurture.NurtureDoesNotExist,
        /// -34020.
        /// </summary>
        public static Error NurtureCommodityDoesNotExist { get; } = Define(-45000);
        public static Error UserCantAfford { get; } = Define(-45001, "The user can't afford this");
        public static Error UnableToConsumeNurture { get; } = Define(-45002);
        public static Error CannotUpdateNurtureInventory { get; } = Define(-46003);
        public static Error InvalidNurtureCommodityId { get; } = Define(-46004);
        public static Error UnableToCreditNurture { get; } = Define(-46005);
        public static Error UnableToRollbackNurture { get; } = Define(-46006);
    }

    /// <summary>
    /// The codes reach -46024 with no entry for -46008. Renumbering to close the gap would change
    /// the codes after it for anyone who compares or stores them.
    /// </summary>
    public static class SeedPackBox
    {
        public static Error InvalidSeedPackBoxId { get; } = Define(-46000);
        public static Error CannotDebit { get; } = Define(-46001);
        public static Error CannotUpdateSeedPackBoxInventory { get; } = Define(-46002);
        public static Error UnableToCredit { get; } = Define(-46003);
        public static Error NoNurtureIdsForActiveSeedPackBox { get; } = Define(-46004);
        public static Error UserCantAfford { get; } = Define(-46005, "The user can't afford this");
        public static Error InvalidSeedPackQty { get; } = Define(-46006, "Invalid number of seed packs");
        public static Error InvalidNurtureIds { get; } = Define(-46007);
        public static Error InvalidType { get; } = Define(-46009);
        public static Error SeedPackBoxTypeNotFound { get; } = Define(-46010);
        public static Error SeedPackBoxTypeNotValid { get; } = Define(-46011);
        public static Error SeedPackBoxNotValidForExchange { get; } = Define(-46012);
        public static Error UnableToOpenSeedPackBox { get; } = Define(-46013);
        /// <summary>
        /// Concerns boxes for an exchange; too few collection boxes is -46015.
        /// </summary>
        public static Error NotEnoughSeedPackBoxesToExchange { get; } = Define(-46014);
        public static Error NotEnoughCollectionSeedPackBoxes { get; } = Define(-46015);
        /// <summary>
        /// Rarity problems are split by what was wrong: the rarity itself here, its value in
        /// -46017, its key in -46018 and the id of a guaranteed rarity in -46019.
        /// </summary>
        public static Error InvalidRarity { get; } = Define(-46016);
        public static Error InvalidRarityValue { get; } = Define(-46017);
        public static Error InvalidRarityKey { get; } = Define(-46018);
        public static Error InvalidGuaranteedRarityId { get; } = Define(-46019);
        public static Error InvalidNurtureId { get; } = Define(-46020);
        public static Error InvalidGuaranteedCount { get; } = Define(-46021);
        /// <summary>
        /// Reports too few packs of the guaranteed rarity, whereas -46021 rejects the guaranteed
        /// count itself.
        /// </summary>
        public static Error NotEnoughSeedPacksWithGuaranteedRarity { get; } = Define(-46022);
        /// <summary>
        /// Signals that no nurture id is left to choose for a guarantee new seed pack; the same
        /// shortage for a box is -46024.
        /// </summary>
        public static Error NoAvailableNurtureIdForGuaranteeNewSeedPack { get; } = Define(-46023);
        public static Error NoAvailableNurtureIdForSeedPackBox { get; } = Define(-46024);
    }

    /// <summary>
    /// SeedPackBox also has errors about types, -46009 to -46011, so a type problem is not limited
    /// to this group.
    /// </summary>
    public static class SeedPackBoxType
    {
        public static Error InvalidSeedPackBoxType { get; } = Define(-47000);
    }

    /// <summary>
    /// Concerns the boost only. Failures to consume water or to undo that are in Nurture, as -34005
    /// and -34012.
    /// </summary>
    public static class WateringCanBoost
    {
        public static Error UserCantAfford { get; } = Define(-48000, "The user can't afford this");
        public static Error UnableToCredit { get; } = Define(-48001);
        public static Error UnableToDebit { get; } = Define(-48002);
        public static Error UnableToRollback { get; } = Define(-48003);
    }

    /// <summary>
    /// The first four names also exist in FriendsGifting with other codes: ClaimGiftsFailed is
    /// -52000 here and -49013 there. The texts here speak of seedpack gifts, which tells the two
    /// features apart.
    /// </summary>
    public static class NurtureGifting
    {
        public static Error ClaimGiftsFailed { get; } = Define(-52000, "There was an error while claiming seedpack gifts.");
        public static Error NoGiftsClaimed { get; } = Define(-52001, "No seedpack gifts were claimed.");
        /// <summary>
        /// Says there was nothing to credit, while -52003 says that crediting was tried and went
        /// wrong.
        /// </summary>
        public static Error NoGiftsToCredit { get; } = Define(-52002, "There are no seedpack gifts to credit.");
        public static Error CreditGiftsFailed { get; } = Define(-52003, "There was an error while crediting seedpack gifts.");
        public static Error NoFriendsFound { get; } = Define(-52004, "No friends found for the user.");
    }
}
