namespace Aldervane.Analytics;

/// The values stand in AnalyticsConfig.xml.
public sealed class AnalyticsConfig
{
    /// Whether anybody in the game hears of its events: the rules that react to them, for instance. The publisher does in any case.
    public bool EventPipelineEnabled { get; set; }

    public static AnalyticsConfig GetConfig() => Templates.ReadOrNew<AnalyticsConfig>();
}
