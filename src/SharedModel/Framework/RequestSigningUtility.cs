using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text;

namespace Kinloft.Common;

/// Signs requests, so that the server can tell that they come from the game and arrived unchanged.
public static class RequestSigningUtility
{
    /// Client and server must use the same secret. The built-in one is only for a server on the player's own machine.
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

    /// Parameters sorted by name. Several values of one name are joined with commas.
    public static List<KeyValuePair<string, string?>> BuildParameterCollection(NameValueCollection parameters)
    {
        List<KeyValuePair<string, string?>> pairs = [];
        AddNameValuesToCollection(pairs, parameters);
        return [.. pairs.OrderBy(static pair => pair.Key)];
    }

    public static void AddNameValuesToCollection(ICollection<KeyValuePair<string, string?>> pairs, NameValueCollection values)
    {
        foreach (var name in values.AllKeys) pairs.Add(new(name ?? "", values[name]));
    }

    public static string ComputeSignature(string signingKey, string message) =>
        Convert.ToBase64String(HMACSHA256.HashData(KeyBytes(signingKey), Encoding.UTF8.GetBytes(message)));

    /// Computes the same signature for a body that is read from a stream.
    public static string ComputeSignature(string signingKey, string verb, string path, string? query, bool obfuscated, Stream body)
    {
        using var signature = new HMACSHA256(KeyBytes(signingKey));
        using (var writer = new StreamWriter(new CryptoStream(Stream.Null, signature, CryptoStreamMode.Write)))
        {
            writer.Write(BuildHead(verb, path, query, obfuscated));
            LeanBitConverter.ToString(body, writer);
        }

        return Convert.ToBase64String(signature.Hash!);
    }

    static string BuildHead(string verb, string path, string? query, bool obfuscated) =>
        $"{verb.ToUpperInvariant()}\n{(path.StartsWith('/') ? "" : "/")}{path}\n{query?.TrimStart('?')}\n{(obfuscated ? "obfuscated" : "")}";

    static byte[] KeyBytes(string signingKey) => Encoding.UTF8.GetBytes(signingKey.ToUpperInvariant());
}
