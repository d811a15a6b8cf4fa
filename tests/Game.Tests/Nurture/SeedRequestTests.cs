using Hollyrest;
using Stage;
using Verrow.Common.Gifting;

public sealed class SeedRequestTests : ZoneTest
{
    [Theory]
    [InlineData(3, 30)]
    [InlineData(10, 26)]
    public void A_day_of_waiting_lasts_a_day_also_when_the_clocks_change(int month, int day)
    {
        GoTo("Europe/Berlin");
        Loop.UtcNow = new(2031, month, day, 0, 30, 0, DateTimeKind.Utc);
        Tollmere.Time.SetDirty();
        var end = DateTime.SpecifyKind(Loop.UtcNow.AddDays(1), DateTimeKind.Unspecified);
        var status = new AskForGiftStatusData().Set(new() { CooldownExpiration = end, SentCooldownExpiration = end });
        Assert.Equal((TimeSpan.FromDays(1), TimeSpan.FromDays(1)), (status.TimeLeftTillRefresh, status.TimeLeftTillSentCooldownRefresh));
    }
}
