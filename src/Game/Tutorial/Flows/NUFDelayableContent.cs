using System.Collections;

namespace Hollyrest;

public abstract class NUFDelayableContent : NUFContent
{
    Routine? inProgressDelay;

    /// In seconds.
    public float Delay { get; private set; }

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Delay = GetDelay(contentData);
    }

    protected virtual float GetDelay(Dictionary<string, object?> contentData) => contentData.GetFloat("delay");

    public override void ActivateContent()
    {
        base.ActivateContent();
        inProgressDelay?.Stop();
        inProgressDelay = NUFManager.Instance?.Run(WaitForDelay());
    }

    protected virtual IEnumerator WaitForDelay()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        EndDelay();
    }

    /// Overrides of WaitForDelay have to call this in the end.
    protected void EndDelay()
    {
        if (!HasCompleted) OnDelayComplete();
    }

    /// Performs the action, and calls OnContentComplete in the end.
    protected virtual void OnDelayComplete() => OnContentComplete();

    public override void Cleanup()
    {
        base.Cleanup();
        inProgressDelay?.Stop();
    }
}
