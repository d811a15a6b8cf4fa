using static Hollyrest.LoadingTimesAnalyticsEnums;

namespace Tollmere.Analytics;

/// How long small pictures took since the game has begun, whenever a garden is left.
public sealed class ThumbnailLoadingTimesTracker : Tracker
{
    /// In milliseconds.
    readonly List<long> loadTimes = [];

    string? challengeId;

    public override void Init()
    {
        Hear(AnalyticsEvent.OnThumbnailLoaded, (Package image) => loadTimes.Add(image.LoadTimer.ElapsedMilliseconds));
        Hear(AnalyticsEvent.OnChallengeEntered, _ => challengeId = AnalyticsUtils.GetCurrentChallengeID());
        Hear(AnalyticsEvent.OnChallengeSubmitted, _ => Track(ThumbnailLoadingActionType.Submit));
        Hear(AnalyticsEvent.OnChallengeExited, _ => Track(ThumbnailLoadingActionType.ExitBackButton));
    }

    void Track(ThumbnailLoadingActionType action)
    {
        loadTimes.Sort();
        int count = loadTimes.Count;
        var report = ThumbnailLoadingTimesAnalyticsData.Dict;
        if (count > 0)
        {
            (report["min_loading_time"], report["max_loading_time"]) = (loadTimes[0], loadTimes[^1]);
            report["median_loading_time"] = (loadTimes[(count - 1) / 2] + loadTimes[count / 2]) / 2;
            report["avg_loading_time"] = loadTimes.Sum() / count;
        }
        report["number_of_thumbnails"] = count;
        (report["network_state"], report["challenge_id"]) = (AnalyticsUtils.GetCurrentNetworkState(), challengeId);
        report["action"] = LoadingTimesAnalyticsData.ToParam(action);
        Send("thumbnail_loading_times", report);
    }
}
