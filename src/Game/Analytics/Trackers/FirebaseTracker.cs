using System.Collections;
using Aldervane;
using Aldervane.Analytics.Api.Internal;
using Aldervane.Common.Providers;
using Aldervane.Core;
using Aldervane.Core.Models;
using Kinloft.Client.PlayerXp;
using UserService = Kinloft.Client.Services.UserService;

namespace Tollmere.Analytics;

/// Reports milestones of new players in their first days. The counters are synced with the server, so they follow the player to other devices.
public sealed class FirebaseTracker : Tracker
{
    public const string File = SaveKeys.FirebaseFlags.Filename;
    const string Sessions = SaveKeys.FirebaseFlags.SessionCountKey, SecondsPlayed = SaveKeys.FirebaseFlags.SecondsPlayedKey;
    const string DailyRewards = SaveKeys.FirebaseFlags.DailyRewardsCollectedKey, ItemsBought = SaveKeys.FirebaseFlags.VirtualPurchaseCountKey,
        DiamondsSpent = SaveKeys.FirebaseFlags.TotalDiamondsSpentKey;

    const int Tick = 5, SaveInterval = 60, SyncInterval = 600;
    const float HighScore = 4.7f;

    static readonly int[] levelsToLog = [2, 4, 8, 10, 15, 20];

    static readonly (string Name, int Days, long Seconds, int Gardens)[] durations =
    [
        ("D1_Session_Duration_75min_3subs", 1, 4500, 3),
        ("D2_Session_Duration_71min", 2, 4260, 0),
        ("D2_Session_Duration_148min", 2, 8880, 0),
        ("D2_Session_Duration_71min_3subs", 2, 4260, 3),
        ("D2_Session_Duration_148min_3subs", 2, 8880, 3),
    ];

    Routine? timer;
    bool flagPushPending;

    /// Days since the player's first login; null while that isn't known.
    static int? Days => UserService.Instance.User?.FirstLoginDate is { } first && Loop.UtcNow - first is { Ticks: not 0 } age ? age.Days : null;

    static IDataSharingConsentProvider? DataSharing => AldervaneServiceFactory.GetServiceIfExists<IDataSharingConsentProvider>();

    public override void Init()
    {
        DataSharing?.OnIsConsentGrantedChanged += NoteConsent;
        ListenTo(AnalyticsEvent.ChallengeLogCountCompleted, _ =>
        {
            LogEvent("Finished_Tutorial");
            if (Days == 0) LogEvent("D0_Finished_Tutorial");
        });
        ListenTo(AnalyticsEvent.OnSessionStart, _ => StartSession());
        ListenTo(AnalyticsEvent.OnStoreItemPurchased, (StoreItemData item) =>
        {
            if ((item.Id == "Daily_Reward" || item.Name == "Daily Reward") && Count(DailyRewards, 1) == 2 && Days is 0 or 1) LogEvent("D1_Daily_Rewards");
        });
        ListenTo(AnalyticsEvent.OnChallengeSubmitted, _ =>
        {
            int gardens = ChallengeUtils.EnteredCount;
            if (Days == 0 && gardens == 3) LogEvent("D0_Submitted_3_Events");
            if (Days < 2 && gardens == 12) LogEvent("D1_Submitted_12_Events");
            if (Days < 3 && gardens == 22) LogEvent("D2_Submitted_22_Events");
        });
        ListenTo(AnalyticsEvent.OnLevelUp, (PlayerXpLevelUpEvent gained) =>
        {
            foreach (int level in levelsToLog.Where(gained.HasReached)) LogEvent($"Level_{level}");
        });
        ListenTo(AnalyticsEvent.OnBuyVirtualItem, (ItemData item) =>
        {
            if (Count(ItemsBought, 1) == 10 && Days == 0) LogEvent("D0_10_Virtual_Goods");
            if (Count(DiamondsSpent, item.Costs.DiamondCount()) > 13300 && Days < 3) LogEvent("D2_Diamond_Sink_Over_13300", neverRepeat: true);
        });
        ListenTo(AnalyticsEvent.OnScoreAwarded, (EntryResultData entry) =>
        {
            if (NUFManager.NUFComplete && entry.Score >= HighScore) LogEvent("High_Star_Score");
        });
    }

    public override void Deinit()
    {
        base.Deinit();
        DataSharing?.OnIsConsentGrantedChanged -= NoteConsent;
        SyncFlags();
    }

    static void NoteConsent(bool isGranted) => Output.Info($"[FIREBASE] Analytics Collection Enabled: {isGranted}");

    // ---- time ----

    void StartSession()
    {
        if (Count(Sessions, 1) == 3 && Days == 0) LogEvent("D0_3_Sessions");
        timer?.Stop();
        timer = Engine.Get<AnalyticsManager>()?.Run(CountTime());
    }

    IEnumerator CountTime()
    {
        for (int tick = 1; ; tick++)
        {
            yield return Wait.Seconds(Tick);
            if (Loop.IsPaused) continue;
            long seconds = LocalStorage.GetFlag(File, SecondsPlayed, 0L) + Tick;
            RemoteStorage.SendLater(File);
            LocalStorage.BufferFlag(File, SecondsPlayed, seconds);
            if (tick % (SaveInterval / Tick) == 0) LocalStorage.FlushFlags();
            if (Days == 0 && seconds is >= 1800 and < 1800 + Tick) LogEvent("D0_30_Minutes");
            if (Engine.IsRunning)
                foreach (var one in durations)
                    if (seconds >= one.Seconds && Days <= one.Days && ChallengeUtils.EnteredCount >= one.Gardens) LogEvent(one.Name, neverRepeat: true);
            if (tick % (SyncInterval / Tick) == 0 && Days < 3) SyncFlags();
            if (!Log.IsActive(Log.Channel.FirebaseTracker)) continue;
            Log.LogChannel("Firebase Tracker flag values: ", Log.Channel.FirebaseTracker);
            foreach (var (key, value) in LocalStorage.GetFlags(File)) Log.LogChannel($"{key}: {value}", Log.Channel.FirebaseTracker);
        }
    }

    // ---- events ----

    /// Privacy: whether the player has refused the GDPR consent or data sharing. Events are then neither sent nor counted as sent.
    static bool IsForbidden => ((PlayerConsentData[])[PlayerConsentData.Gdpr, PlayerConsentData.DataSharing])
        .Any(static question => CorePackage.ConsentApi?.GetStatus(question) == PlayerConsentStatus.Revoked);

    void LogEvent(string name, bool neverRepeat = false)
    {
        if (Device.IsEditor || IsForbidden || neverRepeat && LocalStorage.GetFlag(File, name, 0L) >= 1) return;
        Send(name);
        Count(name, 1);
        SyncFlags();
        Log.LogChannel("Firing Firebase event: " + name, Log.Channel.FirebaseTracker);
    }

    /// Increases a counter and schedules its upload, because the server's copy replaces the local one at each start.
    static long Count(string key, long amount)
    {
        RemoteStorage.SendLater(File);
        return LocalStorage.IncrementFlag(File, key, amount);
    }

    async void SyncFlags()
    {
        if (flagPushPending || UserManager.ShouldSyncUser || LocalStorage.GetFlags(File).Count == 0) return;
        flagPushPending = true;
        try { await RemoteStorage.SendNow(File); }
        catch (Exception exception) { Log.LogException(exception); }
        finally { flagPushPending = false; }
    }
}
