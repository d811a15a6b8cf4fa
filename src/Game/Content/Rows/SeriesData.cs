using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// Challenges that belong together, with a prize for each step.
public sealed class SeriesData : CMSData
{
    public List<int> Challenges { get; private set; } = [];
    public List<List<LineItem>> Prizes { get; private set; } = [];
    public string? AnnouncementImage { get; private set; }

    protected override void Read(SqliteDataReader row)
    {
        Challenges = JSONUtils.ToSmallIntList(row.GetText("challenges"));
        Prizes = JSONUtils.ToNestedSmallObjectList<LineItem>(row.GetText("prizes"));
        AnnouncementImage = row.GetOptionalText("announcement_image");
    }
}
