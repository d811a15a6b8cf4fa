/// Base class of tests that change the time zone of the process.
public abstract class ZoneTest : GameTest
{
    readonly string? home = Environment.GetEnvironmentVariable("TZ");

    protected static void GoTo(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    public override void Dispose()
    {
        GoTo(home);
        base.Dispose();
    }
}
