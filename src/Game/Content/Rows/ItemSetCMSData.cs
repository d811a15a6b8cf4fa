using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A set of items that match each other. Lists offer the others once one of them is placed.
public sealed class ItemSetCMSData : CMSData
{
    public List<int> Items { get; private set; } = [];

    protected override void Read(SqliteDataReader row) => Items = JSONUtils.ToSmallIntList(row.GetText("items"));
}
