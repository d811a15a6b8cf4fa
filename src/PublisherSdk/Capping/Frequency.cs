namespace Aldervane.FrequencyCapping;

/// Whether all options of a rule have to allow something, or one is enough.
public enum FrequencyOperator { AND, OR }

/// Limits for how often something may be shown, with the impressions so far.
public sealed class Frequency
{
    public FrequencyOperator Operator { get; set; }

    /// Setting the options resets the counts.
    public IReadOnlyList<FrequencyOption> FrequencyOptions
    {
        get;
        set => (field, Stats) = (value, new(value));
    } = [];

    public FrequencyState Stats { get; set; } = new();
}

/// Something with a limited number of impressions.
public interface IFrequent
{
    Frequency Frequency { get; }
}
