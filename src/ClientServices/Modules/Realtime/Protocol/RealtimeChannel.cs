using System.Text;
using Sodium;

namespace Kinloft.Client.Services;

/// A channel of a realtime connection, and those who listen to it.
public class RealtimeChannel(string name)
{
    event Action<string, ChannelMessage>? Heard;

    public string Name => name;

    public bool IsSubscribed { get; internal set; }

    /// Opens what an encrypted channel brings.
    internal byte[]? Key { get; set; }

    /// Hears every event by its name. Who listens already isn't told twice.
    public void BindAll(Action<string, ChannelMessage> listener)
    {
        Heard -= listener;
        Heard += listener;
    }

    internal void Hear(ChannelMessage message)
    {
        if (message.Event!.Split(':') is ["pusher" or "pusher_internal", _, ..]) HearMembers(message);
        else Heard?.Invoke(message.Event, Key is null ? message : new(message.Event, Decrypt(message.Read<Secret>(), Key), name));
    }

    /// The protocol's own events tell who else is there.
    protected virtual void HearMembers(ChannelMessage message) { }

    static string Decrypt(Secret secret, byte[] key) => Encoding.UTF8.GetString(SecretBox.Open(secret.Ciphertext, secret.Nonce, key));

    sealed record Secret(byte[] Nonce, byte[] Ciphertext);
}
