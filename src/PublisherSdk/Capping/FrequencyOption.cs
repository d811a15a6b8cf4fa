namespace Aldervane.FrequencyCapping;

public enum FrequencyUnit { TOTAL, SESSION, SECOND, MINUTE, HOUR, DAY, WEEK, MONTH }

/// Maximum number of impressions within a time window. Period is the window's length in units.
public readonly record struct FrequencyOption(int Impressions, FrequencyUnit Unit, int Period)
{
    internal bool HasWindow => Unit is >= FrequencyUnit.SECOND and <= FrequencyUnit.MONTH;

    public override string ToString() => $"Impressions: {Impressions}, Unit: {Unit}, Period: {Period}";
}
