using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Providers;
using Hollyrest.Backend.Telephone;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Whom a player may want to know, and whom not.
static class Acquaintances
{
    const int MostSuggested = 20;
    static readonly TimeSpan remembered = TimeSpan.FromDays(30);

    /// Those whom the player knows by telephone or from Facebook, and then those whose gardens he voted for most, each with the challenge of the last of them and the line that says why.
    public static IEnumerable<(int Player, string Reason, int Garden)> Suggest(Call call)
    {
        HashSet<int> known = [call.PlayerId, .. Friendships.Of(call, call.PlayerId), .. Friendships.Former(call, call.PlayerId), .. FriendRequests.To(call, call.PlayerId).Select(static one => one.Inviter)];
        var liked = new Rounds(call, call.PlayerId).Liked(call.Now - remembered).GroupBy(static garden => garden.Player).OrderByDescending(static gardens => gardens.Count());
        IEnumerable<(int Player, string Reason, int Garden)> all =
        [
            .. PhoneNumbers.Known(call).Select(static player => (player, "Friends_InYourContacts", 0)),
            .. ProviderRoutes.FriendsOf(call.Data, SsoType.Facebook, call.PlayerId).Select(static player => (player, "Friends_FromFacebook", 0)),
            .. liked.Select(static gardens => (gardens.Key, "Friends_MadeAGardenYouLiked", gardens.First().Challenge)),
        ];
        return all.DistinctBy(static one => one.Player)
            .Where(one => !known.Contains(one.Player) && !IsUnwanted(call, call.PlayerId, one.Player) && Players.ProfileRoutes.Find(call, one.Player) is not null).Take(MostSuggested);
    }

    public static IEnumerable<(int Id, string Name)> Everybody(Call call) =>
        call.Data.All($"SELECT Id, DisplayName FROM Players", static row => (row.GetInt32(0), row.GetString(1))).Concat(Neighbour.All.Select(static neighbour => (neighbour.Id, neighbour.Name)));

    /// Somebody whom the player has reported.
    public static bool IsUnwanted(Call call, int player, int other) => call.Data.Any($"SELECT 1 FROM Reports WHERE Reporter = {player} AND Player = {other}");
}
