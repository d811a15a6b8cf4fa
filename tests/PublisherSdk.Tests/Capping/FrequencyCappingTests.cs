using System.Text.Json;
using Aldervane.FrequencyCapping;
using static Aldervane.FrequencyCapping.FrequencyUnit;

public class FrequencyCappingTests : SdkTest, IFrequent
{
    readonly FrequencyService service = new(new AtomicReference<IClockProvider>(null));

    public Frequency Frequency { get; } = new();

    [Theory]
    [InlineData(FrequencyOperator.AND, 0, true, "UNKNOWN")]
    [InlineData(FrequencyOperator.OR, 0, false, "UNKNOWN")]
    [InlineData(FrequencyOperator.AND, 1, false, "NEVER", 1, TOTAL, 0, 1, SESSION, 0, 1, HOUR, 1)]
    [InlineData(FrequencyOperator.AND, 1, false, "NEXT_SESSION", 5, TOTAL, 0, 1, SESSION, 0, 1, HOUR, 1)]
    [InlineData(FrequencyOperator.AND, 2, false, "DATE_TIME 1440", 5, TOTAL, 0, 2, DAY, 1, 1, HOUR, 1)]
    [InlineData(FrequencyOperator.AND, 1, true, "DATE_TIME 0", 5, TOTAL, 0, 2, DAY, 1)]
    [InlineData(FrequencyOperator.OR, 1, false, "DATE_TIME 60", 1, SESSION, 0, 1, WEEK, 2, 1, HOUR, 1)]
    [InlineData(FrequencyOperator.OR, 1, true, "DATE_TIME 0", 1, SESSION, 0, 2, HOUR, 1)]
    [InlineData(FrequencyOperator.OR, 1, true, "DATE_TIME 0", 1, SESSION, 0, 2, TOTAL, 0)]
    [InlineData(FrequencyOperator.OR, 1, false, "NEXT_SESSION", 1, TOTAL, 0, 1, SESSION, 0)]
    public void A_rule_says_whether_and_when_there_may_be_another(
        FrequencyOperator joined, int impressions, bool canDisplay, string next, params object[] options)
    {
        Frequency.Operator = joined;
        var rules = options.Chunk(3).Select(static option => new FrequencyOption((int)option[0], (FrequencyUnit)option[1], (int)option[2]));
        Frequency.FrequencyOptions = [.. rules];
        for (int i = 0; i < impressions; i++) service.AddImpression(this);

        var opportunity = service.NextOpportunity(this);
        Assert.Equal((canDisplay, next), (service.CanDisplay(this), $"{opportunity.Type} {Minutes(opportunity.NextTime)}".Trim()));

        static int? Minutes(DateTime? time) => time is { } moment ? (int)Math.Round((moment - Loop.UtcNow).TotalMinutes) : null;
    }

    [Fact]
    public void A_window_begins_with_the_first_impression_after_the_last_ones_end()
    {
        Frequency.FrequencyOptions = [new(2, HOUR, 1)];
        Show(0);
        Show(30);
        Assert.False(service.CanDisplay(this));
        Show(45);
        Show(40);
        Assert.False(service.CanDisplay(this));
        Frames(1, 30 * 60);
        Assert.True(service.CanDisplay(this));

        void Show(int minutesLater)
        {
            Frames(1, minutesLater * 60);
            Assert.True(service.CanDisplay(this));
            service.AddImpression(this);
        }
    }

    [Fact]
    public void A_clock_that_was_ahead_for_a_while_holds_nothing_up()
    {
        Frequency.FrequencyOptions = [new(1, DAY, 1)];
        Loop.UtcNow += TimeSpan.FromDays(365);
        service.AddImpression(this);
        Loop.UtcNow -= TimeSpan.FromSeconds(2);
        Assert.False(service.CanDisplay(this));
        Loop.UtcNow -= TimeSpan.FromDays(365);
        Assert.True(service.CanDisplay(this));
        service.AddImpression(this);
        Assert.False(service.CanDisplay(this));
    }

    [Fact]
    public void What_was_counted_is_still_known_after_a_restart_but_for_the_session()
    {
        Frequency.FrequencyOptions = [new(1, DAY, 1), new(1, SESSION, 0), new(9, WEEK, 1)];
        service.AddImpression(this);
        string stored = JsonSerializer.Serialize(Frequency.Stats);
        Assert.StartsWith("""{"totalImpressions":1,"windows":[{"startJson":""", stored);
        Assert.Contains(""","totalImpressions":1,"frequencyOption":{"Impressions":1,"Unit":5,"Period":1}}""", stored);

        Frequency.FrequencyOptions = [new(1, DAY, 1), new(1, HOUR, 1)];
        Frequency.Stats.MergeState(JsonSerializer.Deserialize<FrequencyState>(stored)!);
        Assert.Equal((1, 0, 2), (Frequency.Stats.TotalImpressions, Frequency.Stats.SessionImpressions, Frequency.Stats.Windows.Count));
        Assert.False(service.CanDisplay(this));
        Frames(1, 24 * 3600 + 1);
        Assert.True(service.CanDisplay(this));
    }

    [Theory]
    [InlineData(MONTH, 1, "2026-02-28 10:00")]
    [InlineData(WEEK, 2, "2026-02-14 10:00")]
    [InlineData(WEEK, int.MaxValue, "9999-12-31 00:00")]
    public void Periods_follow_the_calendar_and_end_with_it(FrequencyUnit unit, int period, string end) =>
        Assert.Equal(end, $"{FrequencyPeriodCalculator.CalculateEnd(unit, new(2026, 1, 31, 10, 0, 0, DateTimeKind.Utc), period):yyyy-MM-dd HH:mm}");
}
