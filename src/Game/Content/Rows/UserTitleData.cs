using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// What players may call themselves once they have earned it.
public sealed class UserTitleData : CMSData
{
    public string Image { get; private set; } = "";
    public string Description { get; private set; } = "";

    protected override void Read(SqliteDataReader row) => (Image, Description) = (row.GetText("image"), row.GetText("description"));
}
