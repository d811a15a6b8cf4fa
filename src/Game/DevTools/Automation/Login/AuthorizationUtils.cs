using System.Buffers.Text;
using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text;

namespace Wendrel.Authorization;

public static class AuthorizationUtils
{
    /// Parses a query string without decoding it. Values of a repeated name are joined with commas; a part without `=` throws a FormatException.
    public static NameValueCollection ParseQueryString(string text)
    {
        var pairs = new NameValueCollection();
        foreach (string piece in text.Split('&'))
        {
            string[] sides = piece.Split('=');
            if (sides.Length < 2) throw new FormatException("A part of the query has no value.");
            pairs.Add(sides[0].Trim('?', ' '), sides[1].Trim());
        }
        return pairs;
    }

    public static string Nonce => Convert.ToBase64String(RandomNumberGenerator.GetBytes(20));

    public static string RandomDataBase64Url(int length) => Base64UrlEncodeNoPadding(RandomNumberGenerator.GetBytes(length));

    public static byte[] Sha256(string text) => SHA256.HashData(Encoding.ASCII.GetBytes(text));

    public static string Base64UrlEncodeNoPadding(byte[] bytes) => Base64Url.EncodeToString(bytes);

    /// A new random PKCE challenge on every read. Its verifier isn't kept.
    public static string CodeChallenge => Base64UrlEncodeNoPadding(Sha256(RandomDataBase64Url(32)));
}
