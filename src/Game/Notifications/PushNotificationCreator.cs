using System.Globalization;
using static Hollyrest.AnalyticsStrings.Notifications;
using static Hollyrest.GameConstants;
using Texts = Hollyrest.StringConstants.Notifications;

namespace Hollyrest;

/// Creates the local notifications for players who are away. Methods return null when there is no reason to notify.
public static class PushNotificationCreator
{
    /// Seconds that the server may need to count the votes.
    const int CountingSeconds = 300;

    const int Spread = 60, MinSecondsBeforeEnd = 1200;

    /// Takes local time, like the hours in the configuration.
    static long SecondsUntil(DateTime time) => Time.GetHowManySecondsFromNow(time);

    // ---- challenges ----

    public static PushNotificationData? CreateChallengeResultNotification(ChallengeData challengeData) =>
        GetChallengeResultNotification(challengeData, challengeData.End, Configs.VoteDuration);

    /// Result of a tutorial challenge, which has its own voting time. nufId is "NUF1" for the first challenge that the player has completed, "NUF2" for the
    /// second, and so on.
    public static PushNotificationData? CreateNUFChallengeResultNotification(string nufId, int challengeId, long completed)
    {
        if (GlobalData.GameData?.Challenges.GetLocalized(challengeId) is not { } challenge) return Refuse($"Challenge {challengeId} was null.");
        var hours = JSONUtils.ProcessToDict<object>(Configs.TimeToSendNufResults) ?? [];
        if (!hours.ContainsKey(nufId)) return Refuse($"Challenge {challenge.Name} not part of the schedule nuf result challenges.");
        int judging = hours.GetInt(nufId);
        if (judging <= 0) return Refuse($"Challenge {challenge.Name} has 0 vote duration time.");
        return GetChallengeResultNotification(challenge, completed, judging * Time.Hour + Time.Minute);
    }

    public static PushNotificationData? GetChallengeResultNotification(ChallengeData challenge, long end, long voteDuration)
    {
        if (!Configs.Notifications.NotifChallengeResultEnable) return Refuse("Challenge Results Notifications are disable by backend.");
        if (end == 0) return Refuse($"Challenge {challenge.Name} has no end time.");
        string body = Name(Texts.ChallengeResultsPushNotificationBody, challenge);
        long seconds = end + voteDuration + CountingSeconds - Time.Now;
        // Checked before the nightly blackout period is applied, which would move a past notification into the future.
        if (seconds <= 0) return null;
        return Create(MessageType.ChallengeResultsReady, Texts.ChallengeResultsPushNotificationTitle, body, seconds, challenge);
    }

    /// Null if the warning would come too late for the player to finish the garden.
    public static PushNotificationData? CreateChallengeInProgressNotification(ChallengeData challengeData)
    {
        if (!Configs.Notifications.NotifChallengeExpiryEnable) return Refuse("Challenge is Expiring Notifications are disable by backend.");
        if (challengeData.End == 0) return Refuse($"Challenge {challengeData.Name} has no end time.");
        int ahead = Configs.Notifications.NotifChallengeInProgressAheadTime;
        var due = Time.ToDateTime(challengeData.End - ahead);
        if (PushNotificationUtils.IsTimeInNotificationBlackoutPeriod(due)) due = PushNotificationUtils.ApplyBlackoutTime(due);
        if (due > Time.ToDateTime(challengeData.End - Math.Min(ahead - 1, MinSecondsBeforeEnd))) return null;
        string body = Name(Texts.ChallengeInProgressPushNotificationBody, challengeData);
        string title = Texts.ChallengeInProgressPushNotificationTitle;
        return Create(MessageType.ChallengeEndingSoon, title, body, SecondsUntil(due), challengeData, keepsNight: false);
    }

    static string Name(string text, ChallengeData challenge) => SafeSet.Format(text, "challenge_title", challenge.Name);

    // ---- daily rewards ----

    public static PushNotificationData? CreateDailyRewardNotification() =>
        Configs.LoginRewards.UseGiftingTree ? CreateGiftingTreeNotification() : CreateStoreGiftNotification();

    static PushNotificationData? CreateGiftingTreeNotification() =>
        Engine.Get<LoginRewardManager>()?.DailyRewardData is { } daily ? CreateDailyReward(daily.SecondsTillNextGift) : null;

