using System.Collections;

namespace Hollyrest;

/// An action about something on the screen, which may still be on its way there.
public abstract class NUFTargetedContent : NUFDelayableContent
{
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
        if (FindTarget() is not { } found)
        {
            OnContentComplete();
            yield break;
        }
        Target = found;
        if (Target.Length > 0 && TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.Patience);
        EndDelay();
    }

    protected UITarget? Look(bool showError = true) => CanvasManager.Instance?.FindUITarget(Target, showError);
}
