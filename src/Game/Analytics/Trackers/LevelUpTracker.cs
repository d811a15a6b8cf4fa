using Kinloft.Client.PlayerXp;

namespace Tollmere.Analytics;

public sealed class LevelUpTracker : Tracker
{
    public override void Init() => Hear(AnalyticsEvent.OnLevelUp, (PlayerXpLevelUpEvent gained) =>
    {
        var report = LevelUpAnalyticsData.LevelUpDict;
        (report["previous_level"], report["level"], report["level_reached"]) = (gained.OldLevel, gained.NewLevel, gained.NewLevel);
        Send("sys.level_up", report);
    });
}
