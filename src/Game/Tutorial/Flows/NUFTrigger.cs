namespace Hollyrest;

/// What starts a flow, or ends it early.
public abstract class NUFTrigger
{
    public string Name { get; private set; } = "";
    public bool IsEarlyExitTrigger { get; set; }
    protected bool IsRegistered { get; set; }

    /// Its flow runs beside others.
    public virtual bool IsParallelTrigger => false;

    public virtual void LoadData(Dictionary<string, object?> jsonData) => Name = jsonData.GetString("name", Name);

    public abstract void RegisterTrigger(NUFFlow flow);
    public abstract void UnregisterTrigger(NUFFlow flow);

    /// The same for each call, so that it can be taken out again.
    protected Action GetRegisterAction(NUFFlow flow) => IsParallelTrigger ? flow.OnParalellTriggered : IsEarlyExitTrigger ? flow.OnEarlyExitTriggered : flow.OnFlowTriggered;
}
