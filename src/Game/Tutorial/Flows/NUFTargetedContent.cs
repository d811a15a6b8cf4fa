using System.Collections;

namespace Hollyrest;

/// An action about something on the screen, which may still be on its way there.
public abstract class NUFTargetedContent : NUFDelayableContent
{
    /// After somebody has come back, so many seconds pass until his screen is filled and stands still.
    const double SecondsToSettle = 0.8;

    public string Target { get; protected set; } = "";

    protected static TutorialHighlight? TutorialHighlight => TargetUtils.TutorialHighlight;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Target = contentData.GetString("target");
    }

    /// Its name right now. Without one, there is nothing to do.
    protected virtual string? FindTarget() => Target;

    protected override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        while (IsPlayerElsewhere())
        {
            while (IsPlayerElsewhere()) yield return null;
            yield return Wait.Seconds(SecondsToSettle);
            // What still flies there may be what the lesson speaks of.
            while (EffectsLayerController.Controller is { IsAnimating: true }) yield return null;
        }
        if (FindTarget() is not { } found)
        {
            OnContentComplete();
            yield break;
        }
        Target = found;
        if (Target.Length > 0 && TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.Patience);
        EndDelay();
    }

    /// Whoever has left the screen of the lesson hears of it when he is back, and isn't held up meanwhile. Some of what it speaks of is on other screens, too.
    bool IsPlayerElsewhere() => Screen is not null && Here != Screen
        && (Here is null || (FindTarget() is { Length: > 0 } target && TargetUtils.FindUITarget(target) is null));

    protected UITarget? Look(bool showError = true) => CanvasManager.Instance?.FindUITarget(Target, showError);
}
