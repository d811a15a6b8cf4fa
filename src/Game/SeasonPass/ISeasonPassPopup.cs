namespace Hollyrest;

/// What the popup "SeasonPassPopup" does for others.
public interface ISeasonPassPopup
{
    /// Claims one step after the other before the player's eyes, until that many diamonds are there.
    Task ClaimAllClaimableRewards(long missingAmount);
}
