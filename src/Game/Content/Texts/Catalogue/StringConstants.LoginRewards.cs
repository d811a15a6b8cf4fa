namespace Hollyrest;

public static partial class StringConstants
{
    public static class LoginRewards
    {
        public static string PopupTitle => Loc.Get("LoginRewards_PopupTitle");
        public static string PopupSubTitle => Loc.Get("LoginRewards_PopupSubTitle");
        public static string SevenDaysRow => Loc.Get("LoginRewards_SevenDaysRow");
        public static string FreeDailyReward => Loc.Get("Free_Daily_Reward");
        public static string StoreButtonSubtitleWelcome => Loc.Get("LoginRewards_StoreButtonSubtitleWelcome");
        public static string StoreButtonSubtitleWelcomeBack => Loc.Get("LoginRewards_StoreButtonSubtitleWelcomeBack");
        public static string ComeBackTomorrowMessage => Loc.Get("LoginRewards_ComeBackTomorrowMessage");
        public static string ComeBackEverydayMessage => Loc.Get("LoginRewards_ComeBackEverydayMessage");
        public static string RewardClaimed => Loc.Get("RewardClaimed");
        public static string CheckTomorrow => Loc.Get("CheckTomorrow");
        public static string RewardInfoLoginTomorrow => Loc.Get("RewardInfoLoginTomorrow");
        public static string RewardInfoLoginDay => Loc.Get("RewardInfoLoginDay");
        public static string RewardInfoLoginDays => Loc.Get("RewardInfoLoginDays");
        public static string MonthlyRewardPopupTitle => Loc.Get("LoginRewards_MonthlyRewardPopupTitle");
        public static string Unlocked30DayPrize => Loc.Get("LoginRewards_Unlocked30DayPrize");
        public static string ClaimRewardsToEarn => Loc.Get("LoginRewards_ClaimRewardsToEarn");
        public static string NextGiftIn => Loc.Get("LoginRewards_NextGiftIn");
        public static string ItemsInThisReward => Loc.Get("LoginRewards_ItemsInThisReward");
        public static string ItemsInTheGiftBox => Loc.Get("LoginRewards_ItemsInTheGiftBox");
        public static string ClaimTomorrow => Loc.Get("LoginRewards_ClaimTomorrow");
        public static string ClaimDay => Loc.Get("LoginRewards_ClaimDay");
        public static string ResetsTomorrow => Loc.Get("LoginRewards_ResetsTomorrow");
        public static string NotifyMe => Loc.Get("LoginRewards_NotifyMe");
        public static string MoreRewards => Loc.Get("LoginRewards_MoreRewards");
        public static string FinalReward => Loc.Get("LoginRewards_FinalReward");
        public static string Tomorrow => Loc.Get("LoginRewards_Tomorrow");
        public static string SevenDaysAllRewards => Loc.Get("LoginRewards_SevenDaysAllRewards");
        public static string SevenDays => Loc.Get("LoginRewards_SevenDays");
        public static string AllRewards => Loc.Get("LoginRewards_AllRewards");
        public static string MoreDays => Loc.Get("LoginRewards_MoreDays");
        public static string LoginForFinal => Loc.Get("LoginRewards_LoginForFinal");
        public static string Login7Days => Loc.Get("LoginRewards_Login7Days");
        public static string LoginForMore => Loc.Get("LoginRewards_LoginForMore");
        public static string LoginForAll => Loc.Get("LoginRewards_LoginForAll");
        public static string NumberDays => Loc.Get("LoginRewards_NumberDays");
        public static string NumberMoreDays => Loc.Get("LoginRewards_NumberMoreDays");
    }
}
