using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Levels;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Seasons;

/// Season passes of one player. Progress follows from the submitted gardens; the table stores what was bought and claimed.
sealed class Passes(Call call)
{
    /// Default of the minimum level for the monthly season pass. Gardens that were submitted before that level count.
    public const int MinLevel = 5;

    /// Number of gardens after which the tutorial is over and the season for newcomers begins.
    const int GardensOfTutorial = 4;

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    /// Creates the table. Its column Extra is progress that a developer has added.
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS SeasonPasses (
            Player INTEGER NOT NULL REFERENCES Players, Season INTEGER NOT NULL,
            IsPaid INTEGER NOT NULL DEFAULT 0, Free INTEGER NOT NULL DEFAULT 0, Paid INTEGER NOT NULL DEFAULT 0,
            Extra INTEGER NOT NULL DEFAULT 0, IsOver INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Player, Season))
        """);

    List<DateTime> Submitted => field ??= [.. Entries.Of(call).By(player).Select(static entry => entry.Submitted).Order()];

    /// Length of the season for newcomers.
    int Days => ConfigurationRoutes.Find(call, "new_user_season_pass_duration", Season.Week.Days);

    DateTime? NewcomerSeasonStart => Submitted.Count >= GardensOfTutorial ? Submitted[GardensOfTutorial - 1] : null;

    public IEnumerable<Pass> Running => Known.Where(pass => pass.Season.From <= call.Now && call.Now < pass.Season.Until);

    /// Passes of the current season, and of every season in which the player submitted a garden or bought the pass.
    IEnumerable<Pass> Known
    {
        get
        {
            var rows = data.All($"SELECT Season, IsPaid, Free, Paid, Extra, IsOver FROM SeasonPasses WHERE Player = {player}",
                static row => (
                    Id: row.GetInt32(0), IsPaid: row.GetBoolean(1), Free: row.GetInt32(2),
                    Paid: row.GetInt32(3), Extra: row.GetInt32(4), IsOver: row.GetBoolean(5))).ToDictionary(static row => row.Id);
            var seasons = Submitted.Append(call.Now).Select(Season.Of)
                .Concat(rows.Keys.Select(Season.Find).OfType<Season>().Where(static season => !season.IsOfNewcomers))
                .DistinctBy(static season => season.Id);
            if (NewcomerSeasonStart is { } begun) seasons = seasons.Append(Season.OfNewcomers with { From = begun, Until = begun.AddDays(Days) });
            foreach (var season in seasons.OrderByDescending(static season => season.Id))
            {
                var row = rows.GetValueOrDefault(season.Id);
                int handedIn = Submitted.Count(time => season.From <= time && time < season.Until);
                yield return new(season, handedIn + row.Extra, row.IsPaid, [row.Free, row.Paid], row.IsOver);
            }
        }
    }

    public Pass? Find(int season) => Running.FirstOrDefault(pass => pass.Season.Id == season);

    public void Open(Pass pass) =>
        data.Run($"INSERT INTO SeasonPasses (Player, Season, IsPaid) VALUES ({player}, {pass.Season.Id}, 1) ON CONFLICT DO UPDATE SET IsPaid = 1");

    public void MarkTaken(Pass pass, int free, int paid) => data.Run(
        $"""
        INSERT INTO SeasonPasses (Player, Season, Free, Paid) VALUES ({player}, {pass.Season.Id}, {free}, {paid})
        ON CONFLICT DO UPDATE SET Free = excluded.Free, Paid = excluded.Paid
        """);

    public void Adjust(Pass pass, int progress, bool resetsRewards, bool resetsPaid)
    {
        data.Run(
            $"""
            INSERT INTO SeasonPasses (Player, Season, Extra) VALUES ({player}, {pass.Season.Id}, {progress - pass.Progress})
            ON CONFLICT DO UPDATE SET Extra = Extra + excluded.Extra
            """);
        if (resetsRewards) MarkTaken(pass, 0, 0);
        if (resetsPaid) data.Run($"UPDATE SeasonPasses SET IsPaid = 0 WHERE Player = {player} AND Season = {pass.Season.Id}");
    }

    /// Sends unclaimed rewards of past seasons by mail, if the pass was open to the player.
    public static void MailUnclaimedRewards(Call call, Mailbox mailbox)
    {
        var passes = new Passes(call);
        // Clock changes: a season that ended while the clock was ahead is reopened, and ends again later.
        foreach (var pass in passes.Running.Where(static pass => pass.IsOver).ToList()) passes.MarkOver(pass, false);
        foreach (var pass in passes.Known.Where(pass => !pass.IsOver && pass.Season.Until <= call.Now).ToList())
        {
            passes.MarkOver(pass, true);
            var left = pass.Left.ToList();
            bool isOpen = pass.Season.IsOfNewcomers || pass.IsPaid
                || Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level >= ConfigurationRoutes.Find(call, "season_pass_min_level", MinLevel);
            if (!isOpen || left.Count == 0) continue;
            string about = $"season {pass.Season.Id} from step {string.Join(" and ", pass.Taken)}";
            mailbox.Put(new(MessageTypes.EngagementMessage, about, pass.Season.Until, left) { Template = Letter.SeasonOver.Id });
            passes.MarkTaken(pass, pass.Reached[0], pass.Reached[1]);
        }
    }

    void MarkOver(Pass pass, bool isOver) =>
        data.Run(
            $"""
            INSERT INTO SeasonPasses (Player, Season, IsOver) VALUES ({player}, {pass.Season.Id}, {isOver})
            ON CONFLICT DO UPDATE SET IsOver = excluded.IsOver
            """);
}
