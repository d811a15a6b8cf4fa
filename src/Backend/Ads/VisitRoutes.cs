using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using SharedModel;
using Verrow.Common.Ads;

namespace Hollyrest.Backend.Ads;

/// Neighbours who let players into their gardens.
static class VisitRoutes
{
    const float LeastStars = 4;

    /// What a neighbour may say of each garden.
    const int Lines = 3;

    static readonly TimeSpan lookBack = TimeSpan.FromDays(6);

    public static void MapVisits(this IEndpointRouteBuilder server) => server.Get("ads/visit", Choose);

    /// One of the better ones, with everything in its place. While others still work on the same challenge, nobody looks.
    static Response<VisitResponse> Choose(Call call)
    {
        (Neighbour Neighbour, Challenge Challenge)[] all =
        [
            .. from challenge in Calendar.Between(call.Now - lookBack, call.Now)
                where challenge.Until <= call.Now
                from neighbour in Neighbour.All
                select (neighbour, challenge),
        ];
        // Until one is worth seeing: to look at all of them first takes seconds.
        Luck.Dice.Shuffle(all);
        var chosen = all.Select(static one => Neighbourhood.Find(one.Neighbour, one.Challenge))
            .FirstOrDefault(static entry => entry?.Score >= LeastStars && !entry.Items.Contains(0));
        if (chosen is null) return Errors.General.EntityNotFound;
        string language = GameText.LanguageOf(call.Query("c_locale"));
        return new VisitResponse
        {
            Neighbour = Neighbour.Find(chosen.Player)?.ToDto(call), Garden = EntryRoutes.ToDto(call, chosen, showScore: true),
            Place = chosen.Setting.Name[language], Line = Words.Of("visit " + chosen.Setting.Garden, Luck.Dice.Next(Lines))[language],
        };
    }
}
