namespace Hollyrest;

/// What starts a flow, or ends it early.
public abstract class NUFTrigger
{
    bool isRegistered;

    public string Name { get; private set; } = "";
    public bool IsEarlyExitTrigger { get; set; }

    /// Its flow runs beside others.
    public virtual bool IsParallelTrigger => false;

    public virtual void LoadData(Dictionary<string, object?> jsonData) => Name = jsonData.GetString("name", Name);

    /// A flow that starts again is still being listened for.
    public void RegisterTrigger(NUFFlow flow)
    {
        if (isRegistered) return;
        isRegistered = true;
        Listen(flow);
    }

    public virtual void UnregisterTrigger(NUFFlow flow)
    {
        if (!isRegistered) return;
        isRegistered = false;
        StopListening(flow);
    }

    protected abstract void Listen(NUFFlow flow);
    protected abstract void StopListening(NUFFlow flow);

    /// The same for each call, so that it can be taken out again.
    protected Action GetRegisterAction(NUFFlow flow) =>
        IsParallelTrigger ? flow.OnParalellTriggered : IsEarlyExitTrigger ? flow.OnEarlyExitTriggered : flow.OnFlowTriggered;
}
