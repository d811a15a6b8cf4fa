namespace Aldervane.FrequencyCapping;

/// Counts impressions, and says when there may be another.
public sealed class FrequencyService(IAtomicReference<IClockProvider> clockProvider)
{
    DateTime Now => (clockProvider.Get() ?? DefaultClock.Shared).GetServerTime();

    public void AddImpression(IFrequent frequent)
    {
        var (stats, now) = (frequent.Frequency.Stats, Now);
        stats.TotalImpressions++;
        stats.SessionImpressions++;
        foreach (var window in stats.Windows)
        {
            window.RestartWhenExpired(now);
            window.TotalImpressions++;
        }
    }

    public bool CanDisplay(IFrequent frequent)
    {
        var (frequency, now) = (frequent.Frequency, Now);
        return frequency.Operator == FrequencyOperator.AND
            ? frequency.FrequencyOptions.All(option => Allows(frequency.Stats, option, now))
            : frequency.FrequencyOptions.Any(option => Allows(frequency.Stats, option, now));
    }

    /// Returns when the next impression is allowed. Side effect: expired windows start again.
    public NextOpportunity NextOpportunity(IFrequent frequent)
    {
        var (frequency, now) = (frequent.Frequency, Now);
        // Best opportunity first: with OR the best one counts, with AND the worst.
        var chances = frequency.FrequencyOptions.Select(option => Next(frequency.Stats, option, now))
            .OrderByDescending(static chance => chance.Type).ThenBy(static chance => chance.NextTime);
        return (frequency.Operator == FrequencyOperator.AND ? chances.LastOrDefault() : chances.FirstOrDefault()) ?? FrequencyCapping.NextOpportunity.UNKNOWN;
    }

    static bool Allows(FrequencyState stats, FrequencyOption option, DateTime now) => option.Unit switch
    {
        FrequencyUnit.TOTAL => stats.TotalImpressions < option.Impressions,
        FrequencyUnit.SESSION => stats.SessionImpressions < option.Impressions,
        _ => stats.Find(option)?.Allows(now) ?? true,
    };

    static NextOpportunity Next(FrequencyState stats, FrequencyOption option, DateTime now)
    {
        if (!Enum.IsDefined(option.Unit)) throw new ArgumentOutOfRangeException(nameof(option), option.Unit, null);
        bool isAllowed = Allows(stats, option, now);
        var window = stats.Find(option);
        window?.RestartWhenExpired(now);
        if (isAllowed) return new(NextOpportunityType.DATE_TIME, now);
        return option.Unit switch
        {
            FrequencyUnit.TOTAL => new(NextOpportunityType.NEVER),
            FrequencyUnit.SESSION => new(NextOpportunityType.NEXT_SESSION),
            _ => new(NextOpportunityType.DATE_TIME, window?.End),
        };
    }
}
