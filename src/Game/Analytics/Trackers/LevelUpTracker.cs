using Kinloft.Client.PlayerXp;

namespace Tollmere.Analytics;

public sealed class LevelUpTracker : Tracker
{
    public override void Init() =>
        ListenTo(AnalyticsEvent.OnLevelUp, static (PlayerXpLevelUpEvent gained) => Send("sys.level_up", LevelUpAnalyticsData.LevelUpDict(gained)));
}
