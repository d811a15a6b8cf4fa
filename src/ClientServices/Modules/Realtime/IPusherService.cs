namespace Kinloft.Client.Services;

/// Joins and leaves realtime channels. Callbacks run on the main thread and get null when it went well.
public interface IPusherService
{
    /// Subscribes to a channel. With fixChannelName, a name without the prefix of a private or presence channel gets that of a private one.
    void Subscribe(string channelName, Action<Error?>? callback, bool fixChannelName);

    /// Subscribes to several channels with a single authorisation request.
    void SubscribeBatch(string[] channelNames, Action<Error?, string>? callback, bool fixChannelName);

    void Unsubscribe(string channelName);
}
