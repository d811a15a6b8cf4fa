using System.Security.Cryptography;
using System.Text;
using Microsoft.Extensions.Configuration;
using Sodium;

namespace Hollyrest.Backend.Realtime;

/// Signs the authorisation for channels, and encrypts the events of encrypted ones. Keys can be set as environment variables, such as Realtime__Secret;
/// otherwise the secrets are random at each start.
sealed class RealtimeKeys(IConfiguration settings)
{
    readonly byte[] secret = SecretFrom(settings["Realtime:Secret"]);
    readonly byte[] encryptionSecret = SecretFrom(settings["Realtime:EncryptionSecret"]);

    /// Public application key, which identifies the game.
    public string Application { get; } = settings["Realtime:Key"] ?? "hollyrest";

    /// Address of a separate realtime server; null if this server is used.
    public string? Cluster { get; } = settings["Realtime:Cluster"];

    public string Sign(string connection, string channel) => $"{Application}:{Signature(connection, channel)}";

    public bool IsSigned(string? signed, string connection, string channel) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signed ?? ""), Encoding.UTF8.GetBytes(Sign(connection, channel)));

    /// Key of an encrypted channel, which every player who may join gets.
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
