namespace Aldervane.Analytics;

/// Analytics settings, read from AnalyticsConfig.xml.
public sealed class AnalyticsConfig
{
    /// Whether events are also passed to processors in the game, such as the rule engine. Sending them to the publisher doesn't depend on it.
    public bool EventPipelineEnabled { get; set; }

    public static AnalyticsConfig GetConfig() => Templates.ReadOrNew<AnalyticsConfig>();
}
