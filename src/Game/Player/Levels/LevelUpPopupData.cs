namespace Hollyrest;

/// A level that the player has gained.
public sealed record LevelUpPopupData(ProfileData? ProfileData, LevelTierData LevelTierData);
