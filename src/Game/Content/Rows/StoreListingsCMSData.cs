using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Gives a listing of the store the number under which line items name it.
public sealed class StoreListingsCMSData : CMSData
{
    public string? ListingId { get; private set; }

    protected override void Read(SqliteDataReader row) => ListingId = row.GetOptionalText("listing_id");
}
