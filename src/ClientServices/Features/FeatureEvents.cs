namespace Kinloft.Client.Services;

/// The rollout has just been replaced; who adds to it does so now.
public record FeaturesUpdatingEvent : IDomainEvent;

/// Other features are on than before.
public record FeaturesUpdatedEvent : IDomainEvent;

/// A feature was switched on by hand, or the device reports another version.
public record VersionUpdatedEvent : IDomainEvent;
