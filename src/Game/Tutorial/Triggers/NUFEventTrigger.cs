namespace Hollyrest;

/// Base of triggers that fire with an event of the game.
public abstract class NUFEventTrigger(NUFEvent awaited) : NUFTrigger
{
    protected override void Listen(NUFFlow flow) => EventManager.AddListener(awaited, GetRegisterAction(flow));
    protected override void StopListening(NUFFlow flow) => EventManager.RemoveListener(awaited, GetRegisterAction(flow));
}
