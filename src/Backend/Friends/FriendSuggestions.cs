using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Providers;
using Hollyrest.Backend.Telephone;

namespace Hollyrest.Backend.Friends;

/// Suggests players whom somebody may want as friends, and tells which ones are unwanted.
static class FriendSuggestions
{
    const int MostSuggested = 20, FewSuggested = 6, Contests = 3;
    static readonly TimeSpan remembered = TimeSpan.FromDays(30), lately = TimeSpan.FromDays(3);

    /// Suggests contacts and Facebook friends, followed by players for whose gardens the player has voted most. Each has a text that gives the reason and, if
    /// that is a garden, its challenge.
    /// If these are few, players with the best recent gardens are added.
    public static IEnumerable<(int Player, string Reason, int Garden)> Suggest(Call call)
    {
        HashSet<int> known =
        [
            call.PlayerId,
            .. Friendships.Of(call, call.PlayerId),
            .. Friendships.Former(call, call.PlayerId),
            .. FriendRequests.To(call, call.PlayerId).Select(static one => one.Inviter),
        ];
        var liked = new Rounds(call, call.PlayerId).Liked(call.Now - remembered).GroupBy(static garden => garden.Player)
            .OrderByDescending(static gardens => gardens.Count());
        IEnumerable<(int Player, string Reason, int Garden)> all =
        [
            .. PhoneNumbers.Known(call).Select(static player => (player, "Friends_InYourContacts", 0)),
            .. ProviderRoutes.FriendsOf(call.Data, SsoType.Facebook, call.PlayerId).Select(static player => (player, "Friends_FromFacebook", 0)),
            .. liked.Select(static gardens => (gardens.Key, "Friends_MadeAGardenYouLiked", gardens.First().Challenge)),
        ];
        // Players who already have a request may never answer it, so they come last.
        var asked = FriendRequests.From(call, call.PlayerId).ToHashSet();
        var suggested = Choose(all).OrderBy(one => asked.Contains(one.Player)).Take(MostSuggested).ToList();
        return suggested.Count(one => !asked.Contains(one.Player)) >= FewSuggested
            ? suggested
            : Choose([.. suggested, .. Best(call)]).OrderBy(one => asked.Contains(one.Player)).Take(Math.Max(FewSuggested, suggested.Count));

        IEnumerable<(int Player, string Reason, int Garden)> Choose(IEnumerable<(int Player, string Reason, int Garden)> some) => some
            .DistinctBy(static one => one.Player)
            .Where(one => !known.Contains(one.Player) && !IsUnwanted(call, call.PlayerId, one.Player))
            .Where(one => Players.ProfileRoutes.Find(call, one.Player) is not null);
    }

    /// The best garden of each challenge comes before all second ones, so that the suggested gardens differ.
    static IEnumerable<(int Player, string Reason, int Garden)> Best(Call call) => new VotingSchedule(call).OverSince(call.Now - lately).Take(Contests)
        .SelectMany(challenge => Entries.Of(call).BestOf(challenge).Take(MostSuggested).Select(static (entry, rank) => (entry, rank)))
        .OrderBy(static one => one.rank).Select(static one => (one.entry.Player, "Friends_MadeOneOfTheBest", one.entry.Challenge.Id));

    public static IEnumerable<(int Id, string Name)> Everybody(Call call) =>
        call.Data.All($"SELECT Id, DisplayName FROM Players", static row => (row.GetInt32(0), row.GetString(1)))
            .Concat(Neighbour.All.Select(static neighbour => (neighbour.Id, neighbour.Name)));

    public static bool IsUnwanted(Call call, int player, int other) => call.Data.Any($"SELECT 1 FROM Reports WHERE Reporter = {player} AND Player = {other}");
}
