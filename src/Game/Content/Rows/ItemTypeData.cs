using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A type of item. Each item has exactly one, whereas it can have several colours, materials or styles.
public sealed class ItemTypeData : CMSData
{
    /// Mask of the categories in which players can filter by this type.
    public long Categories { get; private set; }

    protected override void Read(SqliteDataReader row) => Categories = row.GetLong("categories");

    public override string ToString() => Name;
}
