using System.Collections;

namespace Hollyrest;

/// The base of every screen and popup. They hear, in this order: SetData, Restore, Refresh, Open; and at the end Close, Clear.
public class Panel : Layout
{
    public enum CacheSettings
    {
        Default,
        Always,
        /// Closed instances are destroyed, and the template is loaded anew each time.
        Never,
    }

    public CacheSettings Cache { get; set; }

    /// The animation that opens or closes the panel, while there is one.
    public Sequence? Sequence { get; set; }

    public virtual bool IsAnimating => Sequence is { IsPlaying: true };

    /// Makes ahead what would take long when the panel opens. It sleeps, and has no other data yet.
    public virtual void Prepare(object? data) { }

    public virtual void Open() { }
    public virtual void Close() { }

    /// A popup loses the focus to one that opens above it, and gets it back.
    public virtual void Focus(bool focused) { }

    public virtual void OnClosePressed() => EventManager.Invoke(InputEvent.OnClosePressed, Object);

    /// For a popup that closes by itself, after something took time. What has opened above it meanwhile is read first: only what lies on top can be closed.
    protected void CloseOnceOnTop() => CloseOnceOnTop(OnClosePressed);

    /// The same in another way than a tap would.
    protected void CloseOnceOnTop(Action close)
    {
        if (IsActiveAndEnabled) Run(WaitToClose(close));
    }

    IEnumerator WaitToClose(Action close)
    {
        while (CanvasManager.Instance?.TopPopup != Object) yield return null;
        close();
    }

    /// Takes what Save gave when the panel was set aside.
    public virtual void Restore(object? state) { }

    public virtual void HandleLink(string link) =>
        Log.LogError($"Trying to apply link {link} to Panel {Name} that doesn't have an implementation to it.", Log.Channel.Release);

    /// While an answer is waited for, neither the back key nor a tap beside a popup leaves it.
    public virtual bool IsWaiting => false;

    /// Whether it opens again once what has taken its place is closed. What is over by then doesn't.
    public virtual bool ComesBack => true;

    /// Whether a lesson goes on only with its buttons. Then it opens again also for somebody who was led away from it.
    public virtual bool IsAwaited => false;

    /// True when the panel has used the back key for itself.
    public virtual bool OnBackPressed() => false;

    public object Save() => new();

    public override void OnDisable()
    {
        TweenUtils.SafeKill(Sequence);
        Sequence = null;
    }
}

/// A screen or popup about one thing, as <see cref="Layout{T}"/> is a view of it.
public abstract class Panel<T> : Panel
{
    /// Nothing while the panel has no data, or data of another kind.
    protected T? Shown { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        Shown = default;
        if (data is null || !SafeSet.CheckType(data, out T? shown)) return;
        Shown = shown;
        Take(shown!);
    }

    /// Shows what the panel has just been handed.
    protected abstract void Take(T shown);

    public override void Clear()
    {
        base.Clear();
        Shown = default;
    }
}
