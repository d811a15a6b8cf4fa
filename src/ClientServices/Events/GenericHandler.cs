namespace Kinloft.Client.Services;

/// Lets a plain callback hear an event.
public class GenericHandler<T>(Action<T> callback) : IDomainEventHandler<T>
{
    public Action<T> Callback => callback;

    public void Handle(T evt) => callback(evt);
}
