using System.Collections;

namespace Hollyrest;

/// Finds what a tutorial speaks of.
public static class TargetUtils
{
    /// So many seconds a lesson waits for something to appear before it goes on without it.
    public const float Patience = 3;

    /// Names that lead on in a circle lead nowhere.
    const int MostReroutes = 8;

    public static TutorialHighlight? TutorialHighlight => CanvasManager.Instance?.Layers.Tutorial.OrNull();

    /// The one that stands in for it, where there is one.
    public static UITarget? FindUITarget(string? uiTarget)
    {
        for (int i = 0; i < MostReroutes && !string.IsNullOrEmpty(uiTarget); i++)
        {
            var found = CanvasManager.Instance?.FindUITarget(uiTarget);
            if (found is not NUFTarget { RerouteTooltipParent: { Length: > 0 } next }) return found;
            uiTarget = next;
        }
        return null;
    }

    /// What stands under the name itself. The log says when nothing does.
    public static T? Find<T>(string target) where T : class => CanvasManager.Instance?.FindUITarget(target, showError: true)?.Get<T>();

    /// Nothing can be pressed meanwhile, for a moment at most.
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
