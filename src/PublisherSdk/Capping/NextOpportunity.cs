namespace Aldervane.FrequencyCapping;

/// From the worst to the best.
public enum NextOpportunityType { UNKNOWN, NEVER, NEXT_SESSION, DATE_TIME }

/// When something may be shown again. Only a DATE_TIME has a time.
public sealed record NextOpportunity(NextOpportunityType Type = NextOpportunityType.UNKNOWN, DateTime? NextTime = null)
{
    public static readonly NextOpportunity UNKNOWN = new();
}
