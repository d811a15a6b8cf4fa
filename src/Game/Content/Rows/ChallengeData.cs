using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// A design challenge: its theme, rules, rewards and prizes.
public sealed class ChallengeData : CMSData, IAudioData
{
    public static readonly List<string> Columns =
    [
        .. sharedColumns, "scene_id", "sceneType", "image_id", "location", "description", "descriptionShort", "climate", "type", "restrictions",
        "rewards", "prizes", "levelLock", "spawn_audio_ids", "loop_audio_ids", "series", "sponsor_id",
    ];

    string ruleString = "", rewardString = "", prizeString = "", spawnAudio = "", loopAudio = "";

    public int SceneId { get; private set; }
    public string Setting { get; private set; } = "";
    public int ImageId { get; private set; }
    public string Location { get; private set; } = "";
    public string Description { get; private set; } = "";
    public string DescriptionShort { get; private set; } = "";

    /// The climate's key, which no language changes.
    public string Climate { get; private set; } = "";
    public int Type { get; private set; }
    public int LevelLock { get; private set; }
    public int SeriesId { get; private set; }
    public int SponsorId { get; private set; }

    public List<int> Rules => field ??= JSONUtils.ToSmallIntList(ruleString);
    public List<LineItem> Rewards => field ??= JSONUtils.ToSmallObjectList<LineItem>(rewardString);
    public List<LineItem> Prizes => field ??= JSONUtils.ToSmallObjectList<LineItem>(prizeString);
    public List<int> AudioSpawnIds => field ??= JSONUtils.ToSmallIntList(spawnAudio);
    public List<int> AudioLoopIds => field ??= JSONUtils.ToSmallIntList(loopAudio);

    public long ClimateMask => ClimateUtils.KeyToMask(Climate);
    public string? Image => AssetManager.GetPath(ImageId);
    public string? Scene => AssetManager.GetPath(SceneId);
    public bool HasSponsor => SponsorId != 0;
    public bool HasSeries => SeriesId != 0;
    public bool HasType => Type != 0;

    /// Creates a placeholder for a scene that is opened outside a challenge.
    public static ChallengeData CreateDefault(string climate = "Arid") => new() { Id = -1, Climate = climate, Type = 1000 };

    protected override void Read(SqliteDataReader row)
    {
        SceneId = row.GetInt(6);
        Setting = row.GetText(7);
        ImageId = row.GetInt(8);
        (Location, Description, DescriptionShort) = (row.GetText(9), row.GetText(10), row.GetText(11));
        Climate = row.GetText(12);
        Type = row.GetInt(13);
        (ruleString, rewardString, prizeString) = (row.GetText(14), row.GetText(15), row.GetText(16));
        LevelLock = row.GetInt(17);
        (spawnAudio, loopAudio) = (row.GetText(18), row.GetText(19));
        SeriesId = row.GetInt(20);
        SponsorId = row.GetInt(21);
    }
}
