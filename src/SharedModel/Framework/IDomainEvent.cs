namespace Kinloft.Common;

/// Marks an event that is raised on the domain-event bus.
public interface IDomainEvent;

/// Common base of the handlers for all event types; see <see cref="IDomainEventHandler{T}"/>.
public interface IDomainEventHandler;

/// Handles events that are raised as <typeparamref name="T"/>. A class can handle several types.
public interface IDomainEventHandler<T> : IDomainEventHandler
{
    void Handle(T evt);
}
