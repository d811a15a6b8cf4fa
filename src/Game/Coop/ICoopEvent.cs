namespace Hollyrest;

/// The co-op event as far as designing and submitting gardens depends on it.
public interface ICoopEvent
{
    /// Whether the event is visible to the player and hasn't ended.
    bool IsLive { get; }

    /// Id of the currency that the teams collect.
    int CurrencyId { get; }
}
