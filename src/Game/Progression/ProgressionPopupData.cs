using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// Data of the popup with all levels: the levels, and the player's experience.
public sealed record ProgressionPopupData(IPlayerXpState? PlayerXpState, List<LevelTierData> TierDataList, bool ScrollToCurrentLevel = false)
{
    /// State of each row, such as whether it is unfolded. Kept here for when the popup reopens after the details of an item.
    public List<LevelRowState>? Tiers { get; set; }
    /// Scroll position to return to when the popup reopens, in canvas units.
    public float? Place { get; set; }
}
