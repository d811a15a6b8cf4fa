using Hollyrest;
using Verrow.Common.SeasonPass;
using Time = Tollmere.Time;

public class SeasonPassTests : GameTest
{
    [Theory]
    [InlineData(4 * 24 + 5, "4 Days")]
    [InlineData(2 * 24 + 5, "2 Days 5 Hours")]
    [InlineData(24 + 1, "1 Day 1 Hour")]
    [InlineData(2 * 24, "2 Days")]
    [InlineData(5, "5 Hours")]
    [InlineData(1, "1 Hour")]
    [InlineData(0.5, "30 m 0 s")]
    [InlineData(-1, "ENDED")]
    public void A_new_player_reads_how_long_the_pass_is_theirs(double hours, string expected) =>
        Assert.Equal(expected, ContentTest.Plain(SeasonPassNameTag.NewUserPassRemainingTimeLabel(Time.Now + (long)(hours * Time.Hour))));

    /// A new player's pass has no end in the content. Its end date is the player's own.
    [Theory]
    [InlineData(SeasonPassType.SeasonPass, 5, "Autumn ends in 5 days")]
    [InlineData(SeasonPassType.NewUserSeasonPass, 5, "5 days left")]
    [InlineData(SeasonPassType.SeasonPass, -1, "Autumn has ended")]
    [InlineData(SeasonPassType.NewUserSeasonPass, -1, "Autumn has ended")]
    public void A_pass_tells_how_long_there_is_time(SeasonPassType type, int days, string expected)
    {
        var end = Time.ToUtcTime(Time.Now).AddDays(days).AddMinutes(1);
        bool isOwn = type == SeasonPassType.NewUserSeasonPass;
        var row = new SeasonPassCMSData { Name = "Autumn", End = isOwn ? long.MaxValue : Time.ToLong(end) };
        var group = Stage.Templates.Create("SeasonPassGroup", canvas.Layers.Screens.Object)!.Get<SeasonPassGroup>()!;
        group.SetData(new SeasonPassData(row, new() { PassType = type, EndDate = isOwn ? end : null }));
        Assert.Contains(expected, group.Object.AllBelow<Stage.Label>().Select(static label => ContentTest.Plain(label.PlainText)));
    }

    /// The free track has steps at 1, 4, 8 ... 44 gardens, the paid one at 2, 6 ... 46.
    [Theory]
    [InlineData(25, 5, false, 20)]
    [InlineData(25, 7, false, 28)]
    [InlineData(25, 7, true, 28)]
    [InlineData(25, 6, true, 24)]
    [InlineData(60, 12, true, 46)]
    public void What_is_counted_to_is_the_next_step_to_claim(int gardens, int claimed, bool isPaid, int expected)
    {
        var pass = SeasonPassSamples.Pass("Autumn", SeasonPassType.SeasonPass, 9, gardens, claimed, isPaid);
        Assert.Equal(expected, pass.Goal);
    }
}
