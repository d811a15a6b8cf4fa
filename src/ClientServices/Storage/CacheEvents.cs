namespace Kinloft.Client.Services;

public class CacheHitDomainEvent : IDomainEvent;

public class CacheMissDomainEvent : IDomainEvent;