    static PushNotificationData? CreateStoreGiftNotification()
    {
        if (!Configs.Notifications.NotifDailyRewardEnable) return Refuse("Daily Reward Notifications are disable by backend.");
        if (Engine.Get<StoreManager>()?.GetStoreFront("DailyRewardContext")?.GetItemData("Daily_Reward") is not { } gift)
            return Refuse("Daily Reward not found. Can't create push notification for it.");
        if (gift.PurchaseCount == 0) return Refuse("Daily Reward still available. Can't create push notification for it.");
        if (gift.RefreshTime <= 0) return Refuse("Daily Reward Has no end time. Can't create push notification for it.");
        return CreateDailyReward(SecondsUntil(Time.ToNextHourDateTime(Configs.Notifications.NotifDailyRewardTime)));
    }

    static PushNotificationData CreateDailyReward(long seconds) =>
        Create(MessageType.GiftingTree, Texts.DailyRewardPushNotificationTitle, Texts.DailyRewardPushNotificationBody, seconds);

    /// Reminds the player to claim the next daily gift, before the streak is lost. After the last gift of the week, there is no streak to lose.
    public static PushNotificationData? CreateDailyRewardStreakNotification()
    {
        if (!Configs.Notifications.NotifDailyRewardStreakEnable) return Refuse("Daily Reward Streak Notifications are disable by backend.");
        if (Engine.Get<LoginRewardManager>() is not { IsStreak: true, DailyRewardData: { IsCompleted: false } daily }) return null;
        if (daily.RewardTrackData.Progress < Configs.Notifications.NotifDailyRewardStreakMin) return null;
        // An unclaimed gift is replaced every 24 hours, so take the time at which the current one became available.
        long begins = daily.IsClaimable ? Time.Now - (Time.Now - daily.NextRewardTime) % Time.Day : daily.NextRewardTime;
        var there = Time.ToDateTime(begins);
        var due = there.Date.AddHours(Configs.Notifications.NotifDailyRewardStreakTime);
        if (due < there) due = due.AddDays(1);
        string title = Texts.DailyRewardStreakPushNotificationTitle, body = Texts.DailyRewardStreakPushNotificationBody;
        return Create(MessageType.GiftingTreeStreak, title, body, SecondsUntil(due), keepsNight: false);
    }

    // ---- reminders ----

    public static PushNotificationData? CreateWeMissYouNotification()
    {
        if (!Configs.Notifications.NotifWeMissYouEnable) return Refuse("We Miss You Notifications are disable.");
        var due = Time.ToNextHourDateTime(Configs.Notifications.NotifWeMissYouTime).AddDays(Configs.Notifications.NotifWeMissYouDaysOld);
        string title = Texts.WeMissYouPushNotificationTitle, body = Texts.WeMissYouPushNotificationBody;
        return Create(MessageType.WeMissYou, title, body, SecondsUntil(due), earliest: -Spread);
    }

    public static PushNotificationData Create2HourNUFNotification() => CreateReminder(MessageType.NUFWaiting2, Texts.NUF2Hour, 2);
    public static PushNotificationData Create24HourNUFNotification() => CreateReminder(MessageType.NUFWaiting24, Texts.NUF24Hour, 24);

    static PushNotificationData CreateReminder(MessageType type, string text, int hours) =>
        SetMessageType(new() { Title = "Hollyrest", Body = text, Time = hours * Time.Hour }, type);

    public static List<PushNotificationData> CreateDebugNotifications() =>
        [.. ((int[])[15, 30, 60, 90]).Select(static (seconds, i) =>
            SetMessageType(new() { Title = $"Test {i + 1}", Body = $"This is a test {seconds}", Time = seconds }, MessageType.Debug))];

    // ---- common steps ----

    static PushNotificationData Create(
        MessageType type, string title, string body, long seconds, ChallengeData? challenge = null, bool keepsNight = true, int earliest = 0)
    {
        var notice = new PushNotificationData { Title = title, Body = body, Time = seconds };
        if (keepsNight) PushNotificationUtils.ApplyBlackoutTime(notice);
        PushNotificationUtils.ApplyNotificationOffset(notice, earliest, Spread);
        notice.SetMetaData(AnalyticsStrings.MetaDataKeys.ChallengeId, challenge?.Id.ToString(CultureInfo.InvariantCulture));
        return SetMessageType(notice, type);
    }

    public static PushNotificationData SetMessageType(PushNotificationData notif, MessageType messageType)
    {
        notif[Keys.MessageId] = (int)messageType;
        notif[Keys.MessageType] = MessageTypeStrings.GetValueOrDefault(messageType);
        return notif;
    }

    static PushNotificationData? Refuse(string reason)
    {
        Log.LogChannel(reason);
        return null;
    }
}
