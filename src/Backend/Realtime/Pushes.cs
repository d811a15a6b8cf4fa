using System.Globalization;

namespace Hollyrest.Backend.Realtime;

/// What players hear without asking. Who isn't connected finds out with the next call.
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

    /// An event of any name, with JSON.
    internal void Send(string channel, string name, string json)
    {
        object data = IsEncrypted(channel) ? ChannelMessage.ToText(keys.Encrypt(channel, json)) : json;
        var message = new ChannelMessage(name, data, channel);
        lock (listeners)
            foreach (var listener in listeners.GetValueOrDefault(channel, [])) listener.Send(message);
    }

    /// For a player who may listen no longer.
    internal void Disconnect(int player)
    {
        string channel = ServerEventUtils.GetUserChannelName(player);
        lock (listeners)
            foreach (var listener in listeners.GetValueOrDefault(channel, [])) listener.End("The player's session has ended");
    }

    /// Opens the channels "private-FEATURE-ID" to those whom the feature lets in by the id.
    public void Open(string feature, Func<Call, string, bool> isMember) => members.Add(feature, isMember);

    internal static bool IsEncrypted(string channel) => channel.StartsWith(ServerEventUtils.PrivateChannelPrefix + Encrypted, StringComparison.Ordinal);

    /// Those whose game is open.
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

    /// A player's own channel is nobody else's.
    internal bool MayJoin(Call call, string channel)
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
