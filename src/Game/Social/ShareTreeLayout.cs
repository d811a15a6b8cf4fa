namespace Hollyrest;

/// How many trees all players have planted, and where the latest one grows: the picture that goes out to friends.
public class ShareTreeLayout : Layout<ShareOTPMomentPopup.Data>
{
    readonly Label treeCountLabel = null!, placeLabel = null!, regionLabel = null!;

    protected override void Take(ShareOTPMomentPopup.Data moment)
    {
        treeCountLabel.Text = TextFormat.CurrencyFormatLong(moment.CommunityCount);
        placeLabel.Text = moment.PlantWhereNeededMost ? StringConstants.Sharing.PlantedWhereNeededMost : StringConstants.Sharing.InRegionOf;
        regionLabel.Text = moment.PlantWhereNeededMost ? "" : moment.RegionName;
    }
}
