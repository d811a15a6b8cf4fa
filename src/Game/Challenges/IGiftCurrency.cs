namespace Hollyrest;

/// What the player collects for gifts to friends.
public interface IGiftCurrency
{
    bool IsVisible { get; }
    int RequiredLevel { get; }

    /// The most that a player can have.
    long Cap { get; }
}
