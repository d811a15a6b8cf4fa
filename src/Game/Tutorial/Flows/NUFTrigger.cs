namespace Hollyrest;

/// Base of the triggers that start a flow or end it early.
public abstract class NUFTrigger
{
    bool isRegistered;

    public string Name { get; private set; } = "";
    public bool IsEarlyExitTrigger { get; set; }

    public virtual bool IsParallelTrigger => false;

    public virtual void LoadData(Dictionary<string, object?> jsonData) => Name = jsonData.GetString("name", Name);

    /// Does nothing if the trigger is already registered, as when a flow starts again.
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

    /// Returns equal delegates for the same flow, so that the listener can be removed.
    protected Action GetRegisterAction(NUFFlow flow) =>
        IsParallelTrigger ? flow.OnParalellTriggered : IsEarlyExitTrigger ? flow.OnEarlyExitTriggered : flow.OnFlowTriggered;
}
