using static Hollyrest.LoadingTimesAnalyticsEnums;

namespace Tollmere.Analytics;

/// Reports the loading times of all thumbnails since the start of the game, whenever the player leaves a garden.
public sealed class ThumbnailLoadingTimesTracker : Tracker
{
    /// In milliseconds.
    readonly List<long> loadTimes = [];

    string? challengeId;

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnThumbnailLoaded, (Package image) => loadTimes.Add(image.LoadTimer.ElapsedMilliseconds));
        ListenTo(AnalyticsEvent.OnChallengeEntered, _ => challengeId = AnalyticsUtils.GetCurrentChallengeID());
        ListenTo(AnalyticsEvent.OnChallengeSubmitted, _ => Track(ThumbnailLoadingActionType.Submit));
        ListenTo(AnalyticsEvent.OnChallengeExited, _ => Track(ThumbnailLoadingActionType.ExitBackButton));
    }

    void Track(ThumbnailLoadingActionType action)
    {
        loadTimes.Sort();
        Send("thumbnail_loading_times", ThumbnailLoadingTimesAnalyticsData.Dict(loadTimes, challengeId, action));
    }
}
