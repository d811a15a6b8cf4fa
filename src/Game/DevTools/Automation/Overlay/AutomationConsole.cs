namespace Aldervane.Torvane;

/// Console commands that play tests in the running game. `test FILE` plays a test; `steps FILE` opens it for editing first, and `test` without a file then
/// plays the edited one.
public static class AutomationConsole
{
    static TorvaneEditCommandPanel? steps;
    static TorvaneUserFeedback? feedback;

    /// Called after every start and restart of the game, since a restart clears the console's commands.
    public static void Add()
    {
        if (!BuildSettings.IsDebugBuild || CanvasManager.Instance?.Layers.Root.Object is not { } top) return;
        steps = CreateUtils.Create<TorvaneEditCommandPanel>(top, nameof(TorvaneEditCommandPanel));
        if (AutomationConfigProvider.GetCustomTestSetting("frameMarker") is not null) AddMarker(top);
        DebugMenu.AddCommand("test", static file => With(file, Play));
        DebugMenu.AddCommand("steps", static file => With(file, static test => steps!.Show(test)));
    }

    static void AddMarker(SceneObject top)
    {
        var place = SceneObject.Flat("frame marker", top).Rectangle!;
        (place.AnchorMin, place.AnchorMax, place.Pivot, place.SizeDelta) = (new(0, 0), new(1, 0), new(0.5f, 0), new(0, 12));
        place.Object.Add<FrameSynchMarkerVisual>();
    }

    static void With(string? file, Action<TorvaneTest> act)
    {
        if (DebugMenu.IsActive) DebugMenu.ToggleDebug(null);
        try
        {
            if ((string.IsNullOrEmpty(file) ? steps?.Test : TestScript.Load(file)) is { } test) act(test);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Error($"The test can't be read: {exception.Message}");
        }
    }

    static void Play(TorvaneTest test)
    {
        steps!.Dismiss();
        if (!feedback.Exists()) feedback = CreateUtils.Create<TorvaneUserFeedback>(steps.Object.Parent, nameof(TorvaneUserFeedback));
        var runner = new SceneObject("test").Add<TorvaneTestRunner>();
        runner.OnTestFinished += runner.Object.Destroy;
        runner.Play(test);
    }
}
