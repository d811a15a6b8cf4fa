using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Asks the player whether the game may call, and knows the answer.
public class PushNotificationManager : Component
{
    const string Permission = "notifications";

    /// Whoever has asked hears the answer.
    public Action<bool>? OnChanged { get; set; }

    public static bool IsNotifEnabled => IPhone.Current.IsPermitted(Permission);

    /// There is still something to be had for saying yes.
    public static bool HasReward => Configs.Notifications.NotifOptInDiamondRewardEnable && FindReward() is { CurrentAmount: 0, IsFinished: false };

    public static AchievementItemData? FindReward() => Engine.Get<AchievementsManager>()?.FindAchievement(static one => one.CmsData.Type == AchievementTypes.NotificationOptIn);

    /// The device's own question.
    public void ShowNativePermissionsPopup() => IPhone.Current.AskFor(Permission, granted => OnChanged?.Invoke(granted));

    /// Says first what it is good for.
    public void ShowSettingsOptInPopup() => Engine.Get<CanvasManager>()?.OpenPopup<OptNotificationMessagePopup>(new OptNotificationData
    {
        Details = StringConstants.Notifications.NotificationPopupSettingsOptIn, GiveRewards = HasReward, OnAccept = ShowNativePermissionsPopup,
    });

    /// For whoever would like to hear of the next gift.
    public void ShowLoginRewardsOptInPopup() => Engine.Get<CanvasManager>()?.OpenPopup<OptNotificationMessagePopup>(new OptNotificationData
    {
        Details = StringConstants.Notifications.NotificationPopupLoginRewardOptIn, GiveRewards = HasReward, OnAccept = ShowNativePermissionsPopup,
    });
}
