using Kinloft.Common.PlayerXp;

namespace Hollyrest;

/// Where the player stands on the way through all levels.
public sealed record ProgressionPopupData(IPlayerXpState? PlayerXpState, List<LevelTierData> TierDataList, bool ScrollToCurrentLevel = false)
{
    /// As the player has left them to look at one of the things: which are unfolded, and how far down the list was.
    public List<LevelTier>? Tiers { get; set; }
    /// <inheritdoc cref="Tiers"/>
    public float? Place { get; set; }
}
