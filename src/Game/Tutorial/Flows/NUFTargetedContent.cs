using System.Collections;

namespace Hollyrest;

/// An action about something on the screen, which may still be on its way there.
public abstract class NUFTargetedContent : NUFDelayableContent
{
    public string Target { get; protected set; } = "";

    /// Names the target when it begins.
    protected Func<string>? GetTargetFunc { get; set; }

    protected static TutorialHighlight? TutorialHighlight => TargetUtils.TutorialHighlight;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Target = contentData.GetString("target");
    }

    protected override IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        if ((Target.Length > 0 || GetTargetFunc is not null) && Engine.Get<CanvasManager>()?.FindUITarget(Target) is null) yield return WaitForTarget();
        EndDelay();
    }

    IEnumerator WaitForTarget()
    {
        if (GetTargetFunc is not null) Target = GetTargetFunc();
        if (TargetUtils.FindUITarget(Target) is null) yield return TargetUtils.WaitForTarget(Target, TargetUtils.Patience);
    }
}
