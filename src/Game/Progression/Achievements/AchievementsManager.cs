using System.Collections;
using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.ErrorMessages;
using Verrow.Common.Achievements;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;

namespace Hollyrest;

/// Tracks the player's progress in the achievements and claims their rewards. While the feature is disabled, there are no achievements.
public partial class AchievementsManager : Component, IAchievements
{
    const int PollSeconds = 600, FetchAttempts = 5, MinLevel = 2;

    static readonly Backoff pause = new(1, 8);

    readonly HashSet<int> pendingClaimIds = [];

    /// By achievement id.
    readonly Dictionary<string, AchievementProgressDto> progress = [];

    /// Guards the progress against stale responses.
    readonly StaleResponseGuard changes = new();

    long lastFetch;

    static bool IsEnabled => Configs.Achievements.AchievementsEnable;

    /// Whether the feature is enabled and the player's level is high enough for it.
    public static bool IsUnlocked => IsEnabled && GlobalData.Level >= Configs.Achievements.AchievementsLevelUnlocked;

    /// Whether the profile screen opens the achievements the next time it is shown.
    public bool LandOnAchievements { get; set; }

    /// Number of claimable achievements at the last update, for badges.
    public int ClaimableCount { get; private set; }

    /// The achievement for inviting friends; null while none is visible.
    public AchievementItemData? InviteAchievement => GetVisibleAchievements().Find(static one => one.IsInviteType);

    /// Adds its listeners even if the feature is disabled: on a new device, the remote config may not have arrived yet.
    public override void OnCreate()
    {
        // An event without amounts carries no progress.
        this.Listen<AchievementProgressEvent>(news =>
        {
            if ((news.ProgressDouble ?? news.TotalMetricAmountsDouble) is null) return;
            changes.Add();
            Take(news.ProgressStatus?.Select(Complete).Where(IsNew).ToDictionary());
            Note(news);
        });
        Log.LogChannel("Register Pusher Events", Log.Channel.Achievements);
        this.Listen<UserChannelJoinedEvent>(joined => { if (GlobalData.Level >= MinLevel) _ = FetchAchievementProgress(FetchAttempts); });
        // The achievement for signing in can't be claimed while the player is signed out.
        this.Listen(UIEvent.OnSSOLogout, () => _ = FetchAchievementProgress());
        Run(Poll());
        if (BuildSettings.IsDebugBuild) this.Listen(EngineEvent.OnGameLoaded, AddTools);
    }

    public override void OnDestroy() => Log.LogChannel("Unregister Pusher Events", Log.Channel.Achievements);

    IEnumerator Poll()
    {
        while (true)
        {
            if (GlobalData.Level >= MinLevel && Time.Now >= lastFetch + PollSeconds)
            {
                _ = FetchAchievementProgress(FetchAttempts);
                Log.LogChannel("Polling for Achievements", Log.Channel.Achievements);
            }
            yield return Wait.RealSeconds(PollSeconds);
        }
    }

    /// Fetches the progress, in up to the given number of attempts with exponential backoff.
    public async Task FetchAchievementProgress(int tries = 1)
    {
        if (!IsEnabled) return;
        lastFetch = Time.Now;
        var answer = await RequestProgress();
        for (int again = 0; again < tries - 1 && ResponseUtils.Fail(this, answer); again++)
        {
            await Wait.Seconds(pause.After(again));
            if (!this.Exists()) return;
            answer = await RequestProgress();
        }
        if (!ResponseUtils.Fail(this, answer)) Take(answer.Data?.ProgressStatus);
    }

    Task<Response<AchievementsProgressResponse>> RequestProgress() => changes.Ask(AchievementsServices.GetAchievementProgress);

    /// Fills in what a push event may lack with the last known values.
    KeyValuePair<string, AchievementProgressDto> Complete(KeyValuePair<string, AchievementProgressDto> told)
    {
        if (told.Value.ResetDay is null && progress.GetValueOrDefault(told.Key) is { } known)
            (told.Value.IsFinished, told.Value.IsAvailable, told.Value.ResetDay) = (known.IsFinished, known.IsAvailable, known.ResetDay);
        return told;
    }

    /// Whether a push event is up to date. One sent before a claim may arrive after it, with a lower previous target; that is only valid if the achievement has
    /// restarted.
    bool IsNew(KeyValuePair<string, AchievementProgressDto> told) => !progress.TryGetValue(told.Key, out var known)
        || told.Value.ResetDay != known.ResetDay || (told.Value.PreviousTargetAmountDouble ?? 0) >= (known.PreviousTargetAmountDouble ?? 0);

