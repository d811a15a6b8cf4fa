using Hollyrest;
using Kinloft.Client.Config;
using Kinloft.Common.PlayerXp;
using Time = Tollmere.Time;

/// Base class of tests with challenges that start and end at given times.
public abstract class ChallengeTest : ContentTest
{
    const long Hour = Time.Hour;
    protected const int Daily = 1000, Classic = 1001, Elite = 1002, Series = 1003;

    readonly Dictionary<string, string> before = new(ConfigService.Config);
    readonly long now;
    int lastId;

    protected ChallengeTest()
    {
        now = Time.Now;
        // Earlier tests may have left settings in the static configuration.
        ConfigService.Config.Clear();
        ConfigService.Config["voting_time_period_hours"] = "24";
        Write("challenges", string.Join(", ", ChallengeData.Columns.Skip(6)), "id, name, enabled", "999, 'Switched off', 0");
        Write("series", "challenges, prizes, announcement_image", "id, name, challenges", "7, 'Tea', '[1,2]'", "1015, 'First steps', '[3]'");
        Content.Challenges = new("challenges", "challenges", ChallengeData.Columns);
        Content.Series = new("series", "series");
        Content.ChallengeTypeIdToKeyMap = new() { [Daily] = "Daily", [Series] = "Series" };
        Engine.Add<ChallengeManager>();
    }

    /// Adds a challenge. Start and end are hours from now.
    protected ChallengeData Add(double start, double end, int type = Classic, int series = 0, string rewards = "") =>
        AddAt(now + (long)(start * Hour), now + (long)(end * Hour), type, series, rewards);

    protected ChallengeData AddAt(long start, long end, int type = Classic, int series = 0, string rewards = "")
    {
        Change("challenges", $"""
            INSERT INTO challenges (id, name, start, end, type, series, rewards)
            VALUES ({++lastId}, 'Number {lastId}', {start}, {end}, {type}, {series}, '{rewards}')
            """);
        return Content.Challenges[lastId]!;
    }

    protected static void Enter(int challenge, string entry = "1_challenges_1") => (GlobalData.UserData!.ChallengeEntries ??= [])[challenge] = entry;
    protected static void Reach(int level) => GlobalData.UserData!.Profile = new() { PlayerXpState = new PlayerXpDto { Level = level } };
    protected static string Names(List<ChallengeData> challenges) => string.Join(" ", challenges.ConvertAll(static challenge => challenge.Id));

    public override void Dispose()
    {
        ConfigService.Config.Clear();
        foreach (var (key, value) in before) ConfigService.Config[key] = value;
        base.Dispose();
    }
}
