namespace Kinloft.Client.Services;

/// Watches everything that travels on the bus.
public interface IDomainEventObserver
{
    void OnRaise<T>(T args);
    void OnHandle<T>(IDomainEventHandler<T> handler, T args);
}
