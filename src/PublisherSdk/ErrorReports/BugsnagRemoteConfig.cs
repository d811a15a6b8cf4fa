using System.Text.Json;
using System.Text.Json.Nodes;
using Aldervane.RemoteConfig;

namespace Corrowin.Bugsnag.Config;

/// What the publisher sets for error reports. It holds from the next start on: errors are listened for before any answer comes.
public sealed class BugsnagRemoteConfig : IRemoteConfigProcessor
{
    const string Section = "bugsnag", SamplingRateConfigKey = "bugsnag_sampling_rate", LastSection = "XKW.ErrorReporter.Bugsnag";

    static readonly string configName = $"BugsnagConfig-{NativeInfo.GetPlatform()}";

    readonly BugsnagConfig config;
    readonly DynamicRemoteConfigService? dynamicRemoteConfig;
    readonly ICorrowinPlayerPrefs playerPrefs;
    int reportPercentage;

    public BugsnagRemoteConfig(
        BugsnagConfig config, RemoteConfigProvider provider, DynamicRemoteConfigService? dynamicRemoteConfig, ICorrowinPlayerPrefs playerPrefs)
    {
        (this.config, this.dynamicRemoteConfig, this.playerPrefs) = (config, dynamicRemoteConfig, playerPrefs);
        provider.AddRemoteConfigProcessor(this);
        dynamicRemoteConfig?.RegisterConfigType(configName, DynamicConfigCacheTime);
    }

    public ErrorNotifierSettings Settings { get; private set; } = new();
    int DynamicConfigCacheTime { get; set; }

    /// How many of a hundred installations report. What is no number stands for none.
    public int GetConfigSamplingRate() =>
        dynamicRemoteConfig?.GetConfigType(configName).GetConfigProperty(SamplingRateConfigKey)?.GetValueAsInt() ?? reportPercentage;

    public void ProcessRemoteConfig(JsonElement document)
    {
        var told = document.Find("error_reporter") ?? default;
        var reporter = JsonElement.Parse(Keep(told.Find(Section)));
        var usual = new ErrorNotifierSettings();
        int everywhere = config.GetReportPercentage(BugsnagConfig.Platform);
        reportPercentage = (int)told.Read(Section, "bugsnag_report_percentage", everywhere, least: 0, most: int.MaxValue);
        DynamicConfigCacheTime = Number("bugsnag_dynamic_config_cache_time", config.DynamicConfigCacheTime);
        Settings = usual with
        {
            AutoNotify = reporter.Read(Section, "bugsnag_auto_notify", usual.AutoNotify),
            AutoCaptureSessions = reporter.Read(Section, "bugsnag_autocapture_sessions", usual.AutoCaptureSessions),
            FreezeAfter = reporter.Read(Section, "bugsnag_auto_detect_anrs", usual.FreezeAfter is not null) ? ErrorNotifierSettings.UsualFreeze : null,
            NotifyLevel = Level("bugsnag_notify_level", usual.NotifyLevel),
            BreadcrumbLogLevel = Level("bugsnag_breadcrumb_log_level", usual.BreadcrumbLogLevel),
            MaximumBreadcrumbs = Number("bugsnag_max_breadcrumbs", usual.MaximumBreadcrumbs),
            EnabledBreadcrumbTypes = Types((int)reporter.Read(Section, "bugsnag_enabled_breadcrumb_types", -1, int.MinValue, int.MaxValue)),
            // The second names are older ones.
            TimePerUniqueLog = TimeSpan.FromSeconds(
                Number("bugsnag_seconds_per_unique_log", Number("bugsnag_unique_logs_time_period", (int)usual.TimePerUniqueLog.TotalSeconds))),
            ReportExceptionLogsAsHandled = reporter.Read(Section, "bugsnag_exceptions_logs_as_handled",
                reporter.Read(Section, "bugsnag_uncaught_exceptions_handled", usual.ReportExceptionLogsAsHandled)),
        };

        int Number(string key, int usual) => (int)reporter.Read(Section, key, usual, least: 0, most: int.MaxValue);

        LogType Level(string key, LogType usual)
        {
            if (reporter.Read(Section, key)?.Trim() is not { } name) return usual;
            if (Enum.GetNames<LogType>().Contains(name, StringComparer.OrdinalIgnoreCase)) return Enum.Parse<LogType>(name, ignoreCase: true);
            XKWLogger.LogError($"Invalid value for Log Type \"{name}\". Returning default LogType.Exception.");
            return LogType.Exception;
        }
    }

    /// What a document doesn't speak of stays as it was, all but the percentage.
    string Keep(JsonElement? told)
    {
        var kept = JsonNode.Parse(playerPrefs.GetString(LastSection, "{}")) as JsonObject ?? [];
        if (told is { ValueKind: JsonValueKind.Object } section)
        {
            if (kept[Section] is not JsonObject settings) kept[Section] = settings = [];
            foreach (var one in section.EnumerateObject())
                if (one.Value.ValueKind != JsonValueKind.Null) settings[one.Name] = JsonNode.Parse(one.Value.GetRawText());
            playerPrefs.SetString(LastSection, kept.ToJsonString());
        }
        return kept.ToJsonString();
    }

    /// One bit each, in their order. Null when there are all.
    static IReadOnlyList<BreadcrumbType>? Types(int mask)
    {
        BreadcrumbType[] all = Enum.GetValues<BreadcrumbType>(), enabled = [.. all.Where(type => (mask >> (int)type & 1) == 1)];
        return enabled.Length == all.Length ? null : enabled;
    }
}
