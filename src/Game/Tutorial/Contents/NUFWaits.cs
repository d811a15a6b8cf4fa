using System.Collections;
using Tollmere.Transactions;

namespace Hollyrest;

/// Goes on after so many seconds, or with the next frame.
public sealed class NUFWait : NUFDelayableContent
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => contentData.GetFloat("delay", 1);

    protected override IEnumerator WaitForDelay()
    {
        yield return Wait.Seconds(Delay);
        EndDelay();
    }
}

/// Goes on once something is so, which is asked every frame.
public abstract class NUFWaitUntil(Func<bool> isOver) : NUFDelayableContent
{
    protected override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        while (!isOver()) yield return null;
        EndDelay();
    }
}

/// What a popup leaves behind may still be on its way, such as the box of a new level.
public sealed class NUFWaitForPopups()
    : NUFWaitUntil(static () => CanvasManager.Instance is not ({ IsAnyPopupToCome: true } or { PendingBlocker.ActiveSelf: true }));

public sealed class NUFWaitForEffectsLayerAnimations() : NUFWaitUntil(static () => EffectsLayerController.Controller is not { IsAnimating: true });
public sealed class NUFWaitForEffectsLayerToAnimate() : NUFWaitUntil(static () => EffectsLayerController.Controller is { IsAnimating: true });

public sealed class NUFWaitWhileCanLevelUp() : NUFWaitUntil(static () => Engine.Get<UserLevelManager>() is not { CanLevelUp: true })
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => 0;
}

public sealed class NUFWaitForStorePopup() : NUFWaitUntil(static () => CanvasManager.Top?.Get<StorePopup>() is { IsAnimating: false })
{
    protected override float GetDelay(Dictionary<string, object?> contentData) => contentData.GetWritten("delay", 0f);
}

// ---- for something that others tell ----

/// Goes on with the frame after somebody has called End.
public abstract class NUFWaitToBeTold : NUFDelayableContent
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

public sealed class NUFWaitForEvent : NUFWaitToBeTold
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

/// Goes on when what was bought has flown into the purse, or nothing was bought after all. The store takes no taps meanwhile.
public sealed class NUFWaitForCurrencyAnimation : NUFWaitToBeTold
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

// ---- for something on the screen, while nothing can be pressed ----

public abstract class NUFWaitForMotion(float blockerTime) : NUFTargetedContent
{
    protected float Patience { get; private set; }

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Patience = contentData.GetFloat("timeout", TargetUtils.Patience);
    }

    protected sealed override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        var layer = TutorialHighlight;
        layer?.ToggleInputBlocker(true, blockerTime);
        try { yield return WaitForMotion(Loop.Now + Patience); }
        finally { layer.OrNull()?.ToggleInputBlocker(false); }
        EndDelay();
    }

    protected abstract IEnumerator WaitForMotion(double end);
}

public sealed class NUFWaitForPanelAnimation() : NUFWaitForMotion(blockerTime: 0)
{
    protected override IEnumerator WaitForMotion(double end)
    {
        if (TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.Patience);
        var panel = TargetUtils.FindUITarget(Target)?.Get<Panel>();
        while (panel.OrNull() is { IsAnimating: true } && Loop.Now < end) yield return null;
    }
}

/// Once the button is there, its purchase takes as long as it takes.
public sealed class NUFWaitForStoreButtonAnimation() : NUFWaitForMotion(blockerTime: -1)
{
    protected override IEnumerator WaitForMotion(double end)
    {
        while (!IsThere() && Loop.Now < end) yield return null;
        // Another one that stands in for it has as long to come.
        if (IsThere()) end = Loop.Now + Patience;
        while (TargetUtils.FindUITarget(Target) is null && Loop.Now < end) yield return null;
        var button = TargetUtils.Find<UITarget>(Target)?.Object.Above<StoreButton>();
        while (button.OrNull() is { IsAnimating: true }) yield return null;

        bool IsThere() => CanvasManager.Instance?.UITargetExists(Target) == true;
    }
}
