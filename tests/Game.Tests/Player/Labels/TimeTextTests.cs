using Hollyrest;
using Stage;
using Time = Tollmere.Time;

public class TimeTextTests : GameTest
{
    [Theory]
    [InlineData("en", 172_800, "<nobr>2</nobr> days")]
    [InlineData("en", 172_799, "1 d 23 h")]
    [InlineData("en", 86_400, "1 d")]
    [InlineData("en", 3_725, "1 h 2 m")]
    [InlineData("en", 3_600, "1 h")]
    [InlineData("en", 750, "12 m 30 s")]
    [InlineData("en", 0.9, "Closed")]
    [InlineData("en", -5, "Closed")]
    [InlineData("es", 750, "12 min 30 s")]
    [InlineData("fr", 100_000, "1 j 3 h")]
    [InlineData("de", 200_000, "<nobr>2</nobr> Tage")]
    public void What_is_left_is_told_in_its_two_largest_units(string language, double seconds, string expected)
    {
        SwitchLanguage(language);
        Assert.Equal(expected, TextFormat.ToRemainingTime(TimeSpan.FromSeconds(seconds)).Replace('\u00A0', ' '));
    }

    [Theory]
    [InlineData("en", 400_000, "4 days", "4d")]
    [InlineData("en", 86_400, "1 d 0 h", "1d")]
    [InlineData("en", 3_600, "1 h 0 m", "1h")]
    [InlineData("en", 60, "1 m 0 s", "1m")]
    [InlineData("en", 0, "", "0s")]
    [InlineData("fr", 86_400, "1 j", "1j")]
    [InlineData("es", 60, "1 min", "1min")]
    [InlineData("de", 59, "59 s", "59s")]
    public void Short_forms_never_lose_a_full_unit(string language, long seconds, string expected, string shortest)
    {
        SwitchLanguage(language);
        Assert.Equal((expected, shortest),
            (TextFormat.GetTimeShort(seconds), TextFormat.GetTimeReallyShort(TimeSpan.FromSeconds(seconds))));
    }

    [Fact]
    public void Countdowns_go_by_the_games_clock_and_end_at_nothing()
    {
        long end = Time.Now + 3_725;
        Assert.Equal(["62:05", "1 h 2 m", "Results in 1\u00A0h\u00A02\u00A0m"],
            [TextFormat.ToRemainingTimeShort(end), TextFormat.ToRemainingTime(end), TextFormat.ToRemainingTimeLabel(end)]);
        Frames(2, seconds: 1_900);
        Assert.Equal(["0:00", "Closed", "Results soon"],
            [TextFormat.ToRemainingTimeShort(end), TextFormat.ToRemainingTime(end), TextFormat.ToRemainingTimeLabel(end)]);
        Assert.Equal("--", TextFormat.ToRemainingTime(0));
    }

    [Theory]
    [InlineData("en", "Today\n18:05", "Yesterday\n23:59", "May 02", "May 2nd")]
    [InlineData("es", "Hoy\n18:05", "Ayer\n23:59", "2 may", "2 de mayo")]
    [InlineData("fr", "Aujourd’hui\n18:05", "Hier\n23:59", "2 mai", "2 mai")]
    [InlineData("de", "Heute\n18:05", "Gestern\n23:59", "2. Mai", "2. Mai")]
    public void Messages_say_when_they_came(string language, string today, string yesterday, string before, string released)
    {
        SwitchLanguage(language);
        var now = new DateTime(2031, 5, 10, 20, 0, 0, DateTimeKind.Local);
        Time.SetDirty();
        Time.Offset += Time.ToLong(now) - Time.Now;
        Time.SetDirty();
        Assert.Equal(
            [today, yesterday, before, released],
            [
                TextFormat.GetInboxTimeString(now.Date.AddMinutes(18 * 60 + 5)), TextFormat.GetInboxTimeString(now.Date.AddMinutes(-1)),
                TextFormat.GetInboxTimeString(new DateTime(2031, 5, 2, 12, 0, 0, DateTimeKind.Local)), TextFormat.ToNurseryDate(new(2031, 5, 2)),
            ]);
    }

    [Theory]
    [InlineData("st", 1, 21, 31)]
    [InlineData("nd", 2, 22)]
    [InlineData("rd", 3, 23)]
    [InlineData("th", 4, 11, 12, 13, 20, 30)]
    public void Days_have_their_endings(string ending, params int[] days) =>
        Assert.All(days, day => Assert.Equal(ending, TextFormat.GetDayNumberSuffix(new(2031, 5, day))));

    [Fact]
    public void French_counts_only_the_first_day()
    {
        SwitchLanguage("fr");
        Assert.Equal(("er", ""), (TextFormat.GetDayNumberSuffix(new(2031, 5, 1)), TextFormat.GetDayNumberSuffix(new(2031, 5, 21))));
    }
}
