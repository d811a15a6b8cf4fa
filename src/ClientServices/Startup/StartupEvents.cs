namespace Kinloft.Client.Services;

public record KinloftServicesInitializedEvent : IDomainEvent;

public record ShutDownEvent : IDomainEvent;
