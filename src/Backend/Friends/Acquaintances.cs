using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Whom a player may want to know, and whom not.
static class Acquaintances
{
    const int MostSuggested = 20;
    static readonly TimeSpan remembered = TimeSpan.FromDays(30);

    /// With the line that says why.
    public static IEnumerable<(int Player, string Reason)> Suggest(Call call)
    {
        HashSet<int> known = [call.PlayerId, .. Friendships.Of(call, call.PlayerId), .. Friendships.Former(call, call.PlayerId), .. FriendRequests.To(call, call.PlayerId).Select(static one => one.Inviter)];
        return new Rounds(call, call.PlayerId).Favourites(call.Now - remembered).Select(static player => (player, "Friends_MadeAGardenYouLiked"))
            .Where(one => !known.Contains(one.player) && !IsUnwanted(call, call.PlayerId, one.player) && Players.ProfileRoutes.Find(call, one.player) is not null).Take(MostSuggested);
    }

    public static IEnumerable<(int Id, string Name)> Everybody(Call call) =>
        call.Data.All($"SELECT Id, DisplayName FROM Players", static row => (row.GetInt32(0), row.GetString(1))).Concat(Neighbour.All.Select(static neighbour => (neighbour.Id, neighbour.Name)));

    /// Somebody whom the player has reported.
    public static bool IsUnwanted(Call call, int player, int other) => call.Data.Any($"SELECT 1 FROM Reports WHERE Reporter = {player} AND Player = {other}");
}
