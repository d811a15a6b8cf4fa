using System.Collections;

namespace Hollyrest;

/// Base class of all screens and popups. Life cycle: SetData, Restore, Refresh, Open; at the end Close, Clear.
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

    /// Does slow work before the panel opens. The panel is inactive then, and SetData hasn't been called.
    public virtual void Prepare(object? data) { }

    public virtual void Open() { }
    public virtual void Close() { }

    /// Called with true when a popup becomes the top one, and with false when another opens above it or it has closed.
    public virtual void Focus(bool focused) { }

    public virtual void OnClosePressed() => EventManager.Invoke(InputEvent.OnClosePressed, Object);

    /// Closes a popup from code, as soon as it is on top: only the top popup can be closed, and the player may have to read another above it first.
    protected void CloseOnceOnTop() => CloseOnceOnTop(OnClosePressed);

    /// Like CloseOnceOnTop(), with a custom way of closing.
    protected void CloseOnceOnTop(Action close)
    {
        if (IsActiveAndEnabled) Run(WaitToClose(close));
    }

    IEnumerator WaitToClose(Action close)
    {
        while (CanvasManager.Instance?.TopPopup != Object) yield return null;
        close();
    }

    /// Receives the state that Save returned when the panel was hidden.
    public virtual void Restore(object? state) { }

    public virtual void HandleLink(string link) =>
        Log.LogError($"Trying to apply link {link} to Panel {Name} that doesn't have an implementation to it.", Log.Channel.Release);

    /// Whether the panel is waiting for a response. Until then, neither the back key nor a tap on the scrim closes it.
    public virtual bool IsWaiting => false;

    /// Whether a popup that PushPopup has replaced opens again afterwards. False for one whose content is outdated by then.
    public virtual bool CanReopen => true;

    /// Whether a tutorial step waits for this popup's buttons. Such a popup is queued again if navigation has closed it.
    public virtual bool IsNeededByTutorial => false;

    /// Handles the back key; true if the panel has used it.
    public virtual bool OnBackPressed() => false;

    public object Save() => new();

    public override void OnDisable()
    {
        TweenUtils.SafeKill(Sequence);
        Sequence = null;
    }
}

/// Base class of screens and popups with typed data, the counterpart of <see cref="Layout{T}"/>.
public abstract class Panel<T> : Panel
{
    /// The current data; the default value if there is none or it has another type.
    protected T? Shown { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        Shown = default;
        if (data is null || !SafeSet.CheckType(data, out T? shown)) return;
        Shown = shown;
        Take(shown!);
    }

    /// Called by SetData to show the new data.
    protected abstract void Take(T shown);

    public override void Clear()
    {
        base.Clear();
        Shown = default;
    }
}
