namespace Hollyrest;

public static partial class StringConstants
{
    public static class SeasonPass
    {
        public static string ShinyButtonLabel => Loc.Get("ItemTags_RezozoReve");
        public static string PopupSubHeader => Loc.Get("SeasonPass_PopupSubHeader");
        public static string PopupTimeHeader => Loc.Get("SeasonPass_PopupTimeHeader");
        public static string PopupTimeHeaderInfoPopup => Loc.Get("SeasonPass_PopupTimeHeader");
        public static string PopupTimeHeaderNewUser => Loc.Get("SeasonPass_PopupTimeHeaderNewUser");
        public static string PopupTimeHeaderClosed => Loc.Get("SeasonPass_PopupTimeHeaderClosed");
        public static string CompletedTime => Loc.Get("SeasonPass_CompletedTime");
        public static string CompletedClosed => Loc.Get("SeasonPass_CompletedClosed");
        public static string CompletedBody => Loc.Get("SeasonPass_CompletedBody");
        public static string PopupUnlockRewardsFooterZero => Loc.Get("SeasonPass_PopupUnlockRewardsFooterZero");
        public static string PopupUnlockRewardsFooter => Loc.Get("SeasonPass_PopupUnlockRewardsFooter");
        public static string PopupUnlockRewardsFooterPlural => Loc.Get("SeasonPass_PopupUnlockRewardsFooterPlural");
        public static string PopupPrizeInfo => Loc.Get("SeasonPass_PopupPrizeInfo");
        public static string PopupPrizeInfoNewUser => Loc.Get("SeasonPass_PopupPrizeInfoNewUser");
        public static string CompleteMoreChallengesMessage => Loc.Get("SeasonPass_CompleteMoreChallengesMessage");
        public static string AlreadyClaimedMessage => Loc.Get("SeasonPass_AlreadyClaimedMessage");
        public static string EndedMessage => Loc.Get("SeasonPass_EndedMessage");
        public static string ClaimPrevious => Loc.Get("SeasonPass_ClaimPrevious");
        public static string PurchaseButtonString => Loc.Get("SeasonPass_PurchaseButtonString");
        public static string UnlockFooterMessage => Loc.Get("SeasonPass_UnlockFooterMessage");
        public static string TutorialPopupMessage => Loc.Get("SeasonPass_TutorialPopupMessage");
        public static string TutorialPopupMessageNewUser => Loc.Get("SeasonPass_TutorialPopupMessageNewUser");
        public static string ShinyButtonLabelNewUser => Loc.Get("SeasonPass_ShinyButtonLabelNewUser");
    }
}
