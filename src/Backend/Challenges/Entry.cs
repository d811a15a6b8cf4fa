using System.Globalization;

namespace Hollyrest.Backend.Challenges;

/// A garden that somebody has handed in: the item in each of its places, 0 in an empty one.
sealed record Entry(int Player, int Challenge, IReadOnlyList<int> Items, DateTime Submitted)
{
    /// All challenges stand in one table of the game.
    public const string Table = "challenges";

    public string Id => $"{Player}_{Table}_{Challenge}";

    /// The player and the challenge that an id names; null when it is none.
    public static (int Player, int Challenge)? Read(string? id) =>
        id?.Split('_') is [var player, Table, var challenge] && int.TryParse(player, CultureInfo.InvariantCulture, out int who) && int.TryParse(challenge, CultureInfo.InvariantCulture, out int what) ? (who, what) : null;
}
