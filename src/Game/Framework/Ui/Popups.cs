using System.Numerics;

namespace Hollyrest;

/// The popups of one layer: open ones, replaced ones that are going to return, and queued ones.
public sealed class Popups(SceneObject layer)
{
    public const float DefaultOpenPopupDuration = 0.4f, SlowOpenPopupDuration = 0.83f;
    internal const float CloseDuration = 0.25f, SmallScale = 0.1f;

    static bool isInDesignScreen;

    readonly List<ScreenData> openPopups = [], stackedPopups = [], queuedPopups = [];

    /// The popups whose close animation is running.
    readonly HashSet<SceneObject> leaving = [];

    readonly PanelFactory panels = new(layer);

    internal static PopupSettings Settings => Templates.Read<PopupSettings>("PopupSettings") ?? new();

    /// Whether the player is designing a garden, over which popups don't blur the background.
    public static bool IsInDesignScreen
    {
        get => isInDesignScreen;
        set
        {
            isInDesignScreen = value;
            PopupScrim.ShuffleBlurLayer();
        }
    }

    public int Count => openPopups.Count;

    /// Names of the open popups, the top one last.
    public IEnumerable<string> Names => openPopups.Select(static entry => entry.Path);

    /// Whether any popup is open, replaced or queued.
    public bool HasOpenOrQueued => Count + stackedPopups.Count + queuedPopups.Count > 0;

    /// The data of all open, replaced and queued popups.
    public IEnumerable<T> Data<T>() => openPopups.Concat(stackedPopups).Concat(queuedPopups).Select(static entry => entry.Data).OfType<T>();

    public SceneObject? Top => TopEntry?.Instance.OrNull();

    /// Whether a popup is on its way in or out.
    public bool IsMoving => leaving.Count > 0 || TopEntry?.Panel is { IsAnimating: true };

    ScreenData? TopEntry => openPopups.Get(Count - 1);

    public SceneObject? OpenOnTop(string name, object? data = null, Action<SceneObject?>? onOpen = null) => Open(new(name, data, onOpen));

    /// Replaces the top popup, which opens again afterwards if its content is still valid.
    public SceneObject? Push(string name, object? data = null, Action<SceneObject?>? onOpen = null)
    {
        if (TopEntry is { } top)
        {
            top.InstanceData = top.Panel?.Save();
            Close(top);
            top.Below = [.. openPopups];
            if (top.Panel is not { CanReopen: false }) stackedPopups.Add(top);
        }
        return Open(new(name, data, onOpen));
    }

    /// Queues a popup until no other is open; PopupPriority decides the order. The popup is skipped if isStillDue returns false by then.
    public void Queue(string name, object? data = null, Action<SceneObject?>? onOpen = null, Func<bool>? isStillDue = null)
    {
        queuedPopups.Add(new(name, data, onOpen) { IsStillDue = isStillDue });
        queuedPopups.InsertionSort(static (a, b) => PopupPriority.GetPopupPriority(b.Path).CompareTo(PopupPriority.GetPopupPriority(a.Path)));
    }

    public SceneObject? Message(string name, object? data) => OpenOnTop(name, data);

    /// Reopens a replaced popup once those that were opened after it are closed, or opens the next queued one if no popup is open. Called every frame.
    public void Cycle()
    {
        // A popup that other code has destroyed would block the queue.
        openPopups.RemoveAll(static entry => !entry.Instance.Exists());
        if ((CanReopenStackedPopup ? stackedPopups.PopLast() : Count == 0 ? TakeFromQueue() : null) is { } next) Open(next);
    }

    ScreenData? TakeFromQueue()
    {
        while (queuedPopups.PopLast() is { } next)
            if (next.IsStillDue?.Invoke() != false) return next;
        return null;
    }

    bool CanReopenStackedPopup => stackedPopups is [.., var last] && openPopups.TrueForAll(last.Below.Contains);

    public void CloseCurrent()
    {
        if (TopEntry is { } top) Close(top);
    }

    public void ClearStack()
    {
        while (Count > 0) CloseCurrent();
    }

    /// Closes all popups before the player is taken to a screen, including replaced ones, which would reopen above it. Popups that the tutorial waits for are
    /// queued again.
    public void Leave()
    {
        foreach (var left in openPopups.Concat(stackedPopups).Where(static entry => entry.Panel is { IsNeededByTutorial: true }).ToArray())
            Queue(left.Path, left.Data, left.OnOpen);
        stackedPopups.Clear();
        ClearStack();
    }

    public T? GetOpenPopupOfType<T>() where T : class =>
        openPopups.Select(static entry => entry.Instance.OrNull()?.Get<T>()).FirstOrDefault(static popup => popup is not null);

