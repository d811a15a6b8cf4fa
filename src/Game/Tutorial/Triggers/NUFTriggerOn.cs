namespace Hollyrest;

/// Answers whenever something has happened in the game.
public abstract class NUFTriggerOn(NUFEvent awaited) : NUFTrigger
{
    protected override void Listen(NUFFlow flow) => EventManager.AddListener(awaited, GetRegisterAction(flow));
    protected override void StopListening(NUFFlow flow) => EventManager.RemoveListener(awaited, GetRegisterAction(flow));
}
