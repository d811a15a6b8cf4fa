using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Maps the number by which line items refer to a store listing to the listing's id.
public sealed class StoreListingsCMSData : CMSData
{
    public string? ListingId { get; private set; }

    protected override void Read(SqliteDataReader row) => ListingId = row.GetOptionalText("listing_id");
}
