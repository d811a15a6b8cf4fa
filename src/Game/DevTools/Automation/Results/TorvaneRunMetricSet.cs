using System.Text.Json;

namespace Aldervane.Torvane;

/// Time series of one metric over a whole run, saved to a file so that it continues when the run starts the game again.
public sealed class TorvaneRunMetricSet
{
    static readonly JsonSerializerOptions jsonOptions = new() { IncludeFields = true };

    public string? runId, metricName, clientId;

    /// Samples in parallel arrays. Times are in seconds since the run began.
    public float[]? sampleTimes, sampleValues;

    /// Seconds of the run before this start of the game: one more than the last saved sample.
    public static float CurrentRunTimeOffset => KnownOffset ??=
        AutomationConfigProvider.AutomationRunNumber > 0 && Load()?.sampleTimes is { Length: > 0 } times ? times.Max() + 1 : 0;

    internal static float? KnownOffset { get; set; }

    public static string SavedMetricSetPath => Path.Combine(Folders.Data, "TorvaneMetricSet.dat");

    public static TorvaneRunMetricSet? Load()
    {
        Output.Info("TORVANE: Loading Torvane run metrics");
        if (!File.Exists(SavedMetricSetPath))
        {
            Output.Info("TORVANE: No Torvane run metrics found");
            return null;
        }
        Output.Info("TORVANE: Torvane run metrics found");
        string text = File.ReadAllText(SavedMetricSetPath);
        try { return text.Length == 0 ? null : JsonSerializer.Deserialize<TorvaneRunMetricSet>(text, jsonOptions); }
        catch (JsonException exception)
        {
            Output.Warn($"TORVANE: The run metrics can't be read and start anew: {exception.Message}");
            return null;
        }
    }

    public void Save() => AtomicFile.Write(SavedMetricSetPath, JsonSerializer.Serialize(new TorvaneRunMetricSet
    {
        runId = runId ?? "", metricName = metricName ?? "", clientId = clientId ?? "", sampleTimes = sampleTimes ?? [], sampleValues = sampleValues ?? [],
    }, jsonOptions));

    /// Puts an earlier part of the same series before this one.
    public void Merge(TorvaneRunMetricSet? previousSet)
    {
        if (previousSet is not { sampleTimes.Length: > 0, sampleValues.Length: > 0 } || previousSet.metricName != metricName) return;
        float offset = CurrentRunTimeOffset;
        float[] times = [.. previousSet.sampleTimes.TakeWhile(static time => time > 0)];
        sampleTimes = [.. times, .. (sampleTimes ?? []).Select(time => time > 0 ? time + offset : time)];
        // Values are cut by the number of times, since 0 is a valid value.
        sampleValues = [.. previousSet.sampleValues.Take(times.Length), .. sampleValues ?? []];
    }

    public override string ToString() =>
        $"[MetricsSet metricName={metricName} runId={runId} clientId={clientId} "
        + $"#sampleTimes= {sampleTimes?.Length ?? 0} #sampleValues={sampleValues?.Length ?? 0}]";
}
