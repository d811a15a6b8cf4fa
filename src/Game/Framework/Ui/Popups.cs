using System.Numerics;

namespace Hollyrest.Framework.Ui;

/// The popups of one layer: those that are open, those set aside to come back, and those that wait for their turn.
public sealed class Popups(SceneObject layer)
{
    public const float DefaultOpenPopupDuration = 0.4f, SlowOpenPopupDuration = 0.83f;
    const float CloseDuration = 0.25f, SmallScale = 0.1f;

    static bool isInDesignScreen;

    readonly List<ScreenData> openPopups = [], stackedPopups = [], queuedPopups = [];
    readonly PanelFactory panels = new(layer, "UI/Popups/");

    static PopupSettings Settings => Templates.Read<PopupSettings>("Settings/PopupSettings") ?? new();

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
    public SceneObject? Top => TopEntry?.Instance.OrNull();

    ScreenData? TopEntry => openPopups.Get(Count - 1);

    /// Over whatever is open.
    public SceneObject? OpenOnTop(string name, object? data = null, Action<SceneObject?>? onOpen = null) => Open(new(name, data, onOpen));

    /// In place of the top one, which comes back afterwards.
    public SceneObject? Push(string name, object? data = null, Action<SceneObject?>? onOpen = null)
    {
        if (TopEntry is { } top)
        {
            top.InstanceData = top.Panel?.Save();
            Close(top);
            stackedPopups.Add(top);
        }
        return Open(new(name, data, onOpen));
    }

    /// Once nothing else is open, the most urgent first.
    public void Queue(string name, object? data = null, Action<SceneObject?>? onOpen = null)
    {
        queuedPopups.Add(new(name, data, onOpen));
        queuedPopups.InsertionSort(static (a, b) => PopupPriority.GetPopupPriority(b.Path).CompareTo(PopupPriority.GetPopupPriority(a.Path)));
    }

    public SceneObject? Message(string name, object? data) => OpenOnTop(name, data);

    /// Opens the next waiting popup when nothing is open. Called every frame.
    public void Cycle()
    {
        if (Count == 0 && (stackedPopups.PopLast() ?? queuedPopups.PopLast()) is { } next) Open(next);
    }

    public void CloseCurrent()
    {
        if (TopEntry is { } top) Close(top);
    }

    public void ClearStack()
    {
        while (Count > 0) CloseCurrent();
    }

    public T? GetOpenPopupOfType<T>() where T : class =>
        openPopups.Select(static entry => entry.Instance.OrNull()?.Get<T>()).FirstOrDefault(static popup => popup is not null);

    public bool HasOpenPopupOfType<T>() where T : class => GetOpenPopupOfType<T>() is not null;

    SceneObject? Open(ScreenData entry)
    {
        // A popup without a template never counts as open: the queue would wait for it for ever.
        if (panels.Make(entry.Path) is not { } instance) return null;
        TopEntry?.Panel?.Focus(false);
        openPopups.Add(entry);
        entry.Instance = instance;
        var panel = entry.Panel;
        if (panel is not null)
        {
            panel.SetData(entry.Data);
            panel.Restore(entry.InstanceData);
            panel.Refresh();
        }
        instance.ActiveSelf = true;
        instance.SiblingIndex = int.MaxValue;
        SetTapped(instance, true);

        var opening = instance.Get<IPopupAnimation>()?.GetOpenTween() ?? GetDefaultOpenTween(instance);
        if (panel is not null)
        {
            SetTween(panel, opening);
            var scrim = panel.Object.Below<PopupScrim>() ?? panel.Add<PopupScrim>();
            scrim.Setup(layer, panel);
            scrim.OpenScrim((float)opening.TotalDuration);
            panel.Open();
            panel.Focus(true);
        }
        entry.OnOpen?.Invoke(instance);
        EventManager.Invoke(EngineEvent.OnPanelOpened, instance);
        EventManager.Invoke(EngineEvent.OnPopupOpened, instance);
        return instance;
    }

    void Close(ScreenData entry)
    {
        openPopups.Remove(entry);
        if (!entry.Instance.Exists()) { FocusTop(); return; }
        var instance = entry.Instance;
        var panel = entry.Panel;
        SetTapped(instance, false);
        var closing = instance.Get<IPopupAnimation>()?.GetCloseTween() ?? GetDefaultCloseTween(instance);
        if (panel?.Object.Below<PopupScrim>() is { } scrim) closing.Insert(0, scrim.CloseScrim((float)closing.TotalDuration));
        if (panel is not null)
        {
            // A popup closed while it still opens: the two would fight over its size.
            TweenUtils.SafeKill(panel.Sequence);
            SetTween(panel, closing);
        }
        closing.Then(() => Remove(instance, panel));
    }

    void Remove(SceneObject instance, Panel? panel)
    {
        if (!instance.Exists()) return;
        if (panel is not null) panel.Sequence = null;
        instance.ActiveSelf = false;
        panel?.Focus(false);
        panel?.Close();
        panel?.Clear();
        EventManager.Invoke(EngineEvent.OnPopupClosed, instance);
        panels.TakeBack(instance);
        FocusTop();
    }

    void FocusTop() => TopEntry?.Panel?.Focus(true);

    static void SetTapped(SceneObject instance, bool taps)
    {
        if (instance.Get<CanvasGroup>() is { } group) group.BlocksPointer = taps;
    }

    /// The usual way in; a popup's own animation can build on it.
    public static Sequence GetDefaultOpenTween(SceneObject instance, float delay = 0, Vector3? startScale = null, bool slowOpen = false)
    {
        instance.LocalScale = startScale ?? new(SmallScale);
        return new Sequence().Insert(delay, instance.ScaleTo(1, slowOpen ? SlowOpenPopupDuration : DefaultOpenPopupDuration)
            .Ease(slowOpen ? Settings.SlowOpenEase : Settings.SoftOpenEase));
    }

    static Sequence GetDefaultCloseTween(SceneObject instance)
    {
        instance.LocalScale = Vector3.One;
        return new Sequence().Append(instance.ScaleTo(SmallScale, CloseDuration).Ease(Settings.CloseEase));
    }

    public static void SetTween(Panel panel, Sequence? sequence) => panel.Sequence = sequence;
}
