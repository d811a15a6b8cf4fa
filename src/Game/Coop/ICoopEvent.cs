namespace Hollyrest;

/// An event that friends play as a team, as far as gardens that are handed in have to do with it.
public interface ICoopEvent
{
    /// It shows, and hasn't ended.
    bool IsLive { get; }

    /// What the teams collect.
    int CurrencyId { get; }
}
