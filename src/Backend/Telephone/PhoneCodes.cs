using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Stage;

namespace Hollyrest.Backend.Telephone;

/// The codes that are on their way, each good for a few minutes and a few tries. None is ever written down.
sealed class PhoneCodes(IClock clock)
{
    const int MostTries = 5;

    static readonly TimeSpan validFor = TimeSpan.FromMinutes(10);

    readonly ConcurrentDictionary<int, Sent> codes = [];

    /// In place of the one before.
    public string Send(int player, string number, string country)
    {
        string code = RandomNumberGenerator.GetInt32(1_000_000).ToString("D6", CultureInfo.InvariantCulture);
        codes[player] = new(number, country, code, clock.Now + validFor);
        return code;
    }

    /// The number that the code proves, and its country's code. Whoever hears nothing of it proves it once more.
    public (string Number, string Country)? Prove(int player, string? code) =>
        codes.TryGetValue(player, out var sent) && clock.Now <= sent.Until && Interlocked.Increment(ref sent.Tries) <= MostTries && code == sent.Code
            ? (sent.Number, sent.Country)
            : null;

    sealed class Sent(string number, string country, string code, DateTime until)
    {
        public readonly string Number = number, Country = country, Code = code;
        public readonly DateTime Until = until;
        public int Tries;
    }
}
