namespace Kinloft.Client.Services;

/// Registers event handlers and services, and unregisters them together when it is disposed.
public sealed class IsolatedScope : IDisposable
{
    readonly List<IDomainEventHandler> domainEventHandlers = [];
    readonly List<Action> unregisterSingletons = [];

    IsolatedScope() { }

    public static IsolatedScope Open() => new();

    public void RegisterDomainEventHandler<T>(IDomainEventHandler<T> handler)
    {
        domainEventHandlers.Add(handler);
        DomainEvents.RegisterDomainEventHandler(handler);
    }

    public void RegisterSingleton<T>(T service) where T : class
    {
        CommonServiceFactory.Register(service);
        unregisterSingletons.Add(CommonServiceFactory.Unregister<T>);
    }

    public void RegisterSingleton<T>() where T : class, new() => RegisterSingleton(new T());

    public void Dispose()
    {
        domainEventHandlers.ForEach(DomainEvents.UnregisterDomainEventHandler);
        domainEventHandlers.Clear();
        unregisterSingletons.ForEach(unregister => unregister());
        unregisterSingletons.Clear();
    }
}
