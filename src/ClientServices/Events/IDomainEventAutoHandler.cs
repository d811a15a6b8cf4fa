namespace Kinloft.Client.Services;

/// An event handler that is created and registered automatically, and exists until the process ends.
public interface IDomainEventAutoHandler<T> : IDomainEventHandler<T>;
