using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A title that players can earn and show in their profile.
public sealed class UserTitleData : CMSData
{
    public string Image { get; private set; } = "";
    public string Description { get; private set; } = "";

    protected override void Read(SqliteDataReader row) => (Image, Description) = (row.GetText("image"), row.GetText("description"));
}
