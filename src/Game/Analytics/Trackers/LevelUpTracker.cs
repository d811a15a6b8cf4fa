using Kinloft.Client.PlayerXp;

namespace Tollmere.Analytics;

public sealed class LevelUpTracker : Tracker
{
    public override void Init() =>
        Hear(AnalyticsEvent.OnLevelUp, static (PlayerXpLevelUpEvent gained) => Send("sys.level_up", LevelUpAnalyticsData.LevelUpDict(gained)));
}
