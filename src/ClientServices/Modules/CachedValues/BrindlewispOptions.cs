namespace Kinloft.Client.Services;

public class BrindlewispOptions
{
    /// Age from which a value is stale. A stale value is still used while it is being refreshed.
    public TimeSpan StaleThreshold { get; set; } = TimeSpan.FromMinutes(15);

    /// Serializer for the value's file; null for that of the services.
    public ISerializer? Serializer { get; set; }

    /// False makes even the first request wait for a connection.
    public bool? OfflineResponseAvailable { get; set; }
}
