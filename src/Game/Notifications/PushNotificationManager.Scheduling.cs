using System.Collections;
using System.Globalization;
using static Hollyrest.AnalyticsStrings.Notifications;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Schedules local notifications whenever the window is minimised, and cancels them when the player comes back.
public partial class PushNotificationManager
{
    const string NUFChallenges = "NUFPushNotifChallenges", NUFResults = "NUFPushNotifResults";
    const string Seen2HourFlag = SaveKeys.PushNotificationFlags.NUF2HourSeen, Seen24HourFlag = SaveKeys.PushNotificationFlags.NUF24HourSeen;

    const int MaxBeginnerLevel = 5;

    Routine? delivery;

    /// The frame loop keeps running while the game is paused, so that a routine can show the notifications in time.
    void OnPause(bool isPaused)
    {
        delivery?.Stop();
        delivery = null;
        if (isPaused)
        {
            ScheduleLocalNotifications();
            return;
        }
        _ = INotices.Current.Clear();
        _ = CheckSupport();
    }

    public void ScheduleLocalNotifications()
    {
        if (IsNotifEnabled && Engine.IsRunning) Schedule(GetNotifications());
    }

    void Schedule(List<PushNotificationData> due)
    {
        due.ForEach(static notice => notice.AddScheduleData());
        delivery?.Stop();
        delivery = Run(Deliver(due));
    }

    public static List<PushNotificationData> GetNotifications()
    {
        var results = FilterChallengeNotifications(GetChallengeResultNotifications());
        var missing = PushNotificationCreator.CreateWeMissYouNotification();
        List<PushNotificationData?> all =
        [
            .. GetChallengeInProgressNotifications(), .. results, .. GetNUFTimedNotifications(), missing,
            FilterDailyRewardNotifications(PushNotificationCreator.CreateDailyRewardNotification(), results, missing),
            PushNotificationCreator.CreateDailyRewardStreakNotification(),
        ];
        return [.. all.OfType<PushNotificationData>().Where(static notice => notice.Time > 0).OrderBy(static notice => notice.Time)];
    }

    static IEnumerable<ChallengeData> UnfinishedChallenges =>
        ChallengeUtils.GetLive().Where(static challenge => !ChallengeUtils.IsSubmitted(challenge) && ChallengeUtils.IsSaved(challenge));
    static IEnumerable<ChallengeData> Awaited => ChallengeUtils.GetLive().Concat(ChallengeUtils.GetVoting()).Where(ChallengeUtils.IsSubmitted);

    static IEnumerable<PushNotificationData?> GetChallengeInProgressNotifications() =>
        UnfinishedChallenges.Select(PushNotificationCreator.CreateChallengeInProgressNotification);

    /// One of the player's gardens is still to be judged.
    public static bool HasPendingResult => GetChallengeResultNotifications().Any(static notice => notice is { Time: > 0 });

    static IEnumerable<PushNotificationData?> GetChallengeResultNotifications() =>
        Awaited.Select(PushNotificationCreator.CreateChallengeResultNotification).Concat(GetNUFChallengeNotifications());

    // ---- fewer notifications per day ----

    static int DayOf(PushNotificationData notice) => (Time.ToDateTime(Time.Now + notice.Time).Date - Time.EpochTime).Days;

    /// Keeps the first result of each day; of several at the same time, the last in the list.
    public static List<PushNotificationData> FilterChallengeNotifications(IEnumerable<PushNotificationData?> all) =>
        [.. all.OfType<PushNotificationData>().Where(static notice => notice.Time > 0)
            .GroupBy(DayOf).Select(static day => day.Reverse().MinBy(static notice => notice.Time)!)];

    /// Drops the notification for the daily reward on a day that already has one for a challenge result or a long absence.
    public static PushNotificationData? FilterDailyRewardNotifications(
        PushNotificationData? daily, List<PushNotificationData> results, PushNotificationData? missing) =>
        daily is { Time: > 0 } && !results.Append(missing).Any(other => other is { Time: > 0 } && DayOf(other) == DayOf(daily)) ? daily : null;

    // ---- the tutorial ----

    /// Tutorial challenges have no end time: the time of their results depends on when the player completed them.
    static void OnNUFChallengeCompleted(object? completed)
    {
        if (completed is ChallengeData challenge && NUFManager.IsNUFChallenge(challenge.Id))
            LocalStorage.SaveFlag(NUFChallenges, challenge.Id.ToString(CultureInfo.InvariantCulture), Time.Now);
    }

