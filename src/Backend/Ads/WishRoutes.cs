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

/// The noticeboard, on which neighbours post three small wishes a day. They send a reward by letter for each that the player fulfils; days are in UTC.
static class WishRoutes
{
    /// Lowest level at which players have both voting and the nursery, which some wishes need.
    public const int MinLevel = 4;

    public static void MapWishes(this IEndpointRouteBuilder server)
    {
        // Days on which players have read the board. A row is deleted once the day is over and its letters of thanks are delivered.
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Noticeboards (Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, PRIMARY KEY (Player, Day))");
        server.Get("ads/offers", GetBoard);
    }

    static Response<NoticeboardResponse> GetBoard(Call call)
    {
        if (Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level < MinLevel) return new NoticeboardResponse();
        var day = call.Now.Date;
        // Prefetching: the game also loads the board without showing it, which doesn't count as reading.
        if (call.Query("read") == "true") call.Data.Run($"INSERT INTO Noticeboards (Player, Day) VALUES ({call.PlayerId}, {day}) ON CONFLICT DO NOTHING");
        List<WishDto> wishes = [.. Wish.Of(day).Select((wish, place) => ToDto(call, wish, day, place))];
        return wishes.TrueForAll(static wish => wish.State == WishState.Paid)
            ? Errors.Offerwall.ReachedAllowedLimit
            : new NoticeboardResponse { Wishes = wishes, End = day.AddDays(1) };
    }

    static WishDto ToDto(Call call, Wish wish, DateTime day, int place)
    {
        var (done, granted) = new WishProgress(call).ProgressOf(wish, day);
        var mailbox = Mailbox.Of(call);
        string about = SubjectOf(day, place);
        var state = granted is null ? WishState.Open
            : mailbox.GetClaimTime(about) is not null ? WishState.Paid
            : mailbox.Subjects.Contains(about) ? WishState.Thanked
            : WishState.Granted;
        return new()
        {
            Neighbour = GetNeighbour(day, place).ToDto(call), Text = wish.Name[GameText.LanguageOf(call.Query("c_locale"))], Done = done,
            Count = wish.Count, Reward = wish.Reward(Sale.IsOn(call, day)),
            State = state, Link = state == WishState.Open ? GetScreenLink(call, wish) : "ProfileScreen?target=Inbox",
        };
    }

    static string SubjectOf(DateTime day, int place) => $"wish {day:yyyyMMdd} {place}";

    /// Every neighbour has a turn, as 37 and the number of neighbours have no common factor.
    static Neighbour GetNeighbour(DateTime day, int place) => Neighbour.All[((day - DateTime.UnixEpoch).Days * 37 + place * 101) % Neighbour.All.Count];

    static string GetScreenLink(Call call, Wish wish) => wish.Activity switch
    {
        WishActivity.Judge => "VotePreScreen",
        WishActivity.Design => Calendar.Between(call.Now, call.Now)
            .FirstOrDefault(challenge =>
                challenge.Level <= 1 && wish.IsPossibleIn(challenge) && Entries.Of(call).Find(call.PlayerId, challenge.Id) is null) is { } open
            ? $"ChallengeFeedScreen?target={open.Id}"
            : "ChallengeFeedScreen",
        _ => "NurseryScreen",
    };

    /// Puts letters of thanks for fulfilled wishes into the inbox whenever it is read, dated when each wish was fulfilled.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        foreach (var day in call.Data.All($"SELECT Day FROM Noticeboards WHERE Player = {call.PlayerId}", static row => row.GetDateTime(0)))
        {
            foreach (var (place, wish) in Wish.Of(day).Index())
                if (new WishProgress(call).ProgressOf(wish, day).Granted is { } granted)
                    mailbox.Put(new(MessageTypes.AdsDiamondRewards, SubjectOf(day, place), granted, [wish.Reward(Sale.IsOn(call, day))])
                    {
                        Template = wish.ThanksOn(day).Id, Details = JsonSerializer.Serialize(new { from = GetNeighbour(day, place).Name }),
                    });
            if (day < call.Now.Date) call.Data.Run($"DELETE FROM Noticeboards WHERE Player = {call.PlayerId} AND Day = {day}");
        }
    }
}
