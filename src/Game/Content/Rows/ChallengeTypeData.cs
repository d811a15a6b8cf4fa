using Microsoft.Data.Sqlite;

namespace Hollyrest;

public sealed class ChallengeTypeData : CMSData
{
    public long Mask { get; private set; }
    public Color Color { get; private set; }

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row) => (Mask, Color) = (row.GetLong("mask"), SqliteReaderExtensions.ToColor(row.GetOptionalText("color")));
}
