using System.Text.Json;
using Aldervane.RemoteConfig;

namespace Corrowin.Bugsnag.Config;

/// The publisher's remote settings for error reporting. Changes apply from the next start on, because the notifier starts before the download ends.
public sealed class BugsnagRemoteConfig : IRemoteConfigProcessor
{
    const string Section = "bugsnag", SamplingRateConfigKey = "bugsnag_sampling_rate", ReportPercentageKey = "bugsnag_report_percentage";

    static readonly (string New, string Old)[] renamedKeys =
    [
        ("bugsnag_seconds_per_unique_log", "bugsnag_unique_logs_time_period"), ("bugsnag_exceptions_logs_as_handled", "bugsnag_uncaught_exceptions_handled"),
    ];

    static readonly string configName = $"BugsnagConfig-{NativeInfo.GetPlatform()}";

    readonly BugsnagConfig config;
    readonly DynamicRemoteConfigService? dynamicRemoteConfig;
    int reportPercentage;

    public BugsnagRemoteConfig(BugsnagConfig config, RemoteConfigProvider provider, DynamicRemoteConfigService? dynamicRemoteConfig)
    {
        (this.config, this.dynamicRemoteConfig) = (config, dynamicRemoteConfig);
        provider.AddRemoteConfigProcessor(this);
        dynamicRemoteConfig?.RegisterConfigType(configName, DynamicConfigCacheTime);
    }

    public ErrorNotifierSettings Settings { get; private set; } = new();
    int DynamicConfigCacheTime { get; set; }

    /// Percentage of installations that report errors. A remote value that isn't a number counts as 0.
    public int GetConfigSamplingRate() =>
        dynamicRemoteConfig?.GetConfigType(configName).GetConfigProperty(SamplingRateConfigKey)?.GetValueAsInt() ?? reportPercentage;

    public void ProcessRemoteConfig(JsonElement document)
    {
        var reporter = document.Find("error_reporter") ?? default;
        var usual = new ErrorNotifierSettings();
        int everywhere = config.GetReportPercentage(BugsnagConfig.Platform);
        reportPercentage = (int)reporter.Read(Section, ReportPercentageKey, everywhere, least: 0, most: int.MaxValue);
        DynamicConfigCacheTime = Number("bugsnag_dynamic_config_cache_time", config.DynamicConfigCacheTime);
        Settings = usual with
        {
            AutoNotify = reporter.Read(Section, "bugsnag_auto_notify", usual.AutoNotify),
            AutoCaptureSessions = reporter.Read(Section, "bugsnag_autocapture_sessions", usual.AutoCaptureSessions),
            FreezeTimeout = reporter.Read(Section, "bugsnag_auto_detect_anrs", usual.FreezeTimeout is not null)
                ? ErrorNotifierSettings.DefaultFreezeTimeout
                : null,
            NotifyLevel = Level("bugsnag_notify_level", usual.NotifyLevel),
            BreadcrumbLogLevel = Level("bugsnag_breadcrumb_log_level", usual.BreadcrumbLogLevel),
            MaximumBreadcrumbs = Number("bugsnag_max_breadcrumbs", usual.MaximumBreadcrumbs),
            EnabledBreadcrumbTypes = Types((int)reporter.Read(Section, "bugsnag_enabled_breadcrumb_types", -1, int.MinValue, int.MaxValue)),
            TimePerUniqueLog = TimeSpan.FromSeconds(Number(renamedKeys[0].New, Number(renamedKeys[0].Old, (int)usual.TimePerUniqueLog.TotalSeconds))),
            ReportExceptionLogsAsHandled = reporter.Read(
                Section, renamedKeys[1].New, reporter.Read(Section, renamedKeys[1].Old, usual.ReportExceptionLogsAsHandled)),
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

    /// The report percentage expires with every document. A renamed setting expires when a document has its old key, because the stored value of the new key
    /// would take precedence otherwise.
    public IEnumerable<string[]> Passing(JsonElement newDocument) =>
    [
        ["error_reporter", Section, ReportPercentageKey],
        .. renamedKeys.Where(name => newDocument.Find("error_reporter", Section, name.Old) is { ValueKind: not JsonValueKind.Null })
            .Select(static name => (string[])["error_reporter", Section, name.New]),
    ];

    /// Decodes a bit mask with one bit per breadcrumb type. Null if all types are enabled.
    static IReadOnlyList<BreadcrumbType>? Types(int mask)
    {
        BreadcrumbType[] all = Enum.GetValues<BreadcrumbType>(), enabled = [.. all.Where(type => (mask >> (int)type & 1) == 1)];
        return enabled.Length == all.Length ? null : enabled;
    }
}
