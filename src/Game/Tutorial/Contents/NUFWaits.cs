using System.Collections;
using Tollmere.Transactions;

namespace Hollyrest;

/// Waits for a number of seconds, or with 0 until the next frame.
public sealed class NUFWait : NUFDelayableContent
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => contentData.GetFloat("delay", 1);

    protected override IEnumerator WaitForDelay()
    {
        yield return Wait.Seconds(Delay);
        EndDelay();
    }
}

/// Base of waits that check a condition every frame.
public abstract class NUFWaitUntil(Func<bool> isOver) : NUFDelayableContent
{
    protected override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        while (!isOver()) yield return null;
        EndDelay();
    }
}

/// Also waits for queued popups, such as the one for the box of a new level.
public sealed class NUFWaitForPopups()
    : NUFWaitUntil(static () => CanvasManager.Instance is not ({ HasOpenOrQueuedPopup: true } or { PendingBlocker.ActiveSelf: true }));

public sealed class NUFWaitForEffectsLayerAnimations() : NUFWaitUntil(static () => EffectsLayerController.Controller is not { IsAnimating: true });
public sealed class NUFWaitForEffectsLayerToAnimate() : NUFWaitUntil(static () => EffectsLayerController.Controller is { IsAnimating: true });

public sealed class NUFWaitWhileCanLevelUp() : NUFWaitUntil(static () => Engine.Get<UserLevelManager>() is not { CanLevelUp: true })
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => 0;
}

public sealed class NUFWaitForStorePopup() : NUFWaitUntil(static () => CanvasManager.Top?.Get<StorePopup>() is { IsAnimating: false })
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => contentData.GetParsed("delay", 0f);
}

// ---- waits for events ----

/// Base of waits that end once Stop has been called, when their routine runs next.
public abstract class NUFWaitForSignal : NUFDelayableContent
{
    bool isWaiting;

    protected sealed override float GetDelay(Dictionary<string, object?> contentData) => 0;

    public sealed override void ActivateContent()
    {
        Stop();
        isWaiting = true;
        Listen();
        base.ActivateContent();
    }

    protected sealed override IEnumerator WaitForDelay()
    {
        while (isWaiting) yield return null;
        EndDelay();
    }

    public sealed override void Cleanup()
    {
        base.Cleanup();
        Stop();
    }

    protected void Stop()
    {
        if (!isWaiting) return;
        isWaiting = false;
        StopListening();
    }

    protected abstract void Listen();
    protected abstract void StopListening();
}

public sealed class NUFWaitForEvent : NUFWaitForSignal
{
    NUFEvent awaited;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        awaited = contentData.GetEnum("event", NUFEvent.PopupClosed);
    }

    protected override void Listen() => EventManager.AddListener(awaited, Stop);
    protected override void StopListening() => EventManager.RemoveListener(awaited, Stop);
}

/// Waits until the purchased currency has flown to the currency button, or the purchase has failed. The store's input is blocked meanwhile.
public sealed class NUFWaitForCurrencyAnimation : NUFWaitForSignal
{
    protected override void Listen()
    {
        EventManager.AddListener(GameEvent.OnCurrencyRewardAnimationEnded, Stop);
        EventManager.AddListener(UIEvent.OnStoreTransactionFinished, OnTransactionFinished);
        BlockStore(true);
    }

    protected override void StopListening()
    {
        EventManager.RemoveListener(GameEvent.OnCurrencyRewardAnimationEnded, Stop);
        EventManager.RemoveListener(UIEvent.OnStoreTransactionFinished, OnTransactionFinished);
        BlockStore(false);
    }

    void OnTransactionFinished(object? transaction)
    {
        if (transaction is not Transaction { Success: true }) Stop();
    }

    static void BlockStore(bool block) => CanvasManager.Instance?.GetOpenPopupOfType<StorePopup>()?.BlockInput(block);
}

// ---- waits for animations, with blocked input ----

public abstract class NUFWaitForAnimation(float blockerTime) : NUFTargetedContent
{
    protected float TimeoutSeconds { get; private set; }

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        TimeoutSeconds = contentData.GetFloat("timeout", TargetUtils.TargetTimeout);
    }

    protected sealed override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        var layer = TutorialHighlight;
        layer?.ToggleInputBlocker(true, blockerTime);
        try { yield return WaitForAnimation(Loop.Now + TimeoutSeconds); }
        finally { layer.OrNull()?.ToggleInputBlocker(false); }
        EndDelay();
    }

    protected abstract IEnumerator WaitForAnimation(double end);
}

public sealed class NUFWaitForPanelAnimation() : NUFWaitForAnimation(blockerTime: 0)
{
    protected override IEnumerator WaitForAnimation(double end)
    {
        if (TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.TargetTimeout);
        var panel = TargetUtils.FindUITarget(Target)?.Get<Panel>();
        while (panel.OrNull() is { IsAnimating: true } && Loop.Now < end) yield return null;
    }
}

/// Waits for the purchase animation of a store button. Only the wait for the button itself has a timeout.
public sealed class NUFWaitForStoreButtonAnimation() : NUFWaitForAnimation(blockerTime: -1)
{
    protected override IEnumerator WaitForAnimation(double end)
    {
        while (!IsThere() && Loop.Now < end) yield return null;
        // A target to which this one is rerouted has the same time to appear.
        if (IsThere()) end = Loop.Now + TimeoutSeconds;
        while (TargetUtils.FindUITarget(Target) is null && Loop.Now < end) yield return null;
        var button = TargetUtils.Find<UITarget>(Target)?.Object.Above<StoreButton>();
        while (button.OrNull() is { IsAnimating: true }) yield return null;

        bool IsThere() => CanvasManager.Instance?.UITargetExists(Target) == true;
    }
}
