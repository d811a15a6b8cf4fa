using Microsoft.AspNetCore.Identity;
using Microsoft.Extensions.Caching.Memory;
using Stage;

namespace Hollyrest.Backend.Players;

/// Makes and checks the hashes of passwords, which takes long on purpose. After each wrong password an address has to wait longer,
/// whether or not it has an account.
sealed class Passwords(IClock clock)
{
    readonly PasswordHasher<string> hasher = new();
    readonly MemoryCache guesses = new(new MemoryCacheOptions());

    public string Hash(string password) => hasher.HashPassword("", password);

    /// Null when it is the right one.
    public Error? Fault(string email, string password, string? hash)
    {
        string address = email.ToUpperInvariant();
        var guess = guesses.GetOrCreate(address, static entry =>
        {
            entry.SlidingExpiration = TimeSpan.FromHours(1);
            return new Guess();
        })!;
        // Counted before it is checked: many at once are no way around the pause.
        if (!guess.Begin(clock.Now)) return Errors.General.TooManyRequests;
        if (hash is null || hasher.VerifyHashedPassword("", hash, password) == PasswordVerificationResult.Failed) return Errors.Sessions.InvalidLogin;
        guesses.Remove(address);
        return null;
    }

    sealed class Guess
    {
        /// The first ones cost no time, for fingers slip.
        const int Free = 2;

        static readonly DoublingPause pause = new(1, 256);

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
