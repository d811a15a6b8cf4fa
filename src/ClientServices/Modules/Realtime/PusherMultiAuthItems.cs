using System.Collections.Concurrent;

namespace Kinloft.Client.Services;

/// Cache for channel authorisations that were requested together. Each is removed when its channel uses it.
public sealed class PusherMultiAuthItems(IJsonSerializer serializer)
{
    readonly ConcurrentDictionary<string, PusherMultiAuthItem> items = [];

    public void AddOrReplace(IEnumerable<PusherMultiAuthItem?> newItems)
    {
        foreach (var item in newItems)
        {
            if (item?.Channel is null)
            {
                PusherService.DiagnosticLog("Incorrect data received from batch authorization");
                continue;
            }
            UpdateAuth(item);
            items[item.Channel] = item;
        }
    }

    /// Converts the authorisation to the protocol's JSON format.
    public void UpdateAuth(PusherMultiAuthItem item)
    {
        try { item.Auth = Wrap(item.Auth, item.ChannelData, item.SharedSecret); }
        catch (Exception exception)
        {
            item.Auth = "{}";
            PusherService.Log($"Error serializing the PusherAuthWrapper: {exception.Message}");
        }
    }

    internal string Wrap(string? auth, string? channelData, string? sharedSecret) => serializer.SerializeToString(
        sharedSecret is null
            ? new PusherAuthWrapper { auth = auth, channel_data = channelData }
            : new EncryptedPusherAuthWrapper { auth = auth, channel_data = channelData, shared_secret = sharedSecret },
        beautify: false);

    public PusherMultiAuthItem? PopAuthItemByChannelName(string channelName) => items.TryRemove(channelName, out var item) ? item : null;

    public void Clear() => items.Clear();
}
