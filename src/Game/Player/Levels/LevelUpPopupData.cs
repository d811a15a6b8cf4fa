using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// A level that the player has gained, and where he came from.
public sealed record LevelUpPopupData(ProfileData? ProfileData, LevelTierData LevelTierData, IPlayerXpState OldPlayerXpState);
