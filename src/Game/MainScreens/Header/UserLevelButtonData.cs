using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// A player's experience points, and the action for a tap on the level.
public sealed record UserLevelButtonData(IPlayerXpState? PlayerXpState, Action? OnPressed = null);
