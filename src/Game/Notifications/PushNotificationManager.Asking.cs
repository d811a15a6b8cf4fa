using static Hollyrest.GameConstants.Configs.Notifications;
using Texts = Hollyrest.StringConstants.Notifications;

namespace Hollyrest;

// Asks the player to turn notifications on, and handles the answer.
public partial class PushNotificationManager
{
    const string FirstBootSeen = SaveKeys.PushNotificationFlags.FirstBootPopupSeenKey;
    const string DailyRewardSeen = SaveKeys.PushNotificationFlags.DailyRewardPopupSeenKey;
    const string ChallengeSubmitSeen = SaveKeys.PushNotificationFlags.ChallengeSubmitPopupSeenKey;
    const string ChallengeResultsSeen = SaveKeys.PushNotificationFlags.ChallengeResultsPopupSeenKey;
    const string ResultsCount = SaveKeys.PushNotificationFlags.ChallengeResultsSeenCountKey;

    /// Last answer to the system's permission dialog. The publisher's SDK may report the same answer later.
    bool? nativeAnswer;

    public bool CanAsk => IsSupported && !IsNotifEnabled;

    bool HasSeen(string popup) => account.GetFlag(popup, false);

    // ---- prompts at suitable moments ----

    public bool ShouldShowBootPopup() => CanAsk && NotifFirstBootOptinShow && !HasSeen(FirstBootSeen);
    public bool ShouldShowDailyRewardPopup() => CanAsk && NotifDailyRewardOptinShow && NotifDailyRewardEnable && !HasSeen(DailyRewardSeen);

    /// May be true after every submitted garden, until the prompt for challenge results has asked the same.
    public bool ShouldShowChallengeSubmitPopup() => CanAsk && NotifChallengeSubmitOptinShow && NotifChallengeResultEnable && !HasSeen(ChallengeResultsSeen);

    /// Counts the opened results, and allows the prompt from the second one on, so that nothing distracts from the first. Call this only for a message that is
    /// opened for the first time.
    public bool ShouldShowChallengeResultsPopup(MailData mailData)
    {
        if (!CanAsk || !NotifChallengeResultsOptinShow || !NotifChallengeResultEnable || HasSeen(ChallengeResultsSeen)) return false;
        if (mailData.ResultData is not { Rewarded: true }) return false;
        int count = account.GetFlag(ResultsCount, 0) + 1;
        account.SaveFlag(ResultsCount, count);
        return count > 1;
    }

    public bool ShowFirstBootOptInPopup(Action? onClose = null) => ShouldShowBootPopup() && Ask(FirstBootSeen, Texts.NotificationPopupFirstBoot, onClose);
    public bool ShowDailyRewardOptInPopup() => ShouldShowDailyRewardPopup() && Ask(DailyRewardSeen, Texts.NotificationPopupDailyReward, isOnTop: true);
    public bool ShowChallengeSubmitOptInPopup() => ShouldShowChallengeSubmitPopup() && Ask(ChallengeSubmitSeen, Texts.NotificationPopupChallengeSubmit);

    public bool ShowChallengeResultsOptInPopup(MailData mailData) =>
        ShouldShowChallengeResultsPopup(mailData) && Ask(ChallengeResultsSeen, Texts.NotificationPopupChallengeResults);

    /// Replaces the open popup until this one closes, or opens on top of it.
    bool Ask(string flag, string details, Action? onClose = null, bool isOnTop = false)
    {
        account.SaveFlag(flag, true);
        if (isOnTop) CanvasManager.Instance?.OpenPopup<OptNotificationMessagePopup>(Offer(details, onClose));
        else CanvasManager.Instance?.PushPopup<OptNotificationMessagePopup>(Offer(details, onClose));
        return true;
    }

    OptNotificationData Offer(string details, Action? onClose = null) =>
        new() { Details = $"{details}\n{Texts.WhileMinimized}", GiveRewards = HasReward, OnAccept = ShowNativePermissionsPopup, OnClose = onClose };

    // ---- prompts that the player opens ----

    public void ShowSettingsOptInPopup() => ShowSettingsOptPopup(Offer(Texts.NotificationPopupSettingsOptIn));
    public void ShowLoginRewardsOptInPopup() => ShowSettingsOptPopup(Offer(Texts.NotificationPopupLoginRewardOptIn));

    public void ShowSettingsOptOutPopup() => ShowSettingsOptPopup(new()
    {
        Details = Texts.NotificationPopupSettingsOptOut, Title = Texts.NotificationsString, OnAccept = UserRejectedNotifications,
    });

    static void ShowSettingsOptPopup(OptNotificationData data)
    {
        if (CanvasManager.Instance is { } canvas && !canvas.IsTopPopup<OptNotificationMessagePopup>())
            canvas.OpenPopup<OptNotificationMessagePopup>(data);
    }

    // ---- the answer ----

    /// Shows the system's permission dialog if there is one, even if the player has refused there before.
    public void ShowNativePermissionsPopup() => IDevice.Current.RequestPermission(Permission, status => _ = OnStatusChanged(status), isAgain: true);

    async Task OnStatusChanged(bool status)
    {
        nativeAnswer = status;
        if (status)
        {
            LocalEnabled = true;
            consentTime = Loop.UnscaledNow;
            // Reports the permission to the publisher's SDK, without asking the player again.
            subscribedApi?.TryToApproveNotifications(nonIntrusive: true);
            if (HasReward) await SetNotificationsEnabledInServer();
        }
        Tell(status);
    }

    void UserRejectedNotifications()
    {
        LocalEnabled = false;
        Tell(false);
    }

    void Tell(bool status)
    {
        EventManager.Invoke(UIEvent.OnSettingsUpdated);
        OnChanged?.Invoke(status);
    }
}
