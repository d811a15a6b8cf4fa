using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// What kind of thing an item is: one of these, where the catalogue's other words come in any number.
public sealed class ItemTypeData : CMSData
{
    /// The categories, as a mask, in which one can look for it.
    public long Categories { get; private set; }

    protected override void Read(SqliteDataReader row) => Categories = row.GetLong("categories");

    public override string ToString() => Name;
}
