using System.Collections;

namespace Hollyrest;

/// The navigation stack of screens. Only the top one shows.
public sealed class Screens
{
    public const string LoadingScreen = "LoadingScreen", LandingScreen = "ChallengeFeedScreen";

    readonly List<ScreenData> stack = [];
    readonly PanelFactory panels;
    readonly ScreenFrame? frame;

    public Screens(SceneObject layer)
    {
        panels = new(layer);
        frame = layer.Above<ScreenFrame>();
    }

    /// Opens the first screen. Separate from the constructor, because listeners ask the canvas for its top screen as soon as this one opens.
    public void Begin() => Transition(LoadingScreen);

    public int Count => stack.Count;
    public SceneObject? Top => InstanceAt(Count - 1);
    public SceneObject? Previous => InstanceAt(Count - 2);
    public SceneObject? Root => InstanceAt(0);

    /// The topmost screen that isn't an overlay, such as an open letter or a garden's page.
    public SceneObject? Place => stack.FindLast(static entry => !IsOverlay(entry))?.Instance.OrNull();

    SceneObject? InstanceAt(int index) => stack.Get(index)?.Instance.OrNull();
    static bool IsOverlay(ScreenData entry) => entry.Instance.OrNull()?.Get<IFooterHandler>() is { IsOverlay: true };

    public void Transition(string name, object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null, Action? onBack = null)
    {
        if (stack.Count > 0) Hide(stack[^1]);
        var entry = new ScreenData(name, data, onOpen, sequence) { OnBack = onBack };
        stack.Add(entry);
        entry.Instance = panels.Make(name);
        Show(entry);
        if (entry.Panel is { } panel) panel.Sequence = sequence ?? new Sequence().Paused();
        entry.Tell(static panel => panel.Open());
        entry.InvokeOnOpen();
        EventManager.Invoke(EngineEvent.OnPanelOpened, entry.Instance);
        entry.Panel?.Sequence?.Play();
        if (!IsOverlay(entry)) CanvasManager.Instance?.Run(RaiseTransitionComplete(entry));
    }

    /// Creates a screen ahead of time, so that less work is left for the frame in which it opens.
    public void Prepare(string name, object? data) => panels.Prepare(name, data);

    static IEnumerator RaiseTransitionComplete(ScreenData entry)
    {
        while (entry.Sequence is { IsPlaying: true }) yield return null;
        EventManager.Invoke(UIEvent.OnScreenTransitionComplete, entry);
    }

    void Show(ScreenData entry, bool isUncovered = false)
    {
        frame?.Hold(entry.Instance);
        EventManager.Invoke(EngineEvent.OnScreenChanging, entry.Instance);
        if (isUncovered) entry.Uncover();
        else entry.Show();
        EventManager.Invoke(EngineEvent.OnScreenChanged, entry.Instance);
    }

    static void Hide(ScreenData entry)
    {
        entry.InstanceData = entry.Panel?.Save();
        entry.Instance.SafeSetActive(false);
    }

    /// Back to the screen before this one, which shows again as it was.
    public void CloseCurrent()
    {
        if (Count < 2) return;
        var left = stack[^1];
        bool layOver = IsOverlay(left);
        CloseTop();
        Show(stack[^1], layOver);
        left.InvokeOnBack();
    }

    public void CloseTop()
    {
        if (stack.PopLast() is { } entry) Leave(entry);
    }

    void Leave(ScreenData entry)
    {
        Hide(entry);
        entry.Tell(static panel => panel.Close());
        ReleasePanel(entry);
    }

    void ReleasePanel(ScreenData entry)
    {
        entry.Tell(static panel => panel.Clear());
        panels.Release(entry.Instance);
    }

    public void ClearStack()
    {
        while (Count > 0) CloseTop();
    }

    /// Hot reload: creates all screens anew from changed templates. Close isn't called, since the player hasn't left them: a garden stays open.
    public void RecreateOpenScreens()
    {
        panels.Forget();
        foreach (var entry in stack)
        {
            Hide(entry);
            ReleasePanel(entry);
            entry.Instance = panels.Make(entry.Path);
            entry.Instance.SafeSetActive(false);
        }
        if (Count == 0) return;
        Show(stack[^1]);
        stack[^1].Tell(static panel => panel.Open());
    }

    public void OnGameLoaded()
    {
        ClearStack();
        Transition(LandingScreen);
    }
}
