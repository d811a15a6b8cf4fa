using System.Diagnostics;

namespace Hollyrest;

/// Owns the 2D canvas with its screens and popups, and handles back navigation.
public class CanvasManager : Component
{
    internal const string CanvasLocation = "Canvas";

    readonly Dictionary<string, List<UITarget>> uiTargets = [];

    Popups popups = null!, errorPopups = null!;
    Screens screens = null!;

    public static CanvasManager? Instance => Engine.Get<CanvasManager>();

    public CanvasLayers Layers { get; private set; } = null!;

    /// While set, handles the back key instead of the open popup or screen.
    public Action? OnBackPressedHandler { get; set; }
    public bool DisableHardwareBack { get; set; }

    public bool IsTablet => Layers.IsTablet;
    public SceneObject PendingBlocker => Layers.PendingBlocker;

    public override void OnCreate()
    {
        Layers = CreateUtils.Create<CanvasLayers>(null, CanvasLocation)
            ?? throw new InvalidOperationException($"The game can't do without the template {CanvasLocation}.");
        float shift = Device.GetHeaderShift();
        Layers.Root.SizeDelta = new(0, shift);
        Layers.Root.LocalPosition = new(0, shift / 2);
        Window.Background = Styles.Get<Color>("paper");
        Pool.CreateGlobal(Layers.Pool.Object);
        DebugMenu.LoadDebugMenu(Layers.Root.Object);
        popups = new(Layers.Popups.Object);
        errorPopups = new(Layers.ErrorPopups.Object);
        screens = new(Layers.Screens.Object);
        screens.Begin();
        this.Listen(InputEvent.OnClosePressed, OnClosePressed);
        this.Listen(InputEvent.OnBackPressed, OnBackPressed);
        this.Listen(InputEvent.OnFooterPressed, OnFooterPressed);
        this.Listen(UIEvent.OnResolutionChanged, Rearrange);
        AddDebugEntries();
    }

    /// Lists and containers arrange their content only once, so a resized window needs a new layout pass.
    void Rearrange()
    {
        foreach (var panel in Layers.Object.AllBelow<Panel>(inactive: true))
        {
            SimpleContainer.Refresh([.. panel.Object.AllBelow<SimpleContainer>(inactive: true)]);
            panel.SetDirty();
        }
    }

    void AddDebugEntries()
    {
        DebugMenu.AddCommand("popup", name => OpenPopup(Known(name)));
        DebugMenu.AddCommand("screen", name => Transition(Known(name)));
        DebugMenu.AddButton("Tests/UI/RefreshScreen", () => TopScreen?.Get<Panel>()?.Refresh());
        DebugMenu.AddButton("Tests/UI/SetTopDirty", () => Top?.Get<Panel>()?.SetDirty());
        CanvasDebugEntries.AddTo(this);
        RewardDebugEntries.Add();

        static string Known(string? name) => Templates.Has(name ?? "") ? name! : throw new ArgumentException($"There is no template \"{name}\"");
    }

    public override void OnDestroy()
    {
        DebugMenu.Clear();
        Layers.OrNull()?.Object.Destroy();
        Pool.DestroyGlobal();
    }

    public override void OnUpdate()
    {
        // Queued popups wait while input is blocked: they might close again before the player has read them.
        if (blockingTaskCount == 0) popups.Cycle();
        errorPopups.Cycle();
        InputManager.IsScrolling |= IsAnyPopupMoving;
    }

    // ---- screens ----

    /// Opens a screen. onBack runs when the player has gone back from it, but not if the screen stack was cleared instead.
    public void Transition(string name, object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null, Action? onBack = null) =>
        screens.Transition(name, data, onOpen, sequence, onBack);

    public void Transition<T>(object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null, Action? onBack = null) where T : Panel =>
        Transition(typeof(T).Name, data, onOpen, sequence, onBack);

    /// <inheritdoc cref="Screens.Prepare"/>
    public void PrepareScreen(string name, object? data = null) => screens.Prepare(name, data);

    public void ClearScreenStack()
    {
        screens.ClearStack();
        EventManager.Invoke(EngineEvent.OnScreenStackPopped, null);
    }

    public bool StartGame()
    {
        screens.OnGameLoaded();
        return true;
    }

    public SceneObject? TopScreen => screens.Top;

    /// <inheritdoc cref="Screens.Place"/>
    public SceneObject? Place => screens.Place;

    public SceneObject? PreviousScreen => screens.Previous;
    public SceneObject? RootScreen => screens.Root;
    public int ScreensCount => screens.Count;
    public bool IsTopScreen(string name) => TopScreen?.Name == name;
    public bool IsTopScreen<T>() where T : Panel => IsTopScreen(typeof(T).Name);

