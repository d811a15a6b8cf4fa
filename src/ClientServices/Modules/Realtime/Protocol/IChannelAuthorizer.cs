namespace Kinloft.Client.Services;

public interface IChannelAuthorizer
{
    /// The proof that this connection may join the channel, as the realtime server wants it;
    /// null when there is none. Holds its thread until it is known.
    string? Authorize(string channelName, string socketId);
}
