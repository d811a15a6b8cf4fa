using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Botanical facts about a real plant.
public sealed class PlantData : CMSData
{
    public static readonly List<string> Columns =
        [.. sharedColumns, "description", "matureSize", "hardinessZone", "bloomTime", "nativeArea", "sunExposure", "assetId", "url"];

    public string Description { get; private set; } = "";
    public string MatureSize { get; private set; } = "";
    public string HardinessZone { get; private set; } = "";
    public string BloomTime { get; private set; } = "";
    public string NativeArea { get; private set; } = "";
    public string SunExposure { get; private set; } = "";
    public int ImageId { get; private set; }
    public string? Url { get; private set; }

    protected override void Read(SqliteDataReader row)
    {
        (Description, MatureSize, HardinessZone) = (row.GetText(6), row.GetText(7), row.GetText(8));
        (BloomTime, NativeArea, SunExposure) = (row.GetText(9), row.GetText(10), row.GetText(11));
        ImageId = row.GetInt(12);
        Url = row.GetOptionalText(13) is { } url && !url.StartsWith("http", StringComparison.Ordinal)
            ? GameConstants.Configs.PlantPagesURL + url
            : row.GetOptionalText(13);
    }
}
