using Microsoft.Data.Sqlite;

namespace Hollyrest;

public sealed class SponsorData : CMSData
{
    public int ImageId { get; private set; }
    public int FeedImageId { get; private set; }
    public string Url { get; private set; } = "";

    protected override void Read(SqliteDataReader row)
    {
        (ImageId, FeedImageId, Url) = (row.GetInt("image_id"), row.GetInt("feed_image_id"), row.GetText("url"));
        // A relative address is a page of the game's own server.
        if (Url.Length > 0 && !Url.StartsWith("http", StringComparison.Ordinal)) Url = GameConstants.Configs.Page(Url);
    }
}
