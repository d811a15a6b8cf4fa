namespace Aldervane.FrequencyCapping;

/// Ordered from worst to best, since opportunities are sorted by it.
public enum NextOpportunityType { UNKNOWN, NEVER, NEXT_SESSION, DATE_TIME }

/// When something may be shown again. Only a DATE_TIME has a time.
public sealed record NextOpportunity(NextOpportunityType Type = NextOpportunityType.UNKNOWN, DateTime? NextTime = null)
{
    public static readonly NextOpportunity UNKNOWN = new();
}
