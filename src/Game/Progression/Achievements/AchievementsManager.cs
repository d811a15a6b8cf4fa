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

/// Knows how far the player is with what can be achieved, and collects the rewards. Without the feature there is nothing to achieve.
public partial class AchievementsManager : Component, IAchievements
{
    const int SecondsBetweenLooks = 600, PatienceOfLook = 5, FirstLevel = 2;

    static readonly DoublingPause pause = new(1, 8);

    readonly HashSet<int> pendingClaimIds = [];

    /// By achievement id.
    readonly Dictionary<string, AchievementProgressDto> progress = [];

    /// Of the progress.
    readonly Changes changes = new();

    long lastFetch;

    static bool IsEnabled => Configs.Achievements.AchievementsEnable;

    /// Whether there is a way to them yet.
    public static bool IsUnlocked => IsEnabled && GlobalData.Level >= Configs.Achievements.AchievementsLevelUnlocked;

    /// Whether the player is on his way to them, and finds them open when he gets to his profile.
    public bool LandOnAchievements { get; set; }

    /// As counted last: for badges.
    public int ClaimableCount { get; private set; }

    /// What inviting friends brings, also once that was taken.
    public AchievementItemData? InviteAchievement => GetVisibleAchievements().Find(static one => one.IsInviteType);

    /// On a new device the settings may still be on their way.
    public override void OnCreate()
    {
        // Without numbers there is no progress in it.
        this.Listen<AchievementProgressEvent>(news =>
        {
            if ((news.ProgressDouble ?? news.TotalMetricAmountsDouble) is null) return;
            changes.Add();
            Take(news.ProgressStatus?.Select(Complete).Where(IsNew).ToDictionary());
            Note(news);
        });
        Log.LogChannel("Register Pusher Events", Log.Channel.Achievements);
        this.Listen<PushesBeginEvent>(joined => { if (GlobalData.Level >= FirstLevel) _ = FetchAchievementProgress(PatienceOfLook); });
        // What signing in would bring can be had no longer, until the player does so again.
        this.Listen(UIEvent.OnSSOLogout, () => _ = FetchAchievementProgress());
        Run(Poll());
        if (BuildSettings.IsDebugBuild) this.Listen(EngineEvent.OnGameLoaded, AddTools);
    }

    public override void OnDestroy() => Log.LogChannel("Unregister Pusher Events", Log.Channel.Achievements);

    IEnumerator Poll()
    {
        while (true)
        {
            if (GlobalData.Level >= FirstLevel && Time.Now >= lastFetch + SecondsBetweenLooks)
            {
                _ = FetchAchievementProgress(PatienceOfLook);
                Log.LogChannel("Polling for Achievements", Log.Channel.Achievements);
            }
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// Tries so often, and waits longer each time.
    public async Task FetchAchievementProgress(int tries = 1)
    {
        if (!IsEnabled) return;
        lastFetch = Time.Now;
        var answer = await AskForProgress();
        for (int again = 0; again < tries - 1 && ResponseUtils.Fail(this, answer); again++)
        {
            await Wait.Seconds(pause.After(again));
            if (!this.Exists()) return;
            answer = await AskForProgress();
        }
        if (!ResponseUtils.Fail(this, answer)) Take(answer.Data?.ProgressStatus);
    }

    Task<Response<AchievementsProgressResponse>> AskForProgress() => changes.Ask(AchievementsServices.GetAchievementProgress);

    /// News may tell no more than how far the player is.
    KeyValuePair<string, AchievementProgressDto> Complete(KeyValuePair<string, AchievementProgressDto> told)
    {
        if (told.Value.ResetDay is null && progress.GetValueOrDefault(told.Key) is { } known)
            (told.Value.IsFinished, told.Value.IsAvailable, told.Value.ResetDay) = (known.IsFinished, known.IsAvailable, known.ResetDay);
        return told;
    }

    /// News from before a claim may arrive after it. They know of fewer steps that were paid, unless the achievement has begun anew.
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

    // ---- what there is ----

    public List<AchievementItemData> GetAllAchievements()
    {
        if (!IsEnabled || GlobalData.GameData is not { } content) return [];
        var known = content.Achievements.SELECT(SQLFilters.IsAvailable).FindAll(static row => row.Type != AchievementTypes.Unknown);
        return known.ConvertAll(row => new AchievementItemData(row, progress.GetValueOrDefault(row.Id.ToString(CultureInfo.InvariantCulture))));
    }

    public AchievementItemData? FindAchievement(Predicate<AchievementItemData> predicate) => GetAllAchievements().Find(predicate);

    public List<AchievementItemData> GetVisibleAchievements() =>
        [.. GetAllAchievements().Where(IsVisible).OrderByDescending(AchievementDataUtils.GetSortValue).ThenBy(static one => one.CmsData.Id)];

    /// Achieved is achieved, but what nobody can have any more, or hasn't begun with, needn't be shown.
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

    /// Who has signed in needn't be asked to, and nobody can allow notices that nobody would show.
    static bool IsRewardAvailable(AchievementItemData one) => one.CmsData.Type switch
    {
        AchievementTypes.ExternalSignIn => Engine.Get<FacebookManager>() is { IsConnected: false },
        AchievementTypes.NotificationOptIn => Engine.Get<PushNotificationManager>() is { IsThere: true },
        _ => true,
    };

    public bool FacebookRewarded => IsRewarded(AchievementTypes.ExternalSignIn);
    public bool ContactsSyncRewarded => IsRewarded(AchievementTypes.ContactsIntegration);

    /// There is nothing more to be had for it.
    bool IsRewarded(AchievementTypes type) => FindAchievement(one => one.CmsData.Type == type) is not { } found || found.IsFinished || found.IsCompleted || found.IsClaimable;

    public bool HasUserClaimedAny() => GetAllAchievements().Exists(static one => IsRewardAvailable(one) && one.HasBeenClaimedOnce);

    // ---- claiming ----

    /// What it brings shows in the purse once it has flown there. Null while the same one is being claimed.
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
                // The server may have paid although no answer came.
                _ = Engine.Get<UserManager>()?.CatchUp();
                _ = FetchAchievementProgress(PatienceOfLook);
                return answer;
            }
            GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: false, saveFlags: true);
            if (answer.Data?.ProgressStatus is { AchievementId: { } key } now) progress[key] = now;
            // Whoever claims knows already what is new.
            EventManager.Invoke(GameEvent.OnAchievementDataUpdated);
            CountClaimableAchievements();
            return answer;
        }
        finally { pendingClaimIds.Remove(id); }
    }

    /// Tells the player when he has had it already.
    public static void HandleClaimError(Response<AchievementRewardsResponse> answer)
    {
        if (answer.Error?.ErrorCode == VerrowErrors.Achievements.RewardsAlreadyClaimed.ErrorCode)
            CanvasManager.Instance?.ErrorMessage(ErrorMessages.AlreadyClaimed);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }
}
