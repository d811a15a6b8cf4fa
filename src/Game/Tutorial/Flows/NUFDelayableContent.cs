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
        Delay = contentData.GetFloat("delay");
    }

    public override void ActivateContent()
    {
        base.ActivateContent();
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

    /// What it does. It says itself when that is complete.
    protected virtual void OnDelayComplete() { }

    public override void Cleanup()
    {
        base.Cleanup();
        inProgressDelay?.Stop();
    }
}
