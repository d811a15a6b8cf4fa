namespace Hollyrest;

public static partial class StringConstants
{
    public static class Notifications
    {
        public static string NotificationsString => Loc.Get("Notifications_NotificationsString");
        public static string NotificationsUnsupported => Loc.Get("Notifications_NobodyShowsThem");
        public static string TurnOnNotifications => Loc.Get("Notifications_TurnOnNotifications");
        public static string WhileMinimized => Loc.Get("Notifications_WhileMinimized");
        public static string NotificationPopupCancel => Loc.Get("Notifications_NotificationPopupCancel");
        public static string NotificationPopupAcceptWithReward => Loc.Get("Notifications_NotificationPopupAcceptWithReward");
        public static string NotificationPopupFirstBoot => Loc.Get("Notifications_NotificationPopupFirstBoot");
        public static string NotificationPopupChallengeSubmit => Loc.Get("Notifications_NotificationPopupChallengeSubmit");
        public static string NotificationPopupChallengeResults => Loc.Get("Notifications_NotificationPopupChallengeResults");
        public static string NotificationPopupDailyReward => Loc.Get("Notifications_NotificationPopupDailyReward");
        public static string NotificationPopupLoginRewardOptIn => Loc.Get("Notifications_NotificationPopupLoginRewardOptIn");
        public static string NotificationPopupDiamondReward => Loc.Get("Notifications_NotificationPopupDiamondReward");
        public static string NotificationPopupSettingsOptIn => Loc.Get("Notifications_NotificationPopupSettingsOptIn");
        public static string NotificationPopupSettingsOptOut => Loc.Get("Notifications_NotificationPopupSettingsOptOut");
        public static string NotificationRewardActive => Loc.Get("Notifications_NotificationRewardActive");
        public static string NotificationRewardDimmed => Loc.Get("Notifications_NotificationRewardDimmed");
        public static string PushNotifications => Loc.Get("Notifications_PushNotifications");
        public static string PushNotificationsAndroidBlocked => Loc.Get("Notifications_PushNotificationsAndroidBlocked");
        public static string PushNotificationsIOSBlocked => Loc.Get("Notifications_PushNotificationsIOSBlocked");
        public static string PushNotificationsEnableNotifications => Loc.Get("Notifications_PushNotificationsEnableNotifications");
        public static string ChallengeResultsPushNotificationTitle => Loc.Get("Notifications_ChallengeResultsPushNotificationTitle");
        public static string ChallengeResultsPushNotificationBody => Loc.Get("Notifications_ChallengeResultsPushNotificationBody");
        public static string ChallengeInProgressPushNotificationTitle => Loc.Get("Notifications_ChallengeInProgressPushNotificationTitle");
        public static string ChallengeInProgressPushNotificationBody => Loc.Get("Notifications_ChallengeInProgressPushNotificationBody");
        public static string DailyRewardPushNotificationTitle => Loc.Get("Notifications_DailyRewardPushNotificationTitle");
        public static string DailyRewardPushNotificationBody => Loc.Get("Notifications_DailyRewardPushNotificationBody");
        public static string DailyRewardStreakPushNotificationTitle => Loc.Get("Notifications_DailyRewardStreakPushNotificationTitle");
        public static string DailyRewardStreakPushNotificationBody => Loc.Get("Notifications_DailyRewardStreakPushNotificationBody");
        public static string WeMissYouPushNotificationTitle => Loc.Get("Notifications_WeMissYouPushNotificationTitle");
        public static string WeMissYouPushNotificationBody => Loc.Get("Notifications_WeMissYouPushNotificationBody");
        public static string NUF2Hour => Loc.Get("Notifications_NUF2Hour");
        public static string NUF24Hour => Loc.Get("Notifications_NUF24Hour");
        public static string NotificationPopupAccept => Yes;
    }
}
