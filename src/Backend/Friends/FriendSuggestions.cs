using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Providers;
using Hollyrest.Backend.Telephone;

namespace Hollyrest.Backend.Friends;

/// Suggests players whom somebody may want as friends. Those whom the player has reported are left out.
static class FriendSuggestions
{
    const int MaxSuggestions = 20, MinSuggestions = 6, MaxChallenges = 3;
    static readonly TimeSpan maxVoteAge = TimeSpan.FromDays(30), maxChallengeAge = TimeSpan.FromDays(3);

    /// Suggests contacts and Facebook friends, followed by players for whose gardens the player has voted most. Each has a text that gives the reason and, if
    /// that is a garden, its challenge.
    /// If these are few, players with the best recent gardens are added.
    public static IEnumerable<(int Player, string Reason, int Garden)> Suggest(Call call)
    {
        HashSet<int> known =
        [
            call.PlayerId,
            .. Friendships.Of(call, call.PlayerId),
            .. Friendships.GetFormerFriends(call, call.PlayerId),
            .. FriendRequests.To(call, call.PlayerId).Select(static one => one.Inviter),
        ];
        var liked = new VotingRounds(call, call.PlayerId).GetLikedGardens(call.Now - maxVoteAge).GroupBy(static garden => garden.Player)
            .OrderByDescending(static gardens => gardens.Count());
        IEnumerable<(int Player, string Reason, int Garden)> all =
        [
            .. PhoneNumbers.Known(call).Select(static player => (player, "Friends_InYourContacts", 0)),
            .. ProviderRoutes.FriendsOf(call.Data, SsoType.Facebook, call.PlayerId).Select(static player => (player, "Friends_FromFacebook", 0)),
            .. liked.Select(static gardens => (gardens.Key, "Friends_MadeAGardenYouLiked", gardens.First().Challenge)),
        ];
        // Players who already have a request may never answer it, so they come last.
        var asked = FriendRequests.From(call, call.PlayerId).ToHashSet();
        var suggested = Choose(all).OrderBy(one => asked.Contains(one.Player)).Take(MaxSuggestions).ToList();
        return suggested.Count(one => !asked.Contains(one.Player)) >= MinSuggestions
            ? suggested
            : Choose([.. suggested, .. GetBestGardens(call)]).OrderBy(one => asked.Contains(one.Player)).Take(Math.Max(MinSuggestions, suggested.Count));

        IEnumerable<(int Player, string Reason, int Garden)> Choose(IEnumerable<(int Player, string Reason, int Garden)> some) => some
            .DistinctBy(static one => one.Player)
            .Where(one => !known.Contains(one.Player) && !HasReported(call, call.PlayerId, one.Player))
            .Where(one => Players.ProfileRoutes.Find(call, one.Player) is not null);
    }

    /// The best garden of each challenge comes before all second ones, so that the suggested gardens differ.
    static IEnumerable<(int Player, string Reason, int Garden)> GetBestGardens(Call call) =>
        new VotingSchedule(call).GetJudgedChallenges(call.Now - maxChallengeAge).Take(MaxChallenges)
            .SelectMany(challenge => Entries.Of(call).BestOf(challenge).Take(MaxSuggestions).Select(static (entry, rank) => (entry, rank)))
            .OrderBy(static one => one.rank).Select(static one => (one.entry.Player, "Friends_MadeOneOfTheBest", one.entry.Challenge.Id));

    public static IEnumerable<(int Id, string Name)> GetPlayersAndNeighbours(Call call) =>
        call.Data.All($"SELECT Id, DisplayName FROM Players", static row => (row.GetInt32(0), row.GetString(1)))
            .Concat(Neighbour.All.Select(static neighbour => (neighbour.Id, neighbour.Name)));

    public static bool HasReported(Call call, int player, int other) => call.Data.Any($"SELECT 1 FROM Reports WHERE Reporter = {player} AND Player = {other}");
}
