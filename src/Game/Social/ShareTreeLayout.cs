namespace Hollyrest;

/// How many trees all players have planted, and where the latest one grows: the picture that goes out to friends.
public class ShareTreeLayout : Layout<ShareOTPMomentPopup.Data>
{
    readonly ImageLoader message = null!;
    readonly Label treeCountLabel = null!, placeLabel = null!, regionLabel = null!;

    /// Published: what goes with the trees.
    public int MessageId { get; set; } = 34665;

    protected override void Take(ShareOTPMomentPopup.Data moment)
    {
        string? words = AssetManager.GetPath(MessageId);
        message.SetActive(words is not null);
        message.SetData(words);
        treeCountLabel.Text = TextFormat.CurrencyFormatLong(moment.CommunityCount);
        placeLabel.Text = moment.PlantWhereNeededMost ? StringConstants.Sharing.PlantedWhereNeededMost : StringConstants.Sharing.InRegionOf;
        regionLabel.Text = moment.PlantWhereNeededMost ? "" : moment.RegionName;
    }
}
