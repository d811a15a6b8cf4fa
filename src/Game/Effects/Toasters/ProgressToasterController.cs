using static Hollyrest.GameConstants.Configs;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Tells of achievements that are nearly reached, as soon as nothing else wants to be looked at. What could not be told stays on the list until the next time.
public class ProgressToasterController : Component
{
    const string Target = "ProgressToasterTargetV2", Pending = SaveKeys.Achievements.FileName;
    const float Gap = 20, SecondsBetween = 0.2f, SecondsToLook = 0.1f;

    readonly ProgressToaster toaster = null!;

    /// From top to bottom. Those that sleep are free.
    readonly List<ProgressToaster> toasters = [];

    readonly Queue<AchievementItemData> queue = [];
    Dictionary<int, double>? amounts;

    /// A popup may open as the one before it closes.
    double freeAt;

    /// Who knows about achievements.
    public IAchievements? Achievements { get => field ?? Engine.Get<AchievementsManager>(); set; }

    /// Developers may skip the tutorial, and with it what it takes to see one.
    static int ChallengesBefore => BuildSettings.IsDebugBuild && NUFManager.DisableNUF ? 0 : 9;

    /// Beginners have enough to look at.
    bool IsDisabled => ChallengeUtils.EnteredCount < ChallengesBefore || Achievements?.HasUserClaimedAny() != true || NUFManager.IsNUFFlowActive;

    /// Something flies, a popup or an answer is awaited, or a letter is about to tell more.
    static bool IsBusy => EffectsLayerController.Controller is { IsAnimating: true }
        || CanvasManager.Instance is not { PopupCount: 0 } canvas || canvas.PendingBlocker.ActiveSelf || canvas.IsTopScreen<DesignScreen>()
        || canvas.TopScreen?.Get<ProfileScreen>() is { IsOpeningMail: true } || canvas.TopScreen?.Get<MessagePanel>() is { IsResultToCome: true };

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnAchievementDataUpdated, () => Remember());
        this.Listen(UIEvent.OnAchievementsUpdated, CheckForProgress);
    }

    /// Gives how it was before.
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
        if (IsBusy) freeAt = Loop.Now + SecondsToLook;
        if (Loop.Now < freeAt || IsDisabled || CanvasManager.Instance?.FindUITarget(Target) is not { } target) return;
        int free = toasters.FindIndex(static shown => !shown.Object.ActiveSelf);
        if (free < 0 && toasters.Count >= GameConstants.Configs.Achievements.AchievementToast.Max || TakeNext() is not { } next) return;
        if (free < 0)
        {
            free = toasters.Count;
            toasters.Add(CreateUtils.AddChild(target, toaster));
        }
        Show(next, toasters[free], free);
    }

    /// As it is by now. Null when its reward was claimed while it waited: then it is no news.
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
        view.Play(-place * (view.Rectangle.Height + Gap), GameConstants.Configs.Achievements.AchievementToast.Duration, place * SecondsBetween);
    }
}
