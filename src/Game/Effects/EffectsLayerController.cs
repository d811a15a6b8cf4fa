using System.Collections;
using Tollmere.Transactions;

namespace Hollyrest;

/// Plays what happens above the game, all of it at once. A tap hurries it; the back key and the next screen bring it to its end.
public partial class EffectsLayerController : Component
{
    const double SkipAfter = 0.2;

    readonly EffectsLayerScreenDim effectsLayerScreenDim = null!;
    readonly List<EffectsLayerAnimation> activeAnimations = [];
    readonly List<Sequence> killThisOnScreenChange = [];

    /// So much of each of the two the screen has left behind that is about to go.
    int olderAnimations, olderSequences;

    public readonly FlyUpRewardController FlyUpRewardController = null!;
    public readonly FlyUpAnimationController FlyUpAnimationController = null!;
    public readonly GiftingTreeDaySevenParticles GiftingTreeDaySevenParticles = null!;
    public readonly TitleAchievementAnimationController TitleAchievementAnimationController = null!;
    public readonly ProgressToasterController ProgressToasterController = null!;
    public readonly NurtureVideoController? NurtureVideoController;

    public static EffectsLayerController? Controller => CanvasManager.Instance?.Layers.OrNull()?.Effects.Get<EffectsLayerController>();

    /// Keeps the back key from ending what plays.
    public bool PauseClearOnBackPressed { get; set; }

    public bool IsAnimating => activeAnimations.Count > 0;

    /// However often one taps.
    public bool StaysDim => activeAnimations.Exists(static one => one is { Sequence.IsActive: true, LeaveScreenDimOnTap: true });

    static EffectsLayerContentRaiserController? Raiser => EffectsLayerContentRaiserController.Controller;

    public override void OnCreate()
    {
        this.Listen(InputEvent.OnBackPressed, OnBackPressed);
        this.Listen(EngineEvent.OnScreenChanging, OnScreenChanging);
        this.Listen(EngineEvent.OnScreenChanged, OnScreenChanged);
    }

    /// What ends may close its popup. Then the key has gone back, and doesn't do it again.
    void OnBackPressed()
    {
        if (PauseClearOnBackPressed) return;
        var top = CanvasManager.Top;
        Complete(static one => !one.PersistOnBack);
        if (CanvasManager.Top != top) CanvasManager.Instance?.IsBackSpent = true;
    }

    /// What ends with the game tells nothing of it to the next one.
    public override void OnDestroy()
    {
        foreach (var animation in activeAnimations) animation.Sequence!.Kill();
        foreach (var sequence in killThisOnScreenChange) sequence.Kill();
    }

    /// The sounds are those of the rewards.
    public void InitializeAnimation(EffectsLayerAnimation? animation, IReadOnlyCollection<LineItem>? audioRewards = null)
    {
        if (animation is null) return;
        if (animation.Sequence is not { } sequence)
        {
            animation.OnCompleteAction?.Invoke();
            return;
        }
        animation.SkipAction ??= sequence.Complete;
        sequence.Append(() => animation.OnCompleteAction?.Invoke())
            .Insert(SkipAfter, () => animation.AllowSkip = true)
            .Insert(0, () => EventManager.Invoke(AudioEvent.OnClaimCurrency, audioRewards));
        if (animation.Previous?.Sequence is { } previous) sequence.TimeScale = previous.TimeScale;
        activeAnimations.Add(animation);
    }

    public IEnumerator InvokeAfterAllAnimations(Action? action)
    {
        while (IsAnimating) yield return null;
        action?.Invoke();
    }

    public EffectsLayerAnimation? FindAnimationById(string id) => activeAnimations.Find(one => one.Id == id);

    /// Stops where it is when the screen changes.
    public void KillSequenceOnScreenChange(Sequence sequence) => killThisOnScreenChange.Add(sequence);

    public void RequestScreenDimActivated(object source) => effectsLayerScreenDim.RequestScreenDimActivated(source);
    public void RequestScreenDimRemoved(object source) => effectsLayerScreenDim.RequestScreenDimRemoved(source);

    public void RaiseContent(string target) => Raiser?.RaiseTarget(target);
    public void UnraiseContent(string target) => Raiser?.UnraiseTarget(target);

    public override void OnUpdate()
    {
        if (InputManager.IsTouching) OnUserTap();
        if (IsAnimating && !activeAnimations.Exists(static one => one.Sequence!.IsActive)) Clear();
    }

    public void OnUserTap()
    {
        // By index, here and below: what ends may begin something else.
        for (int i = 0; i < activeAnimations.Count; i++)
            if (activeAnimations[i] is { Sequence.IsActive: true, AllowSkip: true } one) one.SkipAction?.Invoke();
        if (!StaysDim) effectsLayerScreenDim.ForceRemoveScreenDim();
    }

    void OnScreenChanging()
    {
        (olderAnimations, olderSequences) = (activeAnimations.Count, killThisOnScreenChange.Count);
        Raiser?.UnraiseAll();
    }

    /// What the new screen has begun already goes on.
    void OnScreenChanged()
    {
        var begun = activeAnimations.Skip(olderAnimations).ToHashSet();
        Complete(one => !one.PersistOnScreenChange && !begun.Contains(one));
        foreach (var sequence in killThisOnScreenChange.Take(olderSequences)) sequence.Kill();
        killThisOnScreenChange.RemoveRange(0, olderSequences);
        olderSequences = 0;
    }

    void Complete(Predicate<EffectsLayerAnimation> which)
    {
        for (int i = 0; i < activeAnimations.Count; i++)
            if (which(activeAnimations[i])) activeAnimations[i].Sequence!.Complete();
    }

    void Clear()
    {
        effectsLayerScreenDim.ForceRemoveScreenDim();
        Raiser?.UnraiseAll();
        activeAnimations.Clear();
    }
}
