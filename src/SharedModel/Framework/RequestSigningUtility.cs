using System.Security.Cryptography;
using System.Text;

namespace Kinloft.Common;

/// Signs requests, so that the server can tell that they come from the game and arrived unchanged.
public static class RequestSigningUtility
{
    /// Client and server must agree on it; what is built in serves a server on the player's own machine.
    public static string SharedSecret { private get; set; } =
        Environment.GetEnvironmentVariable("HOLLYREST_SIGNING_SECRET") ?? "k7Wn2RfVq9TzLx4HbYd8McJp5GsUe3AoNi6KwQvC";

    /// Signs requests that are sent before anybody has logged in.
    public static string DefaultSessionToken { private get; set; } =
        Environment.GetEnvironmentVariable("HOLLYREST_DEFAULT_SESSION_TOKEN") ?? "t3Zr8DkXm5VbHy2QnLf9WgPc6JsEa4UoRi7TqMwB";

    public static string GetDefaultSessionToken() => DefaultSessionToken;

    public static string DeriveSigningKey(string? sessionToken, string? sharedSecret = null) =>
        (string.IsNullOrEmpty(sharedSecret) ? SharedSecret : sharedSecret) + sessionToken;

    /// The text that is signed.
    public static string BuildMessageString(string verb, string path, string? query, bool obfuscated, byte[]? body, int offset, int length) =>
        BuildHead(verb, path, query, obfuscated) + (body is null || length < 1 ? "" : BitConverter.ToString(body, offset, length));

    public static string ComputeSignature(string signingKey, string message) =>
        Convert.ToBase64String(HMACSHA256.HashData(KeyBytes(signingKey), Encoding.UTF8.GetBytes(message)));

    /// The same signature for a body that is still arriving.
    public static string ComputeSignature(string signingKey, string verb, string path, string? query, bool obfuscated, Stream body)
    {
        using var signature = IncrementalHash.CreateHMAC(HashAlgorithmName.SHA256, KeyBytes(signingKey));
        signature.AppendData(Encoding.UTF8.GetBytes(BuildHead(verb, path, query, obfuscated)));

        var buffer = new byte[4096];
        for (var separator = ""; body.Read(buffer) is > 0 and var count; separator = "-")
            signature.AppendData(Encoding.UTF8.GetBytes(separator + BitConverter.ToString(buffer, 0, count)));

        return Convert.ToBase64String(signature.GetHashAndReset());
    }

    static string BuildHead(string verb, string path, string? query, bool obfuscated) =>
        $"{verb.ToUpperInvariant()}\n{(path.StartsWith('/') ? "" : "/")}{path}\n{query?.TrimStart('?')}\n{(obfuscated ? "obfuscated" : "")}";

    static byte[] KeyBytes(string signingKey) => Encoding.UTF8.GetBytes(signingKey.ToUpperInvariant());
}
