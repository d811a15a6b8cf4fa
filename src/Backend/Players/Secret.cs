using System.Security.Cryptography;
using System.Text;

namespace Hollyrest.Backend.Players;

/// Generates random secrets, such as session tokens, and the hashes under which they are stored.
static class Secret
{
    public static string New() => RandomNumberGenerator.GetHexString(64, lowercase: true);

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
