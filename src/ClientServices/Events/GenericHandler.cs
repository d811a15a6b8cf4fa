namespace Kinloft.Client.Services;

/// Adapter that makes a callback an event handler.
public class GenericHandler<T>(Action<T> callback) : IDomainEventHandler<T>
{
    public Action<T> Callback => callback;

    public void Handle(T evt) => callback(evt);
}
