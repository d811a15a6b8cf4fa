using System.Text.Json;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using SharedModel;
using Verrow.Common.Ads;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Ads;

/// The board at the garden gate: three small wishes of neighbours a day, who thank for them by letter. Days are those of UTC.
static class WishRoutes
{
    /// From then on players vote and have a nursery.
    public const int LowestLevel = 4;

    public static void MapWishes(this IEndpointRouteBuilder server)
    {
        // The days on which players read what hung there, until everybody has thanked.
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Noticeboards (Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, PRIMARY KEY (Player, Day))");
        server.Get("ads/offers", GetBoard);
    }

    static Response<NoticeboardResponse> GetBoard(Call call)
    {
        // Nobody expects anything of newcomers.
        if (Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level < LowestLevel) return new NoticeboardResponse();
        var day = call.Now.Date;
        // The game also fetches the board to have it ready.
        if (call.Query("read") == "true") call.Data.Run($"INSERT INTO Noticeboards (Player, Day) VALUES ({call.PlayerId}, {day}) ON CONFLICT DO NOTHING");
        List<WishDto> wishes = [.. Wish.Of(day).Select((wish, place) => ToDto(call, wish, day, place))];
        return wishes.TrueForAll(static wish => wish.State == WishState.Paid)
            ? Errors.Offerwall.ReachedAllowedLimit
            : new NoticeboardResponse { Wishes = wishes, End = day.AddDays(1) };
    }

    static WishDto ToDto(Call call, Wish wish, DateTime day, int place)
    {
        var (done, granted) = new Errands(call).ProgressOf(wish, day);
        var mailbox = Mailbox.Of(call);
        string about = AboutOf(day, place);
        var state = granted is null ? WishState.Open
            : mailbox.ClaimedAbout(about) is not null ? WishState.Paid
            : mailbox.Subjects.Contains(about) ? WishState.Thanked
            : WishState.Granted;
        return new()
        {
            Neighbour = WhoWishes(day, place).ToDto(call), Text = wish.Name[GameText.LanguageOf(call.Query("c_locale"))], Done = done,
            Count = wish.Count, Reward = wish.Reward(Sale.IsOn(call, day)),
            State = state, Link = state == WishState.Open ? WayTo(call, wish) : "ProfileScreen?target=Inbox",
        };
    }

    static string AboutOf(DateTime day, int place) => $"wish {day:yyyyMMdd} {place}";

    /// Everybody's turn comes.
    static Neighbour WhoWishes(DateTime day, int place) => Neighbour.All[((day - DateTime.UnixEpoch).Days * 37 + place * 101) % Neighbour.All.Count];

    static string WayTo(Call call, Wish wish) => wish.Errand switch
    {
        Errand.Judge => "VotePreScreen",
        Errand.Design => Calendar.Between(call.Now, call.Now)
            .FirstOrDefault(challenge =>
                challenge.Level <= 1 && wish.IsPossibleIn(challenge) && Entries.Of(call).Find(call.PlayerId, challenge.Id) is null) is { } open
            ? $"ChallengeFeedScreen?target={open.Id}"
            : "ChallengeFeedScreen",
        _ => "NurseryScreen",
    };

    /// With the date of the deed, whenever somebody looks.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        foreach (var day in call.Data.All($"SELECT Day FROM Noticeboards WHERE Player = {call.PlayerId}", static row => row.GetDateTime(0)))
        {
            foreach (var (place, wish) in Wish.Of(day).Index())
                if (new Errands(call).ProgressOf(wish, day).Granted is { } granted)
                    mailbox.Put(new(MessageTypes.AdsDiamondRewards, AboutOf(day, place), granted, [wish.Reward(Sale.IsOn(call, day))])
                    {
                        Template = wish.ThanksOn(day).Id, Details = JsonSerializer.Serialize(new { from = WhoWishes(day, place).Name }),
                    });
            if (day < call.Now.Date) call.Data.Run($"DELETE FROM Noticeboards WHERE Player = {call.PlayerId} AND Day = {day}");
        }
    }
}
