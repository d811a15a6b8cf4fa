using static Hollyrest.GameConstants.Configs.Notifications;
using Texts = Hollyrest.StringConstants.Notifications;

namespace Hollyrest;

// When the player is asked, and what becomes of the answer.
public partial class PushNotificationManager
{
    const string FirstBootSeen = SaveKeys.PushNotificationFlags.FirstBootPopupSeenKey;
    const string DailyRewardSeen = SaveKeys.PushNotificationFlags.DailyRewardPopupSeenKey;
    const string ChallengeSubmitSeen = SaveKeys.PushNotificationFlags.ChallengeSubmitPopupSeenKey;
    const string ChallengeResultsSeen = SaveKeys.PushNotificationFlags.ChallengeResultsPopupSeenKey;
    const string ResultsCount = SaveKeys.PushNotificationFlags.ChallengeResultsSeenCountKey;

    /// Others may tell the same answer later.
    bool? nativeAnswer;

    /// There is something to turn on.
    public bool CanAsk => IsThere && !IsNotifEnabled;

    bool HasSeen(string popup) => account.GetFlag(popup, false);

    // ---- at moments when notices would be of use, once each ----

    public bool ShouldShowBootPopup() => CanAsk && NotifFirstBootOptinShow && !HasSeen(FirstBootSeen);
    public bool ShouldShowDailyRewardPopup() => CanAsk && NotifDailyRewardOptinShow && NotifDailyRewardEnable && !HasSeen(DailyRewardSeen);

    /// It may be asked at every garden, until the results have asked the same.
    public bool ShouldShowChallengeSubmitPopup() => CanAsk && NotifChallengeSubmitOptinShow && NotifChallengeResultEnable && !HasSeen(ChallengeResultsSeen);

    /// For a letter that is read for the first time. The first results speak for themselves.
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

    /// In place of the popup that is open until it closes, or on top of it.
    bool Ask(string flag, string details, Action? onClose = null, bool isOnTop = false)
    {
        account.SaveFlag(flag, true);
        if (isOnTop) CanvasManager.Instance?.OpenPopup<OptNotificationMessagePopup>(Offer(details, onClose));
        else CanvasManager.Instance?.PushPopup<OptNotificationMessagePopup>(Offer(details, onClose));
        return true;
    }

    OptNotificationData Offer(string details, Action? onClose = null) =>
        new() { Details = $"{details}\n{Texts.WhileMinimized}", GiveRewards = HasReward, OnAccept = ShowNativePermissionsPopup, OnClose = onClose };

    // ---- whenever the player likes ----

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

    /// The player has said yes to the game. The device may have a question of its own, also for whoever has refused it before.
    public void ShowNativePermissionsPopup() => IPhone.Current.AskFor(Permission, status => _ = OnStatusChanged(status), isAgain: true);

    async Task OnStatusChanged(bool status)
    {
        nativeAnswer = status;
        if (status)
        {
            LocalEnabled = true;
            agreed = Loop.UnscaledNow;
            // So that those who count hear of it now. Nobody is asked again.
            heard?.TryToApproveNotifications(nonIntrusive: true);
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