    /// Whether the player is on the challenge feed.
    public static bool IsOnFeed => Instance?.IsTopScreen(Screens.LandingScreen) == true;

    /// The top popup, or else the top screen.
    public static SceneObject? Top => Instance is { } canvas ? canvas.TopPopup ?? canvas.TopScreen : null;

    // ---- popups ----

    public SceneObject? OpenPopup(string name, object? data = null, Action<SceneObject?>? onOpen = null) => popups.OpenOnTop(name, data, onOpen);
    public SceneObject? PushPopup(string name, object? data = null, Action<SceneObject?>? onOpen = null) => popups.Push(name, data, onOpen);
    public void QueuePopup(string name, object? data = null, Action<SceneObject?>? onOpen = null, Func<bool>? isStillDue = null) =>
        popups.Queue(name, data, onOpen, isStillDue);

    public SceneObject? OpenPopup<T>(object? data = null, Action<SceneObject?>? onOpen = null) where T : Panel => OpenPopup(typeof(T).Name, data, onOpen);
    public SceneObject? PushPopup<T>(object? data = null, Action<SceneObject?>? onOpen = null) where T : Panel => PushPopup(typeof(T).Name, data, onOpen);
    public void QueuePopup<T>(object? data = null, Action<SceneObject?>? onOpen = null, Func<bool>? isStillDue = null) where T : Panel =>
        QueuePopup(typeof(T).Name, data, onOpen, isStillDue);

    public SceneObject? TopPopup => errorPopups.Top ?? popups.Top;
    public bool IsTopPopup(string name) => TopPopup?.Name == name;
    public bool IsTopPopup<T>() where T : Panel => IsTopPopup(typeof(T).Name);
    public int PopupCount => popups.Count + errorPopups.Count;

    /// <inheritdoc cref="Popups.Names"/>
    public IEnumerable<string> OpenPopups => popups.Names;

    /// <inheritdoc cref="Popups.Data"/>
    public IEnumerable<T> PopupData<T>() => popups.Data<T>();

    public bool HasOpenOrQueuedPopup => popups.HasOpenOrQueued || errorPopups.HasOpenOrQueued;

    /// <inheritdoc cref="Popups.IsMoving"/>
    public bool IsAnyPopupMoving => popups.IsMoving || errorPopups.IsMoving;

    public int ErrorPopupCount => errorPopups.Count;

    public void CloseCurrentPopup() => (errorPopups.Count > 0 ? errorPopups : popups).CloseCurrent();
    public void CloseErrorPopup() => errorPopups.ClearStack();

    public void ClearPopupStack()
    {
        errorPopups.ClearStack();
        popups.ClearStack();
    }

    /// <inheritdoc cref="Popups.Leave"/>
    public void LeavePopups()
    {
        errorPopups.Leave();
        popups.Leave();
    }

    public T? GetOpenPopupOfType<T>() where T : class => errorPopups.GetOpenPopupOfType<T>() ?? popups.GetOpenPopupOfType<T>();
    public bool HasOpenPopupOfType<T>() where T : class => GetOpenPopupOfType<T>() is not null;

    public SceneObject? Message(object? data) => popups.Message("MessagePopup", data);
    public SceneObject? Message(string body) => Message(new Dictionary<string, object> { ["body"] = body });
    public SceneObject? Message(string title, string body, string button) =>
        Message(new Dictionary<string, object> { ["title"] = title, ["body"] = body, ["button"] = button });

    public SceneObject? ErrorMessage(object? data) => errorPopups.OpenOnTop("ErrorMessagePopup", data);

    /// Shows an error popup in debug builds only.
    public SceneObject? DebugMessage(string title, string body) =>
        BuildSettings.IsDebugBuild ? ErrorMessage(new Dictionary<string, object> { ["title"] = title, ["body"] = body }) : null;

    /// Hot reload: recreates the open screens and popups after a template has changed.
    public void RecreateOpenPanels()
    {
        screens.RecreateOpenScreens();
        popups.RecreateOpenPopups();
        errorPopups.RecreateOpenPopups();
    }

    // ---- input ----

    int blockingTaskCount;

    /// Blocks all input until the task ends, even with an exception: `await canvas.BlockInputWhile(Grow())`.
    public async Task BlockInputWhile(Task work)
    {
        ChangeBlockingTaskCount(+1);
        try { await work; }
        finally { if (this.Exists()) ChangeBlockingTaskCount(-1); }
    }

    void ChangeBlockingTaskCount(int change) => Layers.GlobalInputBlocker.SafeSetActive((blockingTaskCount += change) > 0);

