namespace Kinloft.Common;

/// Marks what travels on the domain-event bus.
public interface IDomainEvent;

/// Any handler, whatever it hears; see <see cref="IDomainEventHandler{T}"/>.
public interface IDomainEventHandler;

/// Hears the events raised as a <typeparamref name="T"/>; a class may hear several types.
public interface IDomainEventHandler<T> : IDomainEventHandler
{
    void Handle(T evt);
}
