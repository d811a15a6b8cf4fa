
namespace Tollmere.Analytics;

public sealed class GameSettingsTracker : Tracker
{
    public override void Init() => Hear(AnalyticsEvent.OnGameSettingsChanged, static (GameSettingsAnalyticsData settings) =>
        AnalyticsManager.EventAPI?.TrackGameSettings(
            settings.Language, settings.FxEnabled, settings.MusicEnabled, settings.PushEnabled, MayTellWho ? settings.Alias : null, settings.CustomJsonString));
}
