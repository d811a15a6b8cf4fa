namespace Kinloft.Client.Services;

public class BrindlewispOptions
{
    /// An older copy is used, and fetched again.
    public TimeSpan StaleThreshold { get; set; } = TimeSpan.FromMinutes(15);

    /// For the value's file; without one, that of all services.
    public ISerializer? Serializer { get; set; }

    /// False makes even the first request wait for a connection.
    public bool? OfflineResponseAvailable { get; set; }
}
