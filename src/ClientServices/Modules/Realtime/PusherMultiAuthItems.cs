using System.Collections.Concurrent;

namespace Kinloft.Client.Services;

/// Proofs that were fetched together, each until its channel asks for it.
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

    /// Turns the signature into what the connection wants to have.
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
