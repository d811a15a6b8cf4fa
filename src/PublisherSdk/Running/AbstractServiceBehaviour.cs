namespace Aldervane;

public abstract class AbstractServiceBehaviour(IEngineFacade engineFacade) : IServiceBehaviour
{
    protected IEngineFacade EngineFacade { get; } = engineFacade;

    public abstract int Priority();
    public virtual void OnStart() { }
    public virtual void OnFrame() { }
    public virtual void OnFocusChanged(bool hasFocus) { }
    public virtual void OnPauseChanged(bool paused) { }
    public virtual void OnQuit() { }
}
