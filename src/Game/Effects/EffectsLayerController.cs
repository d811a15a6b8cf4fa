using System.Collections;
using Tollmere.Transactions;

namespace Hollyrest;

/// Plays animations above screens and popups, several at the same time. A touch speeds them up or ends them; the back key and a screen change complete those
/// that don't persist.
public partial class EffectsLayerController : Component
{
    const double SkipDelay = 0.2;

    readonly EffectsLayerScreenDim effectsLayerScreenDim = null!;
    readonly List<EffectsLayerAnimation> activeAnimations = [];
    readonly List<Sequence> killThisOnScreenChange = [];

    /// Number of animations and sequences that existed when the screen change began. Those added since belong to the new screen.
    int olderAnimationCount, olderSequenceCount;

    public readonly FlyUpRewardController FlyUpRewardController = null!;
    public readonly FlyUpAnimationController FlyUpAnimationController = null!;
    public readonly GiftingTreeDaySevenParticles GiftingTreeDaySevenParticles = null!;
    public readonly TitleAchievementAnimationController TitleAchievementAnimationController = null!;
    public readonly ProgressToasterController ProgressToasterController = null!;
    public readonly NurtureVideoController? NurtureVideoController;

    public static EffectsLayerController? Controller => CanvasManager.Instance?.Layers.OrNull()?.Effects.Get<EffectsLayerController>();

    /// Keeps the back key from completing animations.
    public bool PauseClearOnBackPressed { get; set; }

    public bool IsAnimating => activeAnimations.Count > 0;

    /// Whether an active animation keeps the screen dimmed when it is touched.
    public bool IsDimPersistent => activeAnimations.Exists(static one => one is { Sequence.IsActive: true, LeaveScreenDimOnTap: true });

    static EffectsLayerContentRaiserController? Raiser => EffectsLayerContentRaiserController.Controller;

    public override void OnCreate()
    {
        this.Listen(InputEvent.OnBackPressed, OnBackPressed);
        this.Listen(EngineEvent.OnScreenChanging, OnScreenChanging);
        this.Listen(EngineEvent.OnScreenChanged, OnScreenChanged);
    }

    /// An animation that completes may close its popup. The back key is handled then, and must not close another one.
    void OnBackPressed()
    {
        if (PauseClearOnBackPressed) return;
        var top = CanvasManager.Top;
        Complete(static one => !one.PersistOnBack);
        if (CanvasManager.Top != top) CanvasManager.Instance?.IsBackHandled = true;
    }

    /// Kills the sequences instead of completing them, so that no callback reaches the next session of the game.
    public override void OnDestroy()
    {
        foreach (var animation in activeAnimations) animation.Sequence!.Kill();
        foreach (var sequence in killThisOnScreenChange) sequence.Kill();
    }

    /// Starts an animation, with the sounds of the given rewards.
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
            .Insert(SkipDelay, () => animation.AllowSkip = true)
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

    /// Kills the sequence, without completing it, when the screen changes.
    public void KillSequenceOnScreenChange(Sequence sequence) => killThisOnScreenChange.Add(sequence);

    public void RequestScreenDimActivated(object source) => effectsLayerScreenDim.RequestScreenDimActivated(source);
    public void RequestScreenDimRemoved(object source) => effectsLayerScreenDim.RequestScreenDimRemoved(source);

    public void RaiseContent(string target) => Raiser?.RaiseTarget(target);
    public void UnraiseContent(string target) => Raiser?.UnraiseTarget(target);

    /// Dims the screen on behalf of a source, or ends its request.
    public void Dim(object source, bool dim)
    {
        if (dim) RequestScreenDimActivated(source);
        else RequestScreenDimRemoved(source);
    }

    /// Raises content above the dimmed screen, or puts it back.
    public void Raise(string target, bool raise)
    {
        if (raise) RaiseContent(target);
        else UnraiseContent(target);
    }

    public override void OnUpdate()
    {
        if (InputManager.IsTouching) OnUserTap();
        if (IsAnimating && !activeAnimations.Exists(static one => one.Sequence!.IsActive)) Clear();
    }

    public void OnUserTap()
    {
        // Loops by index, here and below: an animation that ends may start another one, which changes the list.
        for (int i = 0; i < activeAnimations.Count; i++)
            if (activeAnimations[i] is { Sequence.IsActive: true, AllowSkip: true } one) one.SkipAction?.Invoke();
        if (!IsDimPersistent) effectsLayerScreenDim.ForceRemoveScreenDim();
    }

    void OnScreenChanging()
    {
        (olderAnimationCount, olderSequenceCount) = (activeAnimations.Count, killThisOnScreenChange.Count);
        Raiser?.UnraiseAll();
    }

    /// Completes the animations of the previous screen. Those that the new screen has already started continue.
    void OnScreenChanged()
    {
        var begun = activeAnimations.Skip(olderAnimationCount).ToHashSet();
        Complete(one => !one.PersistOnScreenChange && !begun.Contains(one));
        foreach (var sequence in killThisOnScreenChange.Take(olderSequenceCount)) sequence.Kill();
        killThisOnScreenChange.RemoveRange(0, olderSequenceCount);
        olderSequenceCount = 0;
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
