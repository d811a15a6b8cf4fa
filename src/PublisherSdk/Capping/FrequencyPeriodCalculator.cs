namespace Aldervane.FrequencyCapping;

public static class FrequencyPeriodCalculator
{
    /// Returns the end of a period. Its length comes from remote settings and may exceed the range of DateTime, so the result is limited.
    public static DateTime CalculateEnd(FrequencyUnit unit, DateTime start, int period)
    {
        try
        {
            return unit switch
            {
                FrequencyUnit.SECOND => start.AddSeconds(period),
                FrequencyUnit.MINUTE => start.AddMinutes(period),
                FrequencyUnit.HOUR => start.AddHours(period),
                FrequencyUnit.DAY => start.AddDays(period),
                FrequencyUnit.WEEK => start.AddDays(7.0 * period),
                FrequencyUnit.MONTH => start.AddMonths(period),
                _ => throw new ArgumentException($"Not supported FrequencyUnit: {unit}"),
            };
        }
        catch (ArgumentOutOfRangeException) { return period < 0 ? start : FrequencyWindow.MaxTime; }
    }
}
