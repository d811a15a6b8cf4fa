namespace Kinloft.Client.Services;

public record DownloadableContentReadyEvent : IDomainEvent;

public record AssetMappingManifestReadyEvent : IDomainEvent;
