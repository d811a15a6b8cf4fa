using System.Collections;

namespace Hollyrest;

/// Base of actions on a UI target, which wait until the target exists.
public abstract class NUFTargetedContent : NUFDelayableContent
{
    /// Seconds until a screen is filled and stands still after the player has returned to it.
    const double SettleSeconds = 0.8;

    public string Target { get; protected set; } = "";

    protected static TutorialHighlight? TutorialHighlight => TargetUtils.TutorialHighlight;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Target = contentData.GetString("target");
    }

    /// Current name of the target. If it is null, the action is skipped.
    protected virtual string? FindTarget() => Target;

    protected override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        while (IsPlayerElsewhere())
        {
            while (IsPlayerElsewhere()) yield return null;
            yield return Wait.Seconds(SettleSeconds);
            // A reward that is still flying may be what the action is about.
            while (EffectsLayerController.Controller is { IsAnimating: true }) yield return null;
        }
        if (FindTarget() is not { } found)
        {
            OnContentComplete();
            yield break;
        }
        Target = found;
        if (Target.Length > 0 && TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.TargetTimeout);
        EndDelay();
    }

    /// Whether the player has left the step's screen, so that the action has to wait. A target that also exists on the current screen can be used there.
    bool IsPlayerElsewhere() => Screen is not null && Here != Screen
        && (Here is null || (FindTarget() is { Length: > 0 } target && TargetUtils.FindUITarget(target) is null));

    protected UITarget? Look(bool showError = true) => CanvasManager.Instance?.FindUITarget(Target, showError);
}
