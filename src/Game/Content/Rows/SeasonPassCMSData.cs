using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A season's two tracks of rewards, the free one and the paid one, and its pictures.
public sealed class SeasonPassCMSData : CMSData
{
    public List<int> RewardTrackIds { get; private set; } = [];
    public string? Image { get; private set; }
    public string? BackgroundImage { get; private set; }
    public string? MidgroundImage { get; private set; }
    public string? ForegroundImage { get; private set; }

    /// Image of the flower that opens beside each step that the player has reached.
    public string? FlowerImage { get; private set; }

    public List<string?> Images => [BackgroundImage, MidgroundImage, ForegroundImage];

    protected override void Read(SqliteDataReader row)
    {
        RewardTrackIds = [row.GetInt("free"), row.GetInt("paid")];
        Image = row.GetOptionalText("image");
        (BackgroundImage, MidgroundImage, ForegroundImage) =
            (row.GetOptionalText("backgroundImage"), row.GetOptionalText("midgroundImage"), row.GetOptionalText("foregroundImage"));
        FlowerImage = row.HasColumn("flowerImage") ? row.GetOptionalText("flowerImage") : null;
    }
}
