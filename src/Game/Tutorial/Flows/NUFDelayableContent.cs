using System.Collections;

namespace Hollyrest;

/// An action that begins after a while.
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

    /// What overrides the wait ends with it.
    protected void EndDelay()
    {
        if (!HasCompleted) OnDelayComplete();
    }

    /// What it does, and says in the end that it is complete.
    protected virtual void OnDelayComplete() => OnContentComplete();

    public override void Cleanup()
    {
        base.Cleanup();
        inProgressDelay?.Stop();
    }
}
