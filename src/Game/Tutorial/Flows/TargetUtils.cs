using System.Collections;

namespace Hollyrest;

/// Finds the UI targets that flows name.
public static class TargetUtils
{
    /// Timeout in seconds for a target to appear. The flow then continues without it.
    public const float TargetTimeout = 3;

    /// Limit for reroutes from target to target, which may be circular.
    const int MaxReroutes = 8;

    public static TutorialHighlight? TutorialHighlight => CanvasManager.Instance?.Layers.Tutorial.OrNull();

    /// Finds a target by its name, or the one to which it is rerouted.
    public static UITarget? FindUITarget(string? uiTarget)
    {
        for (int i = 0; i < MaxReroutes && !string.IsNullOrEmpty(uiTarget); i++)
        {
            var found = CanvasManager.Instance?.FindUITarget(uiTarget);
            if (found is not NUFTarget { RerouteTooltipParent: { Length: > 0 } next }) return found;
            uiTarget = next;
        }
        return null;
    }

    /// Finds a component on the target itself, without reroutes. A missing target is logged.
    public static T? Find<T>(string target) where T : class => CanvasManager.Instance?.FindUITarget(target, showError: true)?.Get<T>();

    /// Waits until the target exists or the time is up. Input is blocked meanwhile, but no longer than TutorialHighlight.MaxBlockerTime.
    public static IEnumerator WaitForTarget(string? target, float waitForTargetFailsafe)
    {
        var layer = TutorialHighlight;
        layer?.ToggleInputBlocker(true);
        try
        {
            for (float waited = 0; waited < waitForTargetFailsafe && FindUITarget(target) is null; waited += Loop.Delta) yield return null;
            if (string.IsNullOrEmpty(target)) Log.LogError($"targeted content has no target {target}", Log.Channel.NUF);
        }
        finally { layer.OrNull()?.ToggleInputBlocker(false); }
    }
}
