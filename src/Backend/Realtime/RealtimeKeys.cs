using System.Security.Cryptography;
using System.Text;
using Microsoft.Extensions.Configuration;
using Sodium;

namespace Hollyrest.Backend.Realtime;

/// What proves that a connection may join a channel, and what locks an encrypted one. Whoever runs the server may set the keys, by
/// Realtime__Secret and so on in the environment; secrets that nobody has set are new with each start.
sealed class RealtimeKeys(IConfiguration settings)
{
    readonly byte[] secret = SecretFrom(settings["Realtime:Secret"]);
    readonly byte[] encryptionSecret = SecretFrom(settings["Realtime:EncryptionSecret"]);

    /// Names the game and is no secret.
    public string Application { get; } = settings["Realtime:Key"] ?? "hollyrest";

    /// Where the game finds the realtime server, when that isn't where it finds this one.
    public string? Cluster { get; } = settings["Realtime:Cluster"];

    public string Sign(string connection, string channel) => $"{Application}:{Signature(connection, channel)}";

    public bool IsSigned(string? signed, string connection, string channel) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signed ?? ""), Encoding.UTF8.GetBytes(Sign(connection, channel)));

    /// Whoever may join the channel gets it.
    public byte[] EncryptionKey(string channel) => SHA256.HashData([.. Encoding.UTF8.GetBytes(channel), .. encryptionSecret]);

    public object Encrypt(string channel, string text)
    {
        byte[] nonce = SecretBox.GenerateNonce();
        return new { Nonce = nonce, Ciphertext = SecretBox.Create(text, nonce, EncryptionKey(channel)) };
    }

    string Signature(string connection, string channel) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes($"{connection}:{channel}")));

    static byte[] SecretFrom(string? setting) => setting is { Length: > 0 } ? Encoding.UTF8.GetBytes(setting) : RandomNumberGenerator.GetBytes(32);
}
