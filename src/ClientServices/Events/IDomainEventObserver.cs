namespace Kinloft.Client.Services;

public interface IDomainEventObserver
{
    void OnRaise<T>(T args);
    void OnHandle<T>(IDomainEventHandler<T> handler, T args);
}
