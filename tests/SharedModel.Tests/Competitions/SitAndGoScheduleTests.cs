using Kinloft.Common.Modules.SitAndGo;

namespace SharedModel.Tests.Competitions;

public class SitAndGoScheduleTests
{
    const string Once = "2024-01-01 10:00";
    const string Daily = "2024-01-01 10:00 Daily";
    const string Weekly = "2024-01-01 18:00 Weekly";

    [Theory]
    [InlineData(Once, 60, "2024-01-01 09:59", null, "2024-01-01 10:00")]
    [InlineData(Once, 60, "2024-01-01 10:00", "2024-01-01 10:00", null)]
    [InlineData(Once, 60, "2024-01-01 11:00", null, null)]
    [InlineData(Once, 0, "2024-01-01 10:00", null, null)]
    [InlineData(Daily, 120, "2024-01-01 10:00", "2024-01-01 10:00", "2024-01-02 10:00")]
    [InlineData(Daily, 120, "2024-01-05 11:30", "2024-01-05 10:00", "2024-01-06 10:00")]
    [InlineData(Daily, 120, "2024-01-05 12:00", null, "2024-01-06 10:00")]
    [InlineData(Weekly, 120, "2024-01-15 19:00", "2024-01-15 18:00", "2024-01-22 18:00")]
    [InlineData(Weekly, 120, "2024-01-21 17:00", null, "2024-01-22 18:00")]
    [InlineData("2024-01-01 10:00 Unknown", 60, "2024-01-02 10:30", null, null)]
    [InlineData("2024-01-01 10:00 Daily 2024-01-05 10:00", 60, "2024-01-04 10:30", "2024-01-04 10:00", null)]
    [InlineData("2024-01-01 10:00 Daily 2024-01-05 10:00", 60, "2024-01-05 10:00", null, null)]
    [InlineData("2024-01-03 00:00|" + Daily, 60, "2024-01-02 10:30", "2024-01-02 10:00", "2024-01-03 00:00")]
    public void A_tier_opens_by_its_schedules(string schedules, int minutes, string now, string? start, string? next)
    {
        var all = schedules.Split('|').Select(Schedule).ToList();
        Assert.Equal(Date(start), all.ScheduledStart(minutes, Date(now)!.Value));
        Assert.Equal(Date(next), all.NextScheduledStart(Date(now)!.Value));
        Assert.Equal(start is not null, all.IsScheduledActive(minutes, Date(now)!.Value));
    }

    [Fact]
    public void A_tier_without_schedules_is_always_open()
    {
        Assert.True(new List<SitAndGoTierScheduleDto>().IsScheduledActive(0, default));
        Assert.Null(((List<SitAndGoTierScheduleDto>?)null).NextScheduledStart(default));
    }

    /// Parses a schedule: its start and, if it repeats, the interval and the end.
    static SitAndGoTierScheduleDto Schedule(string text) => new()
    {
        StartDate = Date(text[..16])!.Value,
        IsRepeatable = text.Length > 16,
        RepeatInterval = text.Length > 16 ? Enum.Parse<RepeatInterval>(text[17..].Split(' ')[0]) : default,
        EndDate = text.Length > 33 ? Date(text[^16..]) : null,
    };

    static DateTime? Date(string? text) => text is null ? null : DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}
