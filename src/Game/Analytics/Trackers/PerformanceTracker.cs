
namespace Tollmere.Analytics;

/// Reports frame rates, with the screen and the garden that were open.
public sealed class PerformanceTracker : Tracker
{
    const string Unknown = "null";

    static readonly string[] lodStrings = ["r2texture", "Lowest", "Low", "Medium", "High", "Highest"];

    string? screenCategory;

    public override void Init()
    {
        ListenTo(AnalyticsEvent.TrackUI, shown => { if (shown is UIAnalyticsData { ScreenCategory: { Length: > 0 } category }) screenCategory = category; });
        ListenTo(AnalyticsEvent.OnPerformanceSample, (QualitySettingsManager.AnalyticsData sample) => Track(sample));
    }

    void Track(QualitySettingsManager.AnalyticsData sample)
    {
        var report = new Dictionary<string, object?>
        {
            ["scene"] = JSONUtils.ToJsonString(new Dictionary<string, object?>
            {
                ["screen_category"] = screenCategory,
                ["challenge_id"] = GlobalData.DesignData?.ChallengeData.Id ?? 0,
                ["auto_adjusting"] = sample.IsAutoAdjusting ? 1 : 0,
                ["quality_index"] = sample.QualityIndex,
            }),
            ["fps"] = $"[{string.Join(',', sample.FpsValues)}]",
            ["lod"] = lodStrings[Math.Clamp(sample.QualityIndex, 0, lodStrings.Length - 1)],
            ["network"] = Unknown, ["memory"] = Unknown, ["battery"] = Unknown, ["temperature"] = Unknown,
        };
        Send("device.performance", report);
        if (Log.IsActive(Log.Channel.Analytics)) Log.LogChannel(JSONUtils.ToJsonString(report), Log.Channel.Analytics);
    }
}
