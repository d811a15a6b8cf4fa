namespace Hollyrest;

/// Blocks all taps while a task is pending. After a delay it also dims the view and shows a loading animation.
public class PendingBlocker : Component
{
    const float SpinnerDelay = 0.3f, SpinnerSeconds = 0.4f;

    readonly ToggleAlpha toggleAlpha = null!;
    readonly LoadingAnimation loadingAnimation = null!;

    Sequence? smoothBlockSequence;
    Task? pending;

    public bool IsBlocking => Object.ActiveSelf;

    /// Controls whether taps are blocked, independently of the fade.
    CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    public override void OnDisable() => TweenUtils.SafeKill(smoothBlockSequence);

    /// Blocks taps until the task ends, even with an exception: `await pendingBlocker.While(Load())`. Of several tasks, the latest one decides.
    public async Task While(Task work)
    {
        pending = work;
        Block(true);
        try { await work; }
        finally { if (this.Exists() && pending == work) Block(false); }
    }

    public async Task<T> While<T>(Task<T> work)
    {
        await While((Task)work);
        return await work;
    }

    /// Blocks or releases taps. prependInterval is the delay in seconds before the loading animation appears.
    public void Block(bool block, float prependInterval = 0.5f)
    {
        DisableScrim();
        if (!block) return;
        BlockHidden();
        loadingAnimation.Object.LocalScale = System.Numerics.Vector3.One;
        loadingAnimation.Play();
        toggleAlpha.Play(true);
        toggleAlpha.Sequence?.PrependWait(prependInterval);
    }

    /// Fades the scrim in or out, followed by the loading animation. Taps get through as soon as the fade-out begins.
    public Sequence SmoothBlock(bool block)
    {
        TweenUtils.SafeKill(smoothBlockSequence);
        TweenUtils.SafeKill(toggleAlpha.Sequence);
        if (block) BlockHidden();
        Group.BlocksPointer = block;
        toggleAlpha.Play(block);
        var spinner = loadingAnimation.Object;
        smoothBlockSequence = new Sequence().Insert(0, toggleAlpha.Sequence).Insert(SpinnerDelay, spinner.ScaleTo(block ? 1 : 0, SpinnerSeconds));
        if (block)
        {
            loadingAnimation.SetInvisibleStartingState();
            smoothBlockSequence.Insert(SpinnerDelay, loadingAnimation.Play);
        }
        else smoothBlockSequence.Then(DisableScrim);
        return smoothBlockSequence;
    }

    /// Blocks taps without showing anything.
    public void BlockHidden(bool block = true) => Object.ActiveSelf = Group.BlocksPointer = block;

    public void DisableScrim()
    {
        TweenUtils.SafeKill(smoothBlockSequence);
        toggleAlpha.Set(false);
        loadingAnimation.Stop();
        BlockHidden(false);
    }

    public void DisableHiddenScrim() => BlockHidden(false);
    public void Clear() => DisableScrim();
}
