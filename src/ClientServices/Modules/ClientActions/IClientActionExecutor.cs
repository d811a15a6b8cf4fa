namespace Kinloft.Client.Services;

public interface IClientActionExecutor;

/// Does on the device what an action of this kind will do on the server.
public interface IClientActionExecutor<TAction> : IClientActionExecutor where TAction : ClientAction
{
    void Execute(TAction clientAction);
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class ClientActionExecutorAttribute : Attribute
{
    public bool ManuallyRegistered { get; set; }
}
