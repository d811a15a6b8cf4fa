namespace Hollyrest;

/// Takes every tap while something is pending. Only what takes longer dims the view below and shows that it goes on.
public class PendingBlocker : Component
{
    const float SpinnerDelay = 0.3f, SpinnerSeconds = 0.4f;

    readonly ToggleAlpha toggleAlpha = null!;
    readonly LoadingAnimation loadingAnimation = null!;

    Sequence? smoothBlockSequence;
    Task? pending;

    public bool IsBlocking => Object.ActiveSelf;

    /// Lets taps through while it fades.
    CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    public override void OnDisable() => TweenUtils.SafeKill(smoothBlockSequence);

    /// Ends with the work, however that ends: `await pendingBlocker.While(Load())`. Of several works the last one counts.
    public async Task While(Task work)
    {
        pending = work;
        Block(true);
        try { await work; }
        finally { if (this.Exists() && pending == work) Block(false); }
    }

    /// Gives what the work has brought.
    public async Task<T> While<T>(Task<T> work)
    {
        await While((Task)work);
        return await work;
    }

    /// After so many seconds the player sees that he has to wait.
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

    /// The scrim first, and then the flower grows out of it or shrinks away. What is below can be tapped as soon as it does.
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

    /// Takes the taps, and nothing is seen of it.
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
