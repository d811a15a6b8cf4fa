namespace Hollyrest;

public static partial class StringConstants
{
    public static class Coop
    {
        public static string WelcomeTitle => Loc.Get("Coop_WelcomeTitle");
        public static string WelcomeSubtitle => Loc.Get("Coop_WelcomeSubtitle");
        public static string HowItWorks => Loc.Get("Coop_HowItWorks");
        public static string JoinAPartner => Loc.Get("Coop_JoinAPartner");
        public static string DesignAndSubmit => Loc.Get("Coop_DesignAndSubmit");
        public static string AddCoopToken => Loc.Get("Coop_AddCoopToken");
        public static string WinBigRewards => Loc.Get("Coop_WinBigRewards");
        public static string GrandPrizeInfo => Loc.Get("Coop_GrandPrizeInfo");
        public static string ToWinTheGrandPrize => Loc.Get("Coop_ToWinTheGrandPrize");
        public static string HeresYourReward => Loc.Get("Coop_HeresYourReward");
        public static string YourPartnersTitle => Loc.Get("Coop_YourPartnersTitle");
        public static string GoalLevel => Loc.Get("Coop_GoalLevel");
        public static string Level => Loc.Get("Coop_Level");
        public static string LevelRewards => Loc.Get("Coop_LevelRewards");
        public static string Goal => Loc.Get("Coop_Goal");
        public static string GoalCompleted => Loc.Get("Coop_GoalCompleted");
        public static string GoalCompletedExclamation => Loc.Get("Coop_GoalCompletedExclamation");
        public static string Completed => Loc.Get("Coop_Completed");
        public static string Max => Loc.Get("Coop_Max");
        public static string Multiplier => Loc.Get("Coop_Multiplier");
        public static string AddProgress => Loc.Get("Coop_AddProgress");
        public static string AddProgressValue => Loc.Get("Coop_AddProgressValue");
        public static string AddProgressTooltip => Loc.Get("Coop_AddProgressTooltip");
        public static string NotEnoughCurrencies => Loc.Get("Coop_NotEnoughCurrencies");
        public static string EarnSubmission => Loc.Get("Coop_EarnSubmission");
        public static string PartnerProgress => Loc.Get("Coop_PartnerProgress");
        public static string AddAFriend => Loc.Get("Coop_AddAFriend");
        public static string PickAPartner => Loc.Get("Coop_PickAPartner");
        public static string PartnerUp => Loc.Get("Coop_PartnerUp");
        public static string Accept => Loc.Get("Coop_Accept");
        public static string Sent => Loc.Get("Coop_Sent");
        public static string Pending => Loc.Get("Coop_Pending");
        public static string Unavailable => Loc.Get("Coop_Unavailable");
        public static string PendingInvitations => Loc.Get("Coop_PendingInvitations");
        public static string YourFriends => Loc.Get("Coop_YourFriends");
        public static string YourFriend => Loc.Get("Coop_YourFriend");
        public static string YourClubMembers => Loc.Get("Coop_YourClubMembers");
        public static string SuggestedPartners => Loc.Get("Coop_SuggestedPartners");
        public static string NoPartnersAvailable => Loc.Get("Coop_NobodyToAsk");
        public static string InviteSomeone => Loc.Get("Coop_InviteSomeone");
        public static string InviteButtonName => Loc.Get("Coop_InviteButtonName");
        public static string InviteButtonDescription => Loc.Get("Coop_InviteButtonDescription");
        public static string InviteButtonLabel => Loc.Get("Coop_InviteButtonLabel");
        public static string InvitationDescriptionPending => Loc.Get("Coop_InvitationDescriptionPending");
        public static string InvitationDescriptionAccepted => Loc.Get("Coop_InvitationDescriptionAccepted");
        public static string InvitationDescriptionDeclined => Loc.Get("Coop_InvitationDescriptionDeclined");
        public static string InvitationDescriptionUnavailable => Loc.Get("Coop_InvitationDescriptionUnavailable");
        public static string InvitationFailed => Loc.Get("Coop_InvitationFailed");
        public static string LinkLevelTooLow => Loc.Get("Coop_LinkWaits");
        public static string AlreadyOnTeam => Loc.Get("Coop_LinkUsed");
        public static string AllTeamsFull => Loc.Get("Coop_LinkFull");
        public static string TeamUnavailable => Loc.Get("Coop_LinkOver");
        public static string Amount => Loc.Get("Coop_Amount");
        public static string UserHasInvitedYou => Loc.Get("Coop_UserHasInvitedYou");
        public static string BuildAGoalTogether => Loc.Get("Coop_BuildAGoalTogether");
        public static string EventEndingSoon => Loc.Get("Coop_EventEndingSoon");
        public static string EventWillBeOver => Loc.Get("Coop_EventWillBeOver");
        public static string EventEnded => Loc.Get("Coop_EventEnded");
        public static string ThankYouForParticipating => Loc.Get("Coop_ThankYouForParticipating");
        public static string ThankYouForParticipatingReward => Loc.Get("Coop_ThankYouForParticipatingReward");
    }
}
