namespace Aldervane.FrequencyCapping;

public enum FrequencyUnit { TOTAL, SESSION, SECOND, MINUTE, HOUR, DAY, WEEK, MONTH }

/// So many impressions at most, within so many of the unit.
public readonly record struct FrequencyOption(int Impressions, FrequencyUnit Unit, int Period)
{
    internal bool HasWindow => Unit is >= FrequencyUnit.SECOND and <= FrequencyUnit.MONTH;

    public override string ToString() => $"Impressions: {Impressions}, Unit: {Unit}, Period: {Period}";
}
