using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Texts and sounds for an item's details. They are read apart from ItemData, since lists of items don't need them.
public sealed class ItemDetailsData : CMSData, IAudioData
{
    public static readonly List<string> Columns =
        [.. sharedColumns, "cultivar", "latinName", "blurb", "height", "spread", "externalData", "spawn_audio_ids", "loop_audio_ids"];

    string spawnAudio = "", loopAudio = "";

    public string Cultivar { get; private set; } = "";
    public string LatinName { get; private set; } = "";
    public string Description { get; private set; } = "";
    public string? Height { get; private set; }
    public string? Spread { get; private set; }
    public int ExternalData { get; private set; }

    public List<int> AudioSpawnIds => field ??= JSONUtils.ToSmallIntList(spawnAudio);
    public List<int> AudioLoopIds => field ??= JSONUtils.ToSmallIntList(loopAudio);

    protected override void Read(SqliteDataReader row)
    {
        (Cultivar, LatinName, Description) = (row.GetText(6), row.GetText(7), row.GetText(8));
        (Height, Spread) = (ReadDimension(row, 9), ReadDimension(row, 10));
        ExternalData = row.GetInt(11);
        (spawnAudio, loopAudio) = (row.GetText(12), row.GetText(13));
    }

    /// Reads a size such as 3'-4'. A plain number is a mistake in the content, and is logged.
    string? ReadDimension(SqliteDataReader row, int column)
    {
        if (!row.IsDBNull(column) && row.GetValue(column) is not string) Output.Warn($"Id {Id} | {row.GetName(column)} not set up properly");
        return row.GetOptionalText(column);
    }
}
