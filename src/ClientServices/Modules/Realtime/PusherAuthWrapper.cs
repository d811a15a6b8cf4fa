namespace Kinloft.Client.Services;

/// Authorisation to join a channel, in the JSON format of the realtime protocol.
public class PusherAuthWrapper
{
    public string? auth { get; set; }
    public string? channel_data { get; set; }
}

/// Authorisation for an encrypted channel, with its key.
public class EncryptedPusherAuthWrapper : PusherAuthWrapper
{
    public string? shared_secret { get; set; }
}
