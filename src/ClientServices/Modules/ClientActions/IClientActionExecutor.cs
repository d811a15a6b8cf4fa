namespace Kinloft.Client.Services;

public interface IClientActionExecutor;

/// Applies an action of one type on the device, as the server will do later.
public interface IClientActionExecutor<TAction> : IClientActionExecutor where TAction : ClientAction
{
    void Execute(TAction clientAction);
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class ClientActionExecutorAttribute : Attribute
{
    public bool ManuallyRegistered { get; set; }
}
