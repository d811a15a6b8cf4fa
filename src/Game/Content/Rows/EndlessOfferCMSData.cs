using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A sequence of offers, each of which unlocks the next.
public sealed class EndlessOfferCMSData : CMSData
{
    public int Track { get; private set; }
    public int PopupImageId { get; private set; }
    public int StoreImageId { get; private set; }
    public int FeedImageId { get; private set; }
    public List<int> BundleImageIds { get; private set; } = [];

    /// Id of the storefront that sells the offers.
    public string? ContextId { get; private set; }
    public int ColumnCount { get; private set; }

    protected override void Read(SqliteDataReader row)
    {
        Track = row.GetInt("track");
        (PopupImageId, StoreImageId, FeedImageId) = (row.GetInt("popupImage_id"), row.GetInt("storeImage_id"), row.GetInt("feedImage_id"));
        BundleImageIds = JSONUtils.ToSmallIntList(row.GetOptionalText("bundle_image_ids"));
        ContextId = row.GetOptionalText("context_id");
        ColumnCount = row.GetInt("column_count");
    }
}
