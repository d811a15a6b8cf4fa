using System.Security.Cryptography;
using System.Text;

namespace Hollyrest.Backend.Players;

/// What proves who somebody is by being known to nobody else. Only its hash is stored.
static class Secret
{
    public static string New() => RandomNumberGenerator.GetHexString(64, lowercase: true);

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
