namespace Hollyrest.Framework.Core;

/// What happens to the player's game, whatever screen is open. Each keeps its number.
public enum GameEvent
{
    /// Carries the new level.
    OnPlayerLevelUp = 8,
}
