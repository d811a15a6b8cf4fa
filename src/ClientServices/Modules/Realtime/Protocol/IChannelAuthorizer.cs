namespace Kinloft.Client.Services;

public interface IChannelAuthorizer
{
    /// Returns the authorisation to join the channel, in the protocol's JSON format, or null. Blocks the calling thread while the server is asked for it.
    string? Authorize(string channelName, string socketId);
}
