using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Items that are at their best together.
public sealed class ItemSetCMSData : CMSData
{
    public List<int> Items { get; private set; } = [];

    protected override void Read(SqliteDataReader row) => Items = JSONUtils.ToSmallIntList(row.GetText("items"));
}
