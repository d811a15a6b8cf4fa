namespace Kinloft.Client.Services;

/// Joins and leaves realtime channels. Callbacks run on the main thread and get null when it went well.
public interface IPusherService
{
    /// A name that says nothing of the kind of channel becomes that of a private one, when it is to be fixed.
    void Subscribe(string channelName, Action<Error?>? callback, bool fixChannelName);

    /// Asks the server once for all of them.
    void SubscribeBatch(string[] channelNames, Action<Error?, string>? callback, bool fixChannelName);

    void Unsubscribe(string channelName);
}
