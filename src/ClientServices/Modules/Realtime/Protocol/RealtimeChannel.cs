using System.Text;
using Sodium;

namespace Kinloft.Client.Services;

/// A channel of the realtime connection, and the listeners for its events.
public class RealtimeChannel(string name)
{
    event Action<string, ChannelMessage>? EventReceived;

    public string Name => name;

    public bool IsSubscribed { get; internal set; }

    /// Decryption key of an encrypted channel, or null.
    internal byte[]? Key { get; set; }

    /// Adds a listener for the channel's events, except the protocol's own. A listener that is added twice is only called once.
    public void BindAll(Action<string, ChannelMessage> listener)
    {
        EventReceived -= listener;
        EventReceived += listener;
    }

    internal void HandleMessage(ChannelMessage message)
    {
        if (message.Event!.Split(':') is ["pusher" or "pusher_internal", _, ..]) HandleProtocolEvent(message);
        else EventReceived?.Invoke(message.Event, Key is null ? message : new(message.Event, Decrypt(message.Read<Secret>(), Key), name));
    }

    /// Handles the protocol's internal events, which tell who has joined or left.
    protected virtual void HandleProtocolEvent(ChannelMessage message) { }

    static string Decrypt(Secret secret, byte[] key) => Encoding.UTF8.GetString(SecretBox.Open(secret.Ciphertext, secret.Nonce, key));

    sealed record Secret(byte[] Nonce, byte[] Ciphertext);
}
