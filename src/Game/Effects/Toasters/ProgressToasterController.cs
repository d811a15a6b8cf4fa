using static Hollyrest.GameConstants.Configs;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Shows a toast for achievements that are close to completion, once nothing more important is on the screen. Those that couldn't be shown are saved for the
/// next check.
public class ProgressToasterController : Component
{
    const string Target = "ProgressToasterTargetV2", Pending = SaveKeys.Achievements.FileName;
    const float Gap = 20, DelayBetweenToasts = 0.2f, IdleDelay = 0.1f;

    readonly ProgressToaster toaster = null!;

    /// Toasts from top to bottom. Inactive ones are free for reuse.
    readonly List<ProgressToaster> toasters = [];

    readonly Queue<AchievementItemData> queue = [];
    Dictionary<int, double>? amounts;

    /// Time from which a toast may appear. The short delay covers popups that open when another one closes.
    double nextToastTime;

    public IAchievements? Achievements { get => field ?? Engine.Get<AchievementsManager>(); set; }

    /// Number of challenges that a player has to enter before toasts appear. Developers who have disabled the tutorial don't need any.
    static int MinEnteredChallenges => BuildSettings.IsDebugBuild && NUFManager.DisableNUF ? 0 : 9;

    /// Whether toasts are disabled, as they are for beginners, who have enough to look at.
    bool IsDisabled => ChallengeUtils.EnteredCount < MinEnteredChallenges || Achievements?.HasUserClaimedAny() != true || NUFManager.IsNUFFlowActive;

    /// Whether something more important is on the screen, such as a popup or the design screen.
    static bool IsBusy => PlayerActivity.IsWaiting || CanvasManager.Instance is not { PopupCount: 0 } || DesignManager.IsInsideChallenge;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnAchievementDataUpdated, () => Remember());
        this.Listen(UIEvent.OnAchievementsUpdated, CheckForProgress);
    }

    /// Takes a snapshot of the progress of all visible achievements by id, and returns the previous snapshot.
    Dictionary<int, double>? Remember()
    {
        var before = amounts;
        amounts = Achievements?.GetVisibleAchievements().ToDictionary(static one => one.CmsData.Id, static one => one.CurrentAmount);
        return before;
    }

    void CheckForProgress()
    {
        if (!GameConstants.Configs.Achievements.ProgressToasterEnable || Achievements is not { } known) return;
        var before = Remember();
        if (IsDisabled)
        {
            Note("Progress toaster disabled");
            return;
        }
        if (before is null) Note("No previous progress states for achievements");
        else
            foreach (var one in known.GetVisibleAchievements().Where(one => HasProgressed(one, before) && IsNear(one)).OrderBy(Left))
            {
                Note($"Achievement toaster detected progress for: {one.CmsData.Id}");
                Enqueue(one);
            }
        foreach (var one in known.GetAllAchievements().Where(IsPending)) Enqueue(one);
    }

    static bool HasProgressed(AchievementItemData one, Dictionary<int, double> before) =>
        MathUtils.RoundDown((float)one.CurrentAmount, 2) > MathUtils.RoundDown((float)before.GetValueOrDefault(one.CmsData.Id), 2);

    static bool IsNear(AchievementItemData one)
    {
        double near = one.CmsData.Type == AchievementTypes.StarScoreReached
            ? GameConstants.Configs.Achievements.MaxProgressLeftToShowStarScoreToaster
            : GameConstants.Configs.Achievements.MaxProgressLeftToShowToaster;
        return !one.IsFinished && Left(one) <= near;
    }

    static double Left(AchievementItemData one) => one.TargetAmount - one.CurrentAmount;
    static bool IsPending(AchievementItemData one) => LocalStorage.GetFlag(Pending, Key(one), false);
    static void Note(string step) => Log.LogChannel(step, Log.Channel.Achievements);
    static string Key(AchievementItemData one) => one.CmsData.Id.ToString(System.Globalization.CultureInfo.InvariantCulture);

    internal void Enqueue(AchievementItemData one)
    {
        var shown = toasters.Where(static toaster => toaster.Object.ActiveSelf).Select(static toaster => toaster.AchievementItemData);
        if (queue.Concat(shown).Any(other => other?.CmsData.Id == one.CmsData.Id))
        {
            Note($"Achievement has already been queued: {one.AchievementTitle} | {one.CmsData.Id}");
            return;
        }
        Note($"Enqueue Achievement: {one.AchievementTitle} | {one.CmsData.Id}");
        queue.Enqueue(one);
        LocalStorage.SaveFlag(Pending, Key(one), true);
    }

    public override void OnUpdate()
    {
        if (queue.Count == 0) return;
        if (IsBusy) nextToastTime = Loop.Now + IdleDelay;
        if (Loop.Now < nextToastTime || IsDisabled || CanvasManager.Instance?.FindUITarget(Target) is not { } target) return;
        int free = toasters.FindIndex(static shown => !shown.Object.ActiveSelf);
        if (free < 0 && toasters.Count >= GameConstants.Configs.Achievements.AchievementToast.Max || TakeNext() is not { } next) return;
        if (free < 0)
        {
            free = toasters.Count;
            toasters.Add(CreateUtils.AddChild(target, toaster));
        }
        Show(next, toasters[free], free);
    }

    /// Next achievement in the queue, with its current progress. Null if its reward was claimed while it was waiting.
    AchievementItemData? TakeNext()
    {
        var queued = queue.Dequeue();
        var now = Achievements?.GetAllAchievements().Find(one => one.CmsData.Id == queued.CmsData.Id) ?? queued;
        LocalStorage.SaveFlag(Pending, Key(now), false);
        return now.TargetAmount > queued.TargetAmount || now.IsFinished && !queued.IsFinished ? null : now;
    }

    static void Show(AchievementItemData achievement, ProgressToaster view, int place)
    {
        view.Object.ActiveSelf = true;
        view.SetData(achievement);
        view.Play(-place * (view.Rectangle.Height + Gap), GameConstants.Configs.Achievements.AchievementToast.Duration, place * DelayBetweenToasts);
    }
}
