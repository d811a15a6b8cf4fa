namespace Hollyrest;

/// Interface of SeasonPassPopup for the store; tests replace the popup.
public interface ISeasonPassPopup
{
    /// Claims one reward after another while the player watches, until they have brought the missing number of diamonds.
    Task ClaimAllClaimableRewards(long missingAmount);
}
