namespace Hollyrest;

/// Image to share after planting a tree: the number of trees planted by all players, and the region of the latest one.
public class ShareTreeLayout : Layout<ShareOTPMomentPopup.Data>
{
    readonly ImageLoader message = null!;
    readonly Label treeCountLabel = null!, placeLabel = null!, regionLabel = null!;

    /// Content id of an image with a message, which appears beside the trees if the content has it.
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
