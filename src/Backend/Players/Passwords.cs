using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Caching.Memory;
using Stage;

namespace Hollyrest.Backend.Players;

/// Hashes and verifies passwords, which is slow on purpose. Brute-force protection: after the first two, each wrong password doubles the delay for its e-mail
/// address, whether or not the address has an account.
sealed class Passwords(IClock clock)
{
    readonly PasswordHasher<string> hasher = new();
    readonly MemoryCache guesses = new(new MemoryCacheOptions());

    public string Hash(string password) => hasher.HashPassword("", password);

    /// Returns null if the password is correct.
    public Error? FindError(string email, string password, string? hash)
    {
        string address = email.ToUpperInvariant();
        var guess = guesses.GetOrCreate(address, static entry =>
        {
            entry.SlidingExpiration = TimeSpan.FromHours(1);
            return new Guess();
        })!;
        // Race condition: the attempt counts before the slow check, so that parallel attempts can't bypass the delay.
        if (!guess.Begin(clock.Now)) return Errors.General.TooManyRequests;
        if (hash is null || hasher.VerifyHashedPassword("", hash, password) == PasswordVerificationResult.Failed) return Errors.Sessions.InvalidLogin;
        guesses.Remove(address);
        return null;
    }

    sealed class Guess
    {
        /// Number of wrong passwords without a delay, to allow for typing errors.
        const int Free = 2;

        static readonly Backoff pause = new(1, 256);

        int made;
        DateTime next;

        public bool Begin(DateTime now)
        {
            lock (this)
            {
                if (now < next) return false;
                next = now + TimeSpan.FromSeconds(made < Free ? 0 : pause.After(made - Free));
                made++;
                return true;
            }
        }
    }
}
