using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;

public class CalendarTests
{
    static readonly DateTime today = new(2027, 3, 10, 0, 30, 0, DateTimeKind.Utc);

    [Fact]
    public void At_any_hour_of_ten_years_there_is_something_of_everything_and_no_theme_twice()
    {
        for (var now = today; now < today.AddYears(10); now = now.AddHours(101))
        {
            var open = Calendar.Between(now, now.AddSeconds(1)).ToList();
            var counts = open.CountBy(static challenge => challenge.Type).ToDictionary();
            Assert.Equal((2, 3, 1, 1), (counts[ChallengeType.Daily], counts[ChallengeType.Classic], counts[ChallengeType.Series], counts[ChallengeType.Elite]));
            Assert.Distinct(open.Select(static challenge => challenge.Theme));
            Assert.Distinct(open.Select(static challenge => challenge.End));
        }
    }

    /// Challenges in the order of the feed, which hides elite ones below a certain level.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Through_a_year_no_garden_stands_beside_itself_and_hardly_one_is_there_twice(bool withElite)
    {
        List<int> gardens = [];
        for (var now = today; now < today.AddYears(1); now = now.AddHours(1))
        {
            var feed = Calendar.Between(now, now.AddSeconds(1)).Where(one => withElite || one.Type != ChallengeType.Elite)
                .OrderBy(static one => one.Type != ChallengeType.Daily).ThenBy(static one => one.End).Select(static one => one.Setting).ToList();
            Assert.All(feed.Zip(feed.Skip(1)), static pair => Assert.NotEqual(pair.First.Garden, pair.Second.Garden));
            gardens.Add(feed.Distinct().Count());
        }
        Assert.InRange(gardens.Average(), 5, 6);
        Assert.InRange(gardens.Min(), 4, 6);
    }

    [Fact]
    public void Tomorrows_garden_is_another_one_and_each_has_its_turn()
    {
        foreach (var sequence in Calendar.Between(today, today.AddYears(1)).GroupBy(static one => one.Id % 10))
        {
            var gardens = sequence.OrderBy(static one => one.From).Select(static one => one.Setting).ToList();
            Assert.All(gardens.Zip(gardens.Skip(1)), static pair => Assert.NotSame(pair.First, pair.Second));
            Assert.All(Setting.All, setting => Assert.InRange(gardens.Count(one => one == setting), gardens.Count / 8, gardens.Count / 4));
        }
    }

    [Fact]
    public void A_day_has_the_same_challenges_whoever_asks()
    {
        var inMarch = Calendar.Between(today.AddMonths(-1), today.AddMonths(1)).ToDictionary(static challenge => challenge.Id);
        Assert.All(Calendar.Between(today, today.AddDays(2)), challenge => Assert.Equal(inMarch[challenge.Id], challenge));
    }

    /// Tutorial gardens and the calendar's challenges appear side by side in a player's first week, so their names must differ.
    [Fact]
    public void The_first_gardens_dont_come_again()
    {
        var newcomers = Series.OfTutorial.Challenges.Select(static id => $"{Challenge.Find(id)!.Name}");
        Assert.Empty(newcomers.Intersect(Calendar.Between(today, today.AddMonths(1)).Select(static one => $"{one.Name}")));
    }

    /// Additions to rotating content have a start date, so that they don't change the challenges of earlier days.
    [Theory]
    [InlineData(
        2026, 12, 9, "Letters Home", "The Deep Green Sea",
        "Three Stones and a Breath, A Path to the Bench", "The Ambassador Comes at Six, The Blue Courtyard", "Kitchen Window, The Blue Courtyard",
        "The Clockmaker’s Yard, Lotus Steps", "Mud on Your Boots, Maple and Ember", "Paper Lanterns, Maple and Ember",
        "Still Green in January, Dry River")]
    [InlineData(
        2027, 1, 20, "The Long Weekend", "The Deep Green Sea",
        "Tea at Four, Maple and Ember", "Cherry Lips, The Blue Courtyard", "A Seat for Two, A Path to the Bench",
        "White Wedding, Dry River", "Old Stones, Lotus Steps", "Grandmother’s Border, Above the Harbour",
        "Bees Welcome, Maple and Ember")]
    public void What_was_played_stays_what_it_was(int year, int month, int day, string series, string fair, params string[] challenges)
    {
        var then = new DateTime(year, month, day, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(challenges, Calendar.Between(then, then.AddSeconds(1)).Select(static one => $"{one.Theme.Text}, {one.Setting.Garden}"));
        Assert.Equal((series, fair), (Calendar.SeriesBetween(then, then.AddSeconds(1)).First().Text, Fair.Of(then).Text));
    }

    [Fact]
    public void A_series_has_four_challenges_that_follow_each_other()
    {
        var all = Calendar.Between(today, today.AddMonths(1)).ToDictionary(static challenge => challenge.Id);
        foreach (var series in Calendar.SeriesBetween(today.AddDays(7), today.AddDays(21)))
        {
            var parts = series.Challenges.Select(id => all[id]).ToList();
            Assert.Equal(4, parts.Count);
            Assert.All(parts, part => Assert.Equal(series.Id, part.Series));
            Assert.Equal((series.Start, series.End), (parts[0].Start, parts[^1].End));
            Assert.Equal(parts.Skip(1).Select(static part => part.Start), parts.SkipLast(1).Select(static part => part.End));
        }
    }

    [Fact]
    public void The_bakery_has_one_challenge_a_month() =>
        Assert.Equal(Enumerable.Range(1, 12), Calendar.Between(new(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc), new(2028, 1, 1, 0, 0, 0, DateTimeKind.Utc))
            .Where(static challenge => challenge.Sponsor is not null && challenge.From!.Value.Year == 2027)
            .Select(static challenge => challenge.From!.Value.Month));

    [Fact]
    public void Every_challenge_of_a_year_leaves_a_choice_to_whoever_may_just_enter_it()
    {
        const int Choice = 5;
        List<string> narrow = [];
        foreach (var challenge in Calendar.Between(today, today.AddYears(1)).Concat(Challenge.OfTutorial)
            .DistinctBy(static one => (one.Theme, one.Setting, one.Level)))
        {
            var forSale = Items.All.Where(item =>
                item is { IsKeepsake: false, Month: null } && item.Level <= Math.Max(1, challenge.Level) && !item.IsUnlockedByGrowing)
                .ToList();
            var slots = challenge.Setting.Slots.Select(slot => forSale.FindAll(item => Admission.CanPlace(item, slot, challenge.Setting.Climate))).ToList();
            for (int i = 0; i < slots.Count; i++)
                if (slots[i].Count < Choice) narrow.Add($"{challenge.Setting.Garden}, {challenge.Setting.Slots[i]}: {slots[i].Count}");
            foreach (var rule in challenge.Rules)
            {
                int things = slots.SelectMany(static slot => slot).Distinct().Count(rule.IsMetBy), places = slots.Count(slot => slot.Exists(rule.IsMetBy));
                if (things < Choice || places < rule.Count) narrow.Add($"{challenge.Setting.Garden}, {rule.Text}: {things} for {places} places");
            }
        }
        Assert.Empty(narrow.Distinct());
    }
}