    /// Opens a URL outside the game, in the system's browser or mail program. Tests replace it.
    public static Action<Uri> Browse { get; set; } = static page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });

    public void OpenWebView(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.LogError($"\"{url}\" is no address to open.", Log.Channel.Release);
            return;
        }
        try { Browse(address); }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            // Without a browser, the player can copy the address. Only its path is logged, and not the exception's message, since the query may hold a secret.
            Log.LogChannel($"{address.GetLeftPart(UriPartial.Path)} can't be opened: {exception.GetType().Name}", Log.Channel.Release);
            Message(new Dictionary<string, object>
            {
                ["title"] = StringConstants.NoBrowser, ["body"] = address.AbsoluteUri, ["showCloseButton"] = true,
                ["button"] = StringConstants.CopyAddress, ["buttonAction"] = () => { Clipboard.Text = address.AbsoluteUri; },
            });
        }
    }

    /// Set by a listener that has already handled the back key, so that OnBackPressed ignores it.
    public bool IsBackHandled { get; set; }

    void OnBackPressed(object? _)
    {
        if (IsBackHandled)
        {
            IsBackHandled = false;
            return;
        }
        // Counts the stack instead of checking Top: a screen whose template is missing has no object, but the player can still leave it.
        if (!Engine.IsRunning || DisableHardwareBack || blockingTaskCount > 0 || Top?.Name == Screens.LoadingScreen || PopupCount + ScreensCount == 0) return;
        if (OnBackPressedHandler is { } handler) handler();
        else if (TopPopup is { } popup) { if (!TryHandleBack(popup)) Leave(popup); }
        else if (screens.Count > 1) { if (!TryHandleBack(TopScreen)) screens.CloseCurrent(); }
        else if (IsTopScreen(Screens.LandingScreen)) EventManager.Invoke(EngineEvent.Quit);
        else if (!TryHandleBack(TopScreen))
        {
            ClearScreenStack();
            Transition(Screens.LandingScreen);
        }
    }

    /// An exception counts as not handled, so that the player can still leave the panel.
    static bool TryHandleBack(SceneObject? item)
    {
        try { return item?.Get<Panel>() is { } panel && (panel.IsWaiting || panel.OnBackPressed()); }
        catch (Exception exception)
        {
            Output.Exception(exception);
            return false;
        }
    }

    /// Closes a popup like its close button does, since some popups react to that or can't be dismissed.
    void Leave(SceneObject popup)
    {
        try
        {
            if (popup.Get<Panel>() is { } panel) panel.OnClosePressed();
            else CloseCurrentPopup();
        }
        catch (Exception exception)
        {
            Output.Exception(exception);
            CloseCurrentPopup();
        }
    }

    /// An error popup may lie above a popup that closes, so each stack is checked for its own top.
    void OnClosePressed(object? o)
    {
        if (!SafeSet.CheckType<SceneObject>(o, out var item, allowNull: true) || item is null) return;
        if (item == errorPopups.Top) errorPopups.CloseCurrent();
        else if (item == popups.Top) popups.CloseCurrent();
    }

    void OnFooterPressed(object? o)
    {
        string name = o?.ToString() ?? "";
        if (IsTopScreen(name) || (ScreensCount == 2 && RootScreen?.Name == name && TopScreen?.Get<IFooterHandler>() is { IsOverlay: true }))
        {
            TopScreen!.Get<IFooterHandler>()?.OnFooterPressed();
            return;
        }
        if (PopupCount > 0) CloseCurrentPopup();
        ClearScreenStack();
        Transition(name);
    }

    // ---- targets ----

    /// The latest target of a name wins, but the earlier ones are kept: a pooled row still has its old name for a moment.
    public void RegisterUITarget(UITarget target) => (uiTargets.GetValueOrDefault(target.Target) ?? (uiTargets[target.Target] = [])).Add(target);

    public void UnregisterUITarget(UITarget target) => uiTargets.GetValueOrDefault(target.Target)?.Remove(target);

    public bool UITargetExists(string name) => FindUITarget(name) is not null;

    public UITarget? FindUITarget(string name, bool showError = false)
    {
        var target = uiTargets.GetValueOrDefault(name)?.FindLast(static one => one.Exists());
        if (target is null && showError) Log.LogError("Unable to find UITarget " + name, Log.Channel.Release);
        return target;
    }

    public bool TryFindUITarget(string name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out UITarget? target) =>
        (target = FindUITarget(name)) is not null;

    /// Retries every second, for a target that is about to appear.
    public async Task<UITarget?> TryFindUITarget(string name, int retryAttempts)
    {
        for (; ; retryAttempts--)
        {
            if (FindUITarget(name) is { } target) return target;
            if (retryAttempts < 1) return null;
            await Tweens.After(1, static () => { }).Unscaled();
        }
    }
}