    public bool HasOpenPopupOfType<T>() where T : class => GetOpenPopupOfType<T>() is not null;

    /// Hot reload: recreates the open popups after a template has changed.
    public void RecreateOpenPopups()
    {
        panels.Forget();
        foreach (var entry in openPopups.ToArray())
        {
            Close(entry);
            Open(entry);
        }
    }

    SceneObject? Open(ScreenData entry)
    {
        // A popup without a template never counts as open: the queue would wait for it for ever.
        if (panels.Make(entry.Path) is not { } instance) return null;
        TopEntry?.Tell(static panel => panel.Focus(false));
        openPopups.Add(entry);
        // A reused popup starts at the top of its lists; a replaced one keeps its scroll position.
        if (entry.Instance is null)
            foreach (var list in instance.AllBelow<ScrollView>(inactive: true)) list.SetToTop();
        entry.Instance = instance;
        entry.Show();
        instance.SiblingIndex = int.MaxValue;
        SetTappable(instance, true);

        var opening = instance.Get<IPopupAnimation>()?.GetOpenTween() ?? GetDefaultOpenTween(instance);
        if (entry.Panel is { } panel)
        {
            SetTween(panel, opening);
            var scrim = panel.Object.Below<PopupScrim>() ?? panel.Add<PopupScrim>();
            scrim.Setup(layer, panel);
            scrim.OpenScrim((float)opening.TotalDuration);
        }
        entry.Tell(static panel => panel.Open());
        entry.Tell(static panel => panel.Focus(true));
        entry.InvokeOnOpen();
        EventManager.Invoke(EngineEvent.OnPanelOpened, instance);
        EventManager.Invoke(EngineEvent.OnPopupOpened, instance);
        return instance;
    }

    void Close(ScreenData entry)
    {
        openPopups.Remove(entry);
        if (entry.Instance is not { IsDestroyed: false } instance) { FocusTop(); return; }
        SetTappable(instance, false);
        var closing = instance.Get<IPopupAnimation>()?.GetCloseTween() ?? GetDefaultCloseTween(instance);
        if (entry.Panel is { } panel)
        {
            if (panel.Object.Below<PopupScrim>() is { } scrim) closing.Insert(0, scrim.CloseScrim((float)closing.TotalDuration));
            // A popup may be closed while it is still opening: both animations would change its scale.
            TweenUtils.SafeKill(panel.Sequence);
            SetTween(panel, closing);
        }
        leaving.Add(instance);
        var closed = new ScreenData(entry.Path) { Instance = instance };
        // OnKill covers a popup that is hidden while it closes, which ends the animation early.
        closing.Then(() => Remove(closed)).OnKill(() => MainThread.Post(() => Remove(closed)));
    }

    void Remove(ScreenData closed)
    {
        if (!leaving.Remove(closed.Instance!) || !closed.Instance.Exists()) return;
        closed.Panel?.Sequence = null;
        closed.Instance.ActiveSelf = false;
        closed.Tell(static panel => panel.Focus(false));
        closed.Tell(static panel => panel.Close());
        closed.Tell(static panel => panel.Clear());
        closed.Panel?.Object.Below<PopupScrim>(inactive: true)?.Hide();
        EventManager.Invoke(EngineEvent.OnPopupClosed, closed.Instance);
        panels.Release(closed.Instance);
        FocusTop();
    }

    void FocusTop() => TopEntry?.Tell(static panel => panel.Focus(true));

    /// A popup that is closing ignores taps.
    static void SetTappable(SceneObject instance, bool taps) => instance.GetOrAdd<CanvasGroup>().BlocksPointer = taps;

    /// The default open animation, which a popup's own animation can extend.
    public static Sequence GetDefaultOpenTween(SceneObject instance, float delay = 0, Vector3? startScale = null, bool slowOpen = false)
    {
        instance.LocalScale = startScale ?? new(SmallScale);
        return new Sequence().Insert(delay, instance.ScaleTo(instance.Get<PopupSize>()?.Fit() ?? 1, slowOpen ? SlowOpenPopupDuration : DefaultOpenPopupDuration)
            .Ease(slowOpen ? Settings.SlowOpenEase : Settings.SoftOpenEase));
    }

    /// The default close animation. Starts at the current scale, since the popup may still be opening.
    static Sequence GetDefaultCloseTween(SceneObject instance) => new Sequence().Append(instance.ScaleTo(SmallScale, CloseDuration).Ease(Settings.CloseEase));

    public static void SetTween(Panel panel, Sequence? sequence) => panel.Sequence = sequence;
}
