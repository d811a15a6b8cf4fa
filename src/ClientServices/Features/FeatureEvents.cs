namespace Kinloft.Client.Services;

/// Raised after the rollout was replaced, for handlers that enable more features.
public record FeaturesUpdatingEvent : IDomainEvent;

/// Raised when the enabled features may have changed.
public record FeaturesUpdatedEvent : IDomainEvent;

/// Raised when a feature was enabled by hand, or the device reports another version.
public record VersionUpdatedEvent : IDomainEvent;
