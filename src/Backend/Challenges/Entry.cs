using System.Globalization;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// A garden that somebody has handed in: the item in each of its places, 0 in an empty one.
sealed record Entry(int Player, Challenge Challenge, int[] Items, DateTime Submitted)
{
    /// Name of the game's table of challenges. It is part of every entry's id.
    public const string Table = "challenges";

    /// Garden in which the items stand. It is stored with the entry, since the challenge may get another garden later.
    public Setting Setting { get => field ?? Challenge.Setting; init; }

    /// Time when the player last had the picture rendered again.
    public DateTime PictureTime { get; init; }

    public string Id => $"{Player}_{Table}_{Challenge.Id}";

    /// Stars, from 1 to 5. A player's score is stored, so that later changes to the catalogue don't alter it.
    public float Score { get => field == 0 ? field = Judge.Of(Challenge).Score(Items) : field; init; }

    /// Parses the id of an entry. Null if it is invalid.
    public static (int Player, int Challenge)? Read(string? id) =>
        id?.Split('_') is [var player, Table, var challenge]
            && int.TryParse(player, CultureInfo.InvariantCulture, out int who)
            && int.TryParse(challenge, CultureInfo.InvariantCulture, out int what)
            ? (who, what)
            : null;
}
