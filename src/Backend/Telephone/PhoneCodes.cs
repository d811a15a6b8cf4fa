using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Stage;

namespace Hollyrest.Backend.Telephone;

/// Verification codes for phone numbers, each valid for a few minutes and attempts. They are only kept in memory.
sealed class PhoneCodes(IClock clock)
{
    const int MaxTries = 5;

    static readonly TimeSpan validFor = TimeSpan.FromMinutes(10);

    readonly ConcurrentDictionary<int, Sent> codes = [];

    /// Creates a code for the number. It replaces the player's previous one.
    public string Send(int player, string number, string country)
    {
        string code = RandomNumberGenerator.GetInt32(1_000_000).ToString("D6", CultureInfo.InvariantCulture);
        codes[player] = new(number, country, code, clock.Now + validFor);
        return code;
    }

    /// Returns the phone number that the code verifies, and its country code. The code stays valid, so that a request can be repeated if its response was lost.
    public (string Number, string Country)? Verify(int player, string? code) =>
        codes.TryGetValue(player, out var sent) && clock.Now <= sent.Until && Interlocked.Increment(ref sent.Tries) <= MaxTries && code == sent.Code
            ? (sent.Number, sent.Country)
            : null;

    sealed class Sent(string number, string country, string code, DateTime until)
    {
        public readonly string Number = number, Country = country, Code = code;
        public readonly DateTime Until = until;
        public int Tries;
    }
}
