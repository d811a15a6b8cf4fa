using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Levels;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Seasons;

/// How far one player is in the seasons. What was handed in counts itself; here stands what was bought and taken.
sealed class Passes(Call call)
{
    /// Of players who have the month's pass, unless the settings name another. What they did before counts.
    public const int LowestLevel = 5;

    /// With so many gardens the tutorial is over, and the newcomer's week begins.
    const int GardensOfTutorial = 4;

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    /// Extra is what developers add.
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS SeasonPasses (
            Player INTEGER NOT NULL REFERENCES Players, Season INTEGER NOT NULL,
            IsPaid INTEGER NOT NULL DEFAULT 0, Free INTEGER NOT NULL DEFAULT 0, Paid INTEGER NOT NULL DEFAULT 0,
            Extra INTEGER NOT NULL DEFAULT 0, IsOver INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Player, Season))
        """);

    List<DateTime> Submitted => field ??= [.. Entries.Of(call).By(player).Select(static entry => entry.Submitted).Order()];

    /// Of the newcomer's week.
    int Days => ConfigurationRoutes.Find(call, "new_user_season_pass_duration", Season.Week.Days);

    DateTime? Beginning => Submitted.Count >= GardensOfTutorial ? Submitted[GardensOfTutorial - 1] : null;

    /// Those that run now.
    public IEnumerable<Pass> Running => Known.Where(pass => pass.Season.From <= call.Now && call.Now < pass.Season.Until);

    /// Every season in which the player has handed something in or bought a pass, and today's.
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
            if (Beginning is { } begun) seasons = seasons.Append(Season.OfNewcomers with { From = begun, Until = begun.AddDays(Days) });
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

    /// What was reached and not taken comes by letter, to whom the pass was open.
    public static void Deliver(Call call, Mailbox mailbox)
    {
        var passes = new Passes(call);
        // The clock was ahead once: the season goes on, and ends once more.
        foreach (var pass in passes.Running.Where(static pass => pass.IsOver).ToList()) passes.MarkOver(pass, false);
        foreach (var pass in passes.Known.Where(pass => !pass.IsOver && pass.Season.Until <= call.Now).ToList())
        {
            passes.MarkOver(pass, true);
            var left = pass.Left.ToList();
            bool isOpen = pass.Season.IsOfNewcomers || pass.IsPaid
                || Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level >= ConfigurationRoutes.Find(call, "season_pass_min_level", LowestLevel);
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
