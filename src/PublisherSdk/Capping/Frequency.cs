namespace Aldervane.FrequencyCapping;

/// Whether all options of a rule have to allow something, or one is enough.
public enum FrequencyOperator { AND, OR }

/// How often something may be shown, and how often it was.
public sealed class Frequency
{
    public FrequencyOperator Operator { get; set; }

    /// Other options begin to count anew.
    public IReadOnlyList<FrequencyOption> FrequencyOptions
    {
        get;
        set => (field, Stats) = (value, new(value));
    } = [];

    public FrequencyState Stats { get; set; } = new();
}

/// Something that may be shown only so often.
public interface IFrequent
{
    Frequency Frequency { get; }
}