    void Take(Dictionary<string, AchievementProgressDto>? known)
    {
        foreach (var (id, status) in known ?? []) progress[id] = status;
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
        CountClaimableAchievements();
    }

    void CountClaimableAchievements()
    {
        ClaimableCount = GetVisibleAchievements().Count(static one => one.IsClaimable);
        EventManager.Invoke(UIEvent.OnClaimedAchievementsAmountUpdated, ClaimableCount);
    }

    // ---- achievements ----

    public List<AchievementItemData> GetAllAchievements()
    {
        if (!IsEnabled || GlobalData.GameData is not { } content) return [];
        var known = content.Achievements.SELECT(SQLFilters.IsAvailable).FindAll(static row => row.Type != AchievementTypes.Unknown);
        return known.ConvertAll(row => new AchievementItemData(row, progress.GetValueOrDefault(row.Id.ToString(CultureInfo.InvariantCulture))));
    }

    public AchievementItemData? FindAchievement(Predicate<AchievementItemData> predicate) => GetAllAchievements().Find(predicate);

    public List<AchievementItemData> GetVisibleAchievements() =>
        [.. GetAllAchievements().Where(IsVisible).OrderByDescending(AchievementDataUtils.GetSortValue).ThenBy(static one => one.CmsData.Id)];

    /// Hides achievements such as those that are finished for good, can't be completed at the moment or wait for an earlier one. Depending on a setting, some
    /// without progress are hidden, too.
    bool IsVisible(AchievementItemData one)
    {
        if (!one.IsAvailableToday) return false;
        bool hasBoxes = NUFManager.IsOver && Configs.Nurture.NurtureVersion3;
        if (!hasBoxes && one.Rewards.Take(1).Any(LineItemUtils.IsSeedPackBox)) return false;
        if (one.IsFinished) return one.IsTimed;
        return one.IsClaimable || IsRewardAvailable(one)
            && (one.CmsData.IsOneAndDone || one.Progress > 0 || Configs.Achievements.Show0PercentAchievements)
            && !AchievementDataUtils.RequiresPrevious(one, progress);
    }

    /// The reward for signing in requires a player who is signed out, and the one for notifications a device that can show them.
    static bool IsRewardAvailable(AchievementItemData one) => one.CmsData.Type switch
    {
        AchievementTypes.ExternalSignIn => Engine.Get<FacebookManager>() is { IsConnected: false },
        AchievementTypes.NotificationOptIn => Engine.Get<PushNotificationManager>() is { IsSupported: true },
        _ => true,
    };

    public bool FacebookRewarded => IsRewarded(AchievementTypes.ExternalSignIn);
    public bool ContactsSyncRewarded => IsRewarded(AchievementTypes.ContactsIntegration);

    /// Whether the player has earned the reward, claimed or not, or there is none.
    bool IsRewarded(AchievementTypes type) => FindAchievement(one => one.CmsData.Type == type) is not { } found || found.IsFinished || found.IsCompleted || found.IsClaimable;

    public bool HasUserClaimedAny() => GetAllAchievements().Exists(static one => IsRewardAvailable(one) && one.HasBeenClaimedOnce);

    // ---- claiming ----

    /// Claims a reward; null while a claim of the same achievement is pending. The displayed balance only changes with the fly-up animation, which the caller
    /// plays.
    public async Task<Response<AchievementRewardsResponse>?> ClaimAchievement(AchievementItemData achievement)
    {
        int id = achievement.CmsData.Id;
        if (!pendingClaimIds.Add(id)) return null;
        EventManager.Invoke(AnalyticsEvent.TrackGTIAchievements, achievement.CmsData);
        try
        {
            var answer = await changes.While(AchievementsServices.PostClaimAchievement(id, AnalyticsManager.GTI?.VerrowAnalyticsData));
            if (!answer.IsSuccess)
            {
                // The response may have been lost although the server has granted the reward.
                _ = Engine.Get<UserManager>()?.ReconcileWallet();
                _ = FetchAchievementProgress(FetchAttempts);
                return answer;
            }
            GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: false, saveFlags: true);
            if (answer.Data?.ProgressStatus is { AchievementId: { } key } now) progress[key] = now;
            // Updates the baseline of the progress toasts, so that none appears for the claimed achievement.
            EventManager.Invoke(GameEvent.OnAchievementDataUpdated);
            CountClaimableAchievements();
            return answer;
        }
        finally { pendingClaimIds.Remove(id); }
    }

    public static void HandleClaimError(Response<AchievementRewardsResponse> answer)
    {
        if (answer.Error?.ErrorCode == VerrowErrors.Achievements.RewardsAlreadyClaimed.ErrorCode)
            CanvasManager.Instance?.ErrorMessage(ErrorMessages.AlreadyClaimed);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }
}
