
namespace Tollmere.Analytics;

public sealed class GameSettingsTracker : Tracker
{
    public override void Init() => ListenTo(AnalyticsEvent.OnGameSettingsChanged, static (GameSettingsAnalyticsData settings) =>
        AnalyticsManager.EventAPI?.TrackGameSettings(
            settings.Language, settings.FxEnabled, settings.MusicEnabled, settings.PushEnabled,
            CanSendPersonalData ? settings.Alias : null, settings.CustomJsonString));
}
