using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// How experienced somebody is, and what a press on it does.
public sealed record UserLevelButtonData(IPlayerXpState? PlayerXpState, Action? OnPressed = null);
