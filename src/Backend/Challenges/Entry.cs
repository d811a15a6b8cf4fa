using System.Globalization;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// A garden that somebody has handed in: the item in each of its places, 0 in an empty one.
sealed record Entry(int Player, Challenge Challenge, int[] Items, DateTime Submitted)
{
    /// All challenges stand in one table of the game.
    public const string Table = "challenges";

    /// Where it lies. That stays, too, should the challenge move to another garden.
    public Setting Setting { get => field ?? Challenge.Setting; init; }

    /// When the player had its picture taken anew.
    public DateTime Pictured { get; init; }

    public string Id => $"{Player}_{Table}_{Challenge.Id}";

    /// Of five. What a player has been told stays, whatever becomes of the catalogue.
    public float Score { get => field == 0 ? field = Judge.Of(Challenge).Score(Items) : field; init; }

    /// The player and the challenge that an id names; null when it is none.
    public static (int Player, int Challenge)? Read(string? id) =>
        id?.Split('_') is [var player, Table, var challenge]
            && int.TryParse(player, CultureInfo.InvariantCulture, out int who)
            && int.TryParse(challenge, CultureInfo.InvariantCulture, out int what)
            ? (who, what)
            : null;
}
