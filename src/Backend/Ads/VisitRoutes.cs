using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using SharedModel;
using Verrow.Common.Ads;

namespace Hollyrest.Backend.Ads;

/// Chooses the neighbour's garden that an ad leads the player through.
static class VisitRoutes
{
    const float MinStars = 4;

    /// Number of lines that a neighbour can say about each garden.
    const int LinesPerGarden = 3;

    static readonly TimeSpan maxChallengeAge = TimeSpan.FromDays(6);

    public static void MapVisits(this IEndpointRouteBuilder server) => server.Get("ads/visit", Choose);

    /// Returns a random garden with a high score and no empty slot. Its challenge has to be closed, so that players don't see entries while they can still
    /// submit their own.
    static Response<VisitResponse> Choose(Call call)
    {
        (Neighbour Neighbour, Challenge Challenge)[] all =
        [
            .. from challenge in Calendar.Between(call.Now - maxChallengeAge, call.Now)
                where challenge.Until <= call.Now
                from neighbour in Neighbour.All
                select (neighbour, challenge),
        ];
        // Lazy search in random order, since generating the gardens of all neighbours takes seconds.
        GameRandom.Shared.Shuffle(all);
        var chosen = all.Select(static one => NeighbourGardens.Find(one.Neighbour, one.Challenge))
            .FirstOrDefault(static entry => entry?.Score >= MinStars && !entry.Items.Contains(0));
        if (chosen is null) return Errors.General.EntityNotFound;
        string language = GameText.LanguageOf(call.Query("c_locale"));
        return new VisitResponse
        {
            Neighbour = Neighbour.Find(chosen.Player)?.ToDto(call), Garden = EntryRoutes.ToDto(call, chosen, showScore: true),
            Place = chosen.Setting.Name[language], Line = Words.Of("visit " + chosen.Setting.Garden, GameRandom.Shared.Next(LinesPerGarden))[language],
        };
    }
}