    /// A result that the player has read needs no notification.
    static void OnResultsClaimed(object? claimed)
    {
        if (claimed is EntryResultData result && NUFManager.IsNUFChallenge(result.EventId))
            LocalStorage.SaveFlag(NUFResults, result.EventId.ToString(CultureInfo.InvariantCulture), true);
    }

    static IEnumerable<PushNotificationData?> GetNUFChallengeNotifications()
    {
        var completed = LocalStorage.GetFlags(NUFChallenges).Keys.Select(static id => (Id: id, Time: LocalStorage.GetFlag(NUFChallenges, id, 0L)));
        return completed.OrderBy(static one => one.Time).Select(static (one, i) => LocalStorage.FlagExists(NUFResults, one.Id)
            ? null
            : PushNotificationCreator.CreateNUFChallengeResultNotification($"NUF{i + 1}", int.Parse(one.Id, CultureInfo.InvariantCulture), one.Time));
    }

    static IEnumerable<PushNotificationData> GetNUFTimedNotifications()
    {
        string setting = Configs.Notifications.NotifNufConfig?.ToLowerInvariant() ?? "";
        if (NUFManager.IsOver || GlobalData.Level > MaxBeginnerLevel || setting is not ("on_notcapped" or "on_capped")) yield break;
        if (IsDue(Seen2HourFlag)) yield return PushNotificationCreator.Create2HourNUFNotification();
        if (IsDue(Seen24HourFlag)) yield return PushNotificationCreator.Create24HourNUFNotification();

        bool IsDue(string flag) => setting == "on_notcapped" || !LocalStorage.GetFlag(AccountFilename, flag, false);
    }

    // ---- showing them ----

    /// Waits by the server's clock, because the device may sleep or its clock may be changed.
    IEnumerator Deliver(List<PushNotificationData> due)
    {
        foreach (var notice in due)
        {
            while (Time.Now < notice.Sent)
            {
                yield return Wait.RealSeconds(1);
                Engine.Get<TimeManager>()?.SetServerOffset();
            }
            if (IsStillValid(notice)) yield return Show(notice);
        }
    }

    /// False if the device was asleep for too long: the challenge has ended, or the daily gift is gone.
    static bool IsStillValid(PushNotificationData notice) => notice.Type switch
    {
        MessageType.ChallengeEndingSoon => ChallengeUtils.IsOpenToPlay(GetChallengeId(notice)),
        MessageType.GiftingTreeStreak => Time.ToDateTime(notice.Sent).Date == Time.DateTimeToday,
        _ => true,
    };

    static int GetChallengeId(PushNotificationData notice)
    {
        string? challenge = notice.Metadata.GetValueOrDefault(AnalyticsStrings.MetaDataKeys.ChallengeId);
        return int.TryParse(challenge, CultureInfo.InvariantCulture, out int id) ? id : 0;
    }

    /// Only a notification that the system has shown counts as sent.
    async Task Show(PushNotificationData notice)
    {
        string payload = notice.ToJSON();
        if (!await INotices.Current.Show(new(notice.Title ?? "", notice.Body ?? "", () => OnNotificationOpened(false, new() { ["data"] = payload })))) return;
        EventManager.Invoke(AnalyticsEvent.OnLocalNotificationSent, notice);
        if (notice.Type == MessageType.NUFWaiting2) account.SaveFlag(Seen2HourFlag, true);
        if (notice.Type == MessageType.NUFWaiting24) account.SaveFlag(Seen24HourFlag, true);
    }

    /// Deep link that a click on the notification opens; null if it only brings the player back.
    static string? GetLink(PushNotificationData notice) => notice.Type switch
    {
        MessageType.ChallengeResultsReady => $"{nameof(ProfileScreen)}?target=Inbox",
        MessageType.ChallengeEndingSoon when GetChallengeId(notice) is var id && ChallengeUtils.IsOpenToPlay(id) =>
            $"{nameof(ChallengeFeedScreen)}?target={id.ToString(CultureInfo.InvariantCulture)}",
        MessageType.ChallengeEndingSoon or MessageType.WeMissYou => nameof(ChallengeFeedScreen),
        MessageType.GiftingTree or MessageType.GiftingTreeStreak when Configs.LoginRewards.UseGiftingTree => nameof(LoginRewardPopup),
        MessageType.GiftingTree or MessageType.GiftingTreeStreak => $"{nameof(StorePopup)}?target=Daily_Reward",
        _ => null,
    };
}
