using System.Collections.Concurrent;
using System.Text.Json;

namespace Kinloft.Client.Services;

/// Presence channel, which tells each member who else has joined.
public sealed class PresenceChannel<T>(string name) : RealtimeChannel(name)
{
    readonly ConcurrentDictionary<string, T?> members = [];

    /// Members by their user ids.
    public IReadOnlyDictionary<string, T?> Members => members;

    protected override void HandleProtocolEvent(ChannelMessage message)
    {
        switch (message.Event)
        {
            case "pusher_internal:subscription_succeeded":
                members.Clear();
                foreach (var (id, info) in message.Read<Welcome>().Presence?.Hash ?? []) members[id] = Read(info);
                break;
            case "pusher_internal:member_added":
                var newcomer = message.Read<Member>();
                members[newcomer.UserId] = Read(newcomer.UserInfo);
                break;
            case "pusher_internal:member_removed":
                members.TryRemove(message.Read<Member>().UserId, out _);
                break;
        }
    }

    static T? Read(JsonElement info) => info.ValueKind == JsonValueKind.Undefined ? default : info.Deserialize<T>(JsonSerializerOptions.Web);

    sealed record Welcome(Presence? Presence);
    sealed record Presence(Dictionary<string, JsonElement>? Hash);
    sealed record Member(string UserId, JsonElement UserInfo);
}
