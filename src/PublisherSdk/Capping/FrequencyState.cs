using System.Text.Json.Serialization;

namespace Aldervane.FrequencyCapping;

/// What was counted for a rule. Stored as JSON, it forgets the session.
public sealed class FrequencyState
{
    public FrequencyState() { }

    internal FrequencyState(IEnumerable<FrequencyOption> options) =>
        Windows = [.. options.Where(static option => option.HasWindow).Select(static option => new FrequencyWindow { FrequencyOption = option })];

    [JsonPropertyName("totalImpressions")] public int TotalImpressions { get; set; }
    [JsonIgnore] public int SessionImpressions { get; set; }
    [JsonPropertyName("windows")] public List<FrequencyWindow> Windows { get; set; } = [];

    /// Takes over the other's counts and, for the options that this state has too, its windows: both count in them from now on.
    public void MergeState(FrequencyState stateToMerge)
    {
        foreach (var window in stateToMerge.Windows)
            if (Windows.FindIndex(own => own.FrequencyOption == window.FrequencyOption) is >= 0 and var place) Windows[place] = window;
        (TotalImpressions, SessionImpressions) = (stateToMerge.TotalImpressions, stateToMerge.SessionImpressions);
    }

    internal FrequencyWindow? Find(FrequencyOption option) => Windows.Find(window => window.FrequencyOption == option);
}
