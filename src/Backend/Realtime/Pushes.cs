using System.Globalization;

namespace Hollyrest.Backend.Realtime;

/// Sends realtime events to the games that have joined a channel. Games that aren't connected get nothing, and learn of changes with their next request.
public sealed class Pushes
{
    const string Encrypted = "encrypted-";

    readonly RealtimeKeys keys;
    readonly Dictionary<string, HashSet<Connection>> listeners = [];
    readonly Dictionary<string, Func<Call, string, bool>> members = [];

    internal Pushes(RealtimeKeys keys) => this.keys = keys;

    internal void Send(int player, object message) => Send(ServerEventUtils.GetUserChannelName(player), message);

    internal void Send(string channel, object message) => Send(channel, ServerEvent.EventNameConstant, ChannelMessage.ToText(new Dictionary<string, string>
    {
        [nameof(IServerEvent.Type)] = ServerEventDataAttribute.EventNameOf(message.GetType()),
        [nameof(IServerEvent.Base64Data)] = Convert.ToBase64String(Messages.Serializer.Serialize(message)),
    }));

    /// Sends an event with any name and JSON data, encrypted if the channel is.
    internal void Send(string channel, string name, string json)
    {
        object data = IsEncrypted(channel) ? ChannelMessage.ToText(keys.Encrypt(channel, json)) : json;
        var message = new ChannelMessage(name, data, channel);
        lock (listeners)
            foreach (var listener in listeners.GetValueOrDefault(channel, [])) listener.Send(message);
    }

    /// Closes the player's realtime connections, for example after a ban.
    internal void Disconnect(int player)
    {
        string channel = ServerEventUtils.GetUserChannelName(player);
        lock (listeners)
            foreach (var listener in listeners.GetValueOrDefault(channel, [])) listener.End("The player's session has ended");
    }

    /// Registers the channels "private-FEATURE-ID". The callback decides from the ID who may join.
    public void Open(string feature, Func<Call, string, bool> isMember) => members.Add(feature, isMember);

    internal static bool IsEncrypted(string channel) => channel.StartsWith(ServerEventUtils.PrivateChannelPrefix + Encrypted, StringComparison.Ordinal);

    /// Ids of the players whose game is connected.
    internal List<int> Listening
    {
        get
        {
            lock (listeners)
                return [.. listeners.Keys.Where(static channel => channel.StartsWith(ServerEventUtils.PrivateChannelPrefix, StringComparison.Ordinal))
                    .Select(static channel =>
                        int.TryParse(ServerEventUtils.GetUserFromChannelName(channel), CultureInfo.InvariantCulture, out int player) ? player : 0)
                    .Where(static player => player > 0)];
        }
    }

    /// Whether the player may join the channel: his own, or one whose feature admits him.
    internal bool CanJoin(Call call, string channel)
    {
        if (!channel.StartsWith(ServerEventUtils.PrivateChannelPrefix, StringComparison.Ordinal)) return false;
        string name = channel[ServerEventUtils.PrivateChannelPrefix.Length..];
        if (IsEncrypted(channel)) name = name[Encrypted.Length..];
        return name == call.PlayerId.ToString(CultureInfo.InvariantCulture)
            || name.Split('-', 2) is [var feature, var id] && members.TryGetValue(feature, out var isMember) && isMember(call, id);
    }

    internal void Join(Connection connection, string channel)
    {
        lock (listeners)
        {
            if (!listeners.TryGetValue(channel, out var joined)) listeners[channel] = joined = [];
            joined.Add(connection);
        }
    }

    internal void Leave(Connection connection, string channel)
    {
        lock (listeners)
            if (listeners.TryGetValue(channel, out var joined) && joined.Remove(connection) && joined.Count == 0) listeners.Remove(channel);
    }
}
