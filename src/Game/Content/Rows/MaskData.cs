using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A colour, material, style, trait or pattern. Each has one bit, so that an item can combine several in a mask.
public class MaskData : CMSData
{
    public long Mask { get; private set; }

    /// Bits of subordinate values, such as dark red for red.
    public long Children { get; private set; }

    /// Mask of the categories in which players can filter by this value.
    public long Categories { get; private set; }

    public long FilterMask => Mask | Children;

    protected override void Read(SqliteDataReader row) =>
        (Mask, Children, Categories) = (row.ReadLong(Shared), row.ReadLong(Shared + 1), row.ReadLong(Shared + 2));
}

/// A climate, in which gardens lie and plants grow. Its untranslated name is its key.
public sealed class ClimateData : MaskData, IAudioData
{
    string spawnAudio = "", loopAudio = "";

    public List<int> AudioSpawnIds => field ??= JSONUtils.ToSmallIntList(spawnAudio);
    public List<int> AudioLoopIds => field ??= JSONUtils.ToSmallIntList(loopAudio);

    protected override void Read(SqliteDataReader row)
    {
        base.Read(row);
        (spawnAudio, loopAudio) = (row.GetText("spawn_audio_ids"), row.GetText("loop_audio_ids"));
    }
}
