namespace Kinloft.Client.Services;

/// The proof that a connection may join a channel, with the names that the realtime protocol gives its parts.
public class PusherAuthWrapper
{
    public string? auth { get; set; }
    public string? channel_data { get; set; }
}

/// With what opens the channel's events.
public class EncryptedPusherAuthWrapper : PusherAuthWrapper
{
    public string? shared_secret { get; set; }
}
