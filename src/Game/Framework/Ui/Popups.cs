using System.Numerics;

namespace Hollyrest;

/// The popups of one layer: those that are open, those set aside to come back, and those that wait for their turn.
public sealed class Popups(SceneObject layer)
{
    public const float DefaultOpenPopupDuration = 0.4f, SlowOpenPopupDuration = 0.83f;
    internal const float CloseDuration = 0.25f, SmallScale = 0.1f;

    static bool isInDesignScreen;

    readonly List<ScreenData> openPopups = [], stackedPopups = [], queuedPopups = [];

    /// Those that play their way out.
    readonly HashSet<SceneObject> leaving = [];

    readonly PanelFactory panels = new(layer);

    internal static PopupSettings Settings => Templates.Read<PopupSettings>("PopupSettings") ?? new();

    /// Nothing is blurred over a garden that is being designed.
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

    /// The top one last.
    public IEnumerable<string> Names => openPopups.Select(static entry => entry.Path);

    /// With those that wait for their turn.
    public bool IsAnyToCome => Count + stackedPopups.Count + queuedPopups.Count > 0;

    /// What those that are open or still to come were given.
    public IEnumerable<T> Data<T>() => openPopups.Concat(stackedPopups).Concat(queuedPopups).Select(static entry => entry.Data).OfType<T>();

    public SceneObject? Top => TopEntry?.Instance.OrNull();

    /// Whether a popup is on its way in or out.
    public bool IsMoving => leaving.Count > 0 || TopEntry?.Panel is { IsAnimating: true };

    ScreenData? TopEntry => openPopups.Get(Count - 1);

    /// Over whatever is open.
    public SceneObject? OpenOnTop(string name, object? data = null, Action<SceneObject?>? onOpen = null) => Open(new(name, data, onOpen));

    /// In place of the top one, which comes back afterwards unless it is over by then.
    public SceneObject? Push(string name, object? data = null, Action<SceneObject?>? onOpen = null)
    {
        if (TopEntry is { } top)
        {
            top.InstanceData = top.Panel?.Save();
            Close(top);
            top.Below = [.. openPopups];
            if (top.Panel is not { ComesBack: false }) stackedPopups.Add(top);
        }
        return Open(new(name, data, onOpen));
    }

    /// Once nothing else is open, the most urgent first. One that is no longer due by then is left out.
    public void Queue(string name, object? data = null, Action<SceneObject?>? onOpen = null, Func<bool>? isStillDue = null)
    {
        queuedPopups.Add(new(name, data, onOpen) { IsStillDue = isStillDue });
        queuedPopups.InsertionSort(static (a, b) => PopupPriority.GetPopupPriority(b.Path).CompareTo(PopupPriority.GetPopupPriority(a.Path)));
    }

    public SceneObject? Message(string name, object? data) => OpenOnTop(name, data);

    /// Brings back what was set aside once all is closed that came since, and opens what waits when nothing is open. Called every frame.
    public void Cycle()
    {
        // One that someone else destroyed must not hold up the others.
        openPopups.RemoveAll(static entry => !entry.Instance.Exists());
        if ((IsTurnOfStack ? stackedPopups.PopLast() : Count == 0 ? TakeFromQueue() : null) is { } next) Open(next);
    }

    ScreenData? TakeFromQueue()
    {
        while (queuedPopups.PopLast() is { } next)
            if (next.IsStillDue?.Invoke() != false) return next;
        return null;
    }

    bool IsTurnOfStack => stackedPopups is [.., var last] && openPopups.TrueForAll(last.Below.Contains);

    public void CloseCurrent()
    {
        if (TopEntry is { } top) Close(top);
    }

    public void ClearStack()
    {
        while (Count > 0) CloseCurrent();
    }

    /// For whoever is led to a screen: what was set aside would come back over it. Only what a lesson waits for does.
    public void Leave()
    {
        foreach (var left in openPopups.Concat(stackedPopups).Where(static entry => entry.Panel is { IsAwaited: true }).ToArray())
            Queue(left.Path, left.Data, left.OnOpen);
        stackedPopups.Clear();
        ClearStack();
    }

    public T? GetOpenPopupOfType<T>() where T : class =>
        openPopups.Select(static entry => entry.Instance.OrNull()?.Get<T>()).FirstOrDefault(static popup => popup is not null);

    public bool HasOpenPopupOfType<T>() where T : class => GetOpenPopupOfType<T>() is not null;

    /// Makes those that are open anew, from templates that have changed.
    public void Renew()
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
        // Used again, it begins at its top. One that was set aside goes on where it was.
        if (entry.Instance is null)
            foreach (var list in instance.AllBelow<ScrollView>(inactive: true)) list.SetToTop();
        entry.Instance = instance;
        entry.Show();
        instance.SiblingIndex = int.MaxValue;
        SetTapped(instance, true);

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
        entry.AnnounceOpen();
        EventManager.Invoke(EngineEvent.OnPanelOpened, instance);
        EventManager.Invoke(EngineEvent.OnPopupOpened, instance);
        return instance;
    }

    void Close(ScreenData entry)
    {
        openPopups.Remove(entry);
        if (entry.Instance is not { IsDestroyed: false } instance) { FocusTop(); return; }
        SetTapped(instance, false);
        var closing = instance.Get<IPopupAnimation>()?.GetCloseTween() ?? GetDefaultCloseTween(instance);
        if (entry.Panel is { } panel)
        {
            if (panel.Object.Below<PopupScrim>() is { } scrim) closing.Insert(0, scrim.CloseScrim((float)closing.TotalDuration));
            // A popup closed while it still opens: the two would fight over its size.
            TweenUtils.SafeKill(panel.Sequence);
            SetTween(panel, closing);
        }
        leaving.Add(instance);
        var closed = new ScreenData(entry.Path) { Instance = instance };
        // Also when something hides the popup on its way out, which ends the animation early.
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
        panels.TakeBack(closed.Instance);
        FocusTop();
    }

    void FocusTop() => TopEntry?.Tell(static panel => panel.Focus(true));

    /// On its way out a popup takes no second tap.
    static void SetTapped(SceneObject instance, bool taps) => instance.GetOrAdd<CanvasGroup>().BlocksPointer = taps;

    /// The usual way in; a popup's own animation can build on it.
    public static Sequence GetDefaultOpenTween(SceneObject instance, float delay = 0, Vector3? startScale = null, bool slowOpen = false)
    {
        instance.LocalScale = startScale ?? new(SmallScale);
        return new Sequence().Insert(delay, instance.ScaleTo(instance.Get<PopupSize>()?.Fit() ?? 1, slowOpen ? SlowOpenPopupDuration : DefaultOpenPopupDuration)
            .Ease(slowOpen ? Settings.SlowOpenEase : Settings.SoftOpenEase));
    }

    /// From whatever size it has: it may be closed while it still opens.
    static Sequence GetDefaultCloseTween(SceneObject instance) => new Sequence().Append(instance.ScaleTo(SmallScale, CloseDuration).Ease(Settings.CloseEase));

    public static void SetTween(Panel panel, Sequence? sequence) => panel.Sequence = sequence;
}
