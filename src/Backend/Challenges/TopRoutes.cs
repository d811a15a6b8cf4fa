using Hollyrest.Backend.Content;
using Hollyrest.Backend.Players;
using Verrow.Common.Infrastructure;
using Verrow.Common.TopEntries;

namespace Hollyrest.Backend.Challenges;

/// The best gardens of challenges that have been judged.
static class TopRoutes
{
    const int MaxEntries = 9, MaxEntriesOfEach = 5, Challenges = 6;

    static readonly TimeSpan maxChallengeAge = TimeSpan.FromDays(4);

    public static void MapTop(this IEndpointRouteBuilder server)
    {
        server.Get("entry/top/{challenge:int}", static call =>
            Challenge.Find(int.Parse(call.Segment("challenge"))) is { } challenge
                ? Response.Success(BestOf(call, challenge, MaxEntries))
                : VerrowErrors.Entry.EventNotFound);
        server.Get("entry/top", static call => Response.Success(new TopEntriesResponse
        {
            Entries = new VotingSchedule(call).GetJudgedChallenges(call.Now - maxChallengeAge).Take(Challenges)
                .ToDictionary(static challenge => $"{challenge.Id}", challenge => BestOf(call, challenge, MaxEntriesOfEach)),
        }));
    }

    static TopUserEntriesDto BestOf(Call call, Challenge challenge, int most)
    {
        if (new VotingSchedule(call).EndOf(challenge) is not { } end || end > call.Now) return new();
        var best = ResultLetters.WithKnownResult(call, Entries.Of(call).BestOf(challenge)).Take(most);
        return new() { Entries = [.. best.Select(entry => ToDto(call, entry))], LastModified = end };
    }

    static TopUserEntryDto ToDto(Call call, Entry entry)
    {
        var player = ProfileRoutes.Find(call, entry.Player)!;
        return new()
        {
            EntryId = entry.Id, ChallengeName = $"{entry.Challenge.Name}", ImageUrl = call.GetPictureUrl(entry), Score = entry.Score,
            UserId = player.Id, UserName = player.DisplayName, UserLevel = player.XpStatus?.Level ?? 1, UserPicture = player.UserPicture,
        };
    }
}
