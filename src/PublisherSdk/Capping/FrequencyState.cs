using System.Text.Json.Serialization;

namespace Aldervane.FrequencyCapping;

/// Impression counts of one rule. The session's count isn't serialised.
public sealed class FrequencyState
{
    public FrequencyState() { }

    internal FrequencyState(IEnumerable<FrequencyOption> options) =>
        Windows = [.. options.Where(static option => option.HasWindow).Select(static option => new FrequencyWindow { FrequencyOption = option })];

    [JsonPropertyName("totalImpressions")] public int TotalImpressions { get; set; }
    [JsonIgnore] public int SessionImpressions { get; set; }
    [JsonPropertyName("windows")] public List<FrequencyWindow> Windows { get; set; } = [];

    /// Copies the counts of the other state, and its windows for options that both have. The window objects are shared, so both states count in them
    /// afterwards.
    public void MergeState(FrequencyState stateToMerge)
    {
        foreach (var window in stateToMerge.Windows)
            if (Windows.FindIndex(own => own.FrequencyOption == window.FrequencyOption) is >= 0 and var place) Windows[place] = window;
        (TotalImpressions, SessionImpressions) = (stateToMerge.TotalImpressions, stateToMerge.SessionImpressions);
    }

    internal FrequencyWindow? Find(FrequencyOption option) => Windows.Find(window => window.FrequencyOption == option);
}
