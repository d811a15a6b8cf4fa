namespace Hollyrest;

public static partial class StringConstants
{
    public static class Clubs
    {
        public static string RequiredOnly => Loc.Get("RequiredOnly");
        public static string FreeUseCountdown => Loc.Get("FreeUseCountdown");
        public static string TooManyBorrowedWarning => Loc.Get("TooManyBorrowedWarning");
        public static string TooManyBorrowedWarningPlural => Loc.Get("TooManyBorrowedWarningPlural");
        public static string ClubsTab => Loc.Get("Clubs_ClubsTab");
        public static string Club => Loc.Get("Clubs_Club");
        public static string MyClub => Loc.Get("Clubs_MyClub");
        public static string CommunityGardenClubs => Loc.Get("Clubs_CommunityGardenClubs");
        public static string ClubsUnlockAt => Loc.Get("Clubs_ClubsUnlockAt");
        public static string JoinTheFun => Loc.Get("Clubs_JoinTheFun");
        public static string ClubsSectionDescription => Loc.Get("Clubs_ClubsSectionDescription");
        public static string TheseClubsHaveInvitedYou => Loc.Get("Clubs_TheseClubsHaveInvitedYou");
        public static string NoAvailableClubsRightNow => Loc.Get("Clubs_NoAvailableClubsRightNow");
        public static string MemberCount => Loc.Get("Clubs_MemberCount");
        public static string ClubMembers => Loc.Get("Clubs_ClubMembers");
        public static string MemberSingular => Loc.Get("Clubs_MemberSingular");
        public static string MembersPlural => Loc.Get("Clubs_MembersPlural");
        public static string ShowMoreMembers => Loc.Get("Clubs_ShowMoreMembers");
        public static string ClubsWelcomeTitle => Loc.Get("Clubs_ClubsWelcomeTitle");
        public static string ClubsWelcomeDailyItemInfo => Loc.Get("Clubs_ClubsWelcomeDailyItemInfo");
        public static string ClubsWelcomeXpInfo => Loc.Get("Clubs_ClubsWelcomeXpInfo");
        public static string ClubsWelcomeCheckDesigns => Loc.Get("ClubsWelcomeCheckDesigns");
        public static string ClubsLeavePopupTitle => Loc.Get("Clubs_ClubsLeavePopupTitle");
        public static string ClubsLeavePopupDescription => Loc.Get("Clubs_ClubsLeavePopupDescription");
        public static string LeaveClub => Loc.Get("Clubs_LeaveClub");
        public static string ClubFullError => Loc.Get("Clubs_ClubFullError");
        public static string InfoTitle => Loc.Get("Clubs_InfoTitle");
        public static string InfoChooseAClub => Loc.Get("Clubs_InfoChooseAClub");
        public static string InfoThisIncludes => Loc.Get("Clubs_InfoThisIncludes");
        public static string InfoEachClubHasUpTo => Loc.Get("Clubs_InfoEachClubHasUpTo");
        public static string MoreQuestions => Loc.Get("Clubs_MoreQuestions");
        public static string VisitFAQ => Loc.Get("VisitFAQ");
        public static string PlayerHelpedTitle => Loc.Get("PlayerHelpedTitle");
        public static string PlayerHelpedMembers => Loc.Get("Clubs_PlayerHelpedMembers");
        public static string PlayerHelpedUses => Loc.Get("Clubs_PlayerHelpedUses");
        public static string PlayerHelpedReward => Loc.Get("Clubs_PlayerHelpedReward");
        public static string PlayerHelpedExperienceAmount => WithIcons("Clubs_PlayerHelpedExperienceAmount", trimDollar: true);
        public static string RequiredContinueOnly => Loc.Get("Clubs_RequiredContinueOnly");
        public static string BorrowCountAvailable => Loc.Get("BorrowCountAvailable");
        public static string BorrowCountAvailablePlural => Loc.Get("BorrowCountAvailablePlural");
    }
}
