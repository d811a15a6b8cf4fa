using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// Where the player stands on the way through all levels.
public sealed record ProgressionPopupData(IPlayerXpState? PlayerXpState, List<LevelTierData> TierDataList, bool ScrollToCurrentLevel = false);
