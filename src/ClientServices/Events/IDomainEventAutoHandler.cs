namespace Kinloft.Client.Services;

/// A handler that exists for the whole process: the framework makes and registers it by itself.
public interface IDomainEventAutoHandler<T> : IDomainEventHandler<T>;
