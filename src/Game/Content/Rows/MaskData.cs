using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A colour, material, style, trait or pattern: items have any number of them, as a mask.
public class MaskData : CMSData
{
    public long Mask { get; private set; }

    /// The bits of what belongs to it, as dark red does to red.
    public long Children { get; private set; }

    /// The categories, as a mask, in which one can look for it.
    public long Categories { get; private set; }

    public long FilterMask => Mask | Children;

    protected override void Read(SqliteDataReader row) =>
        (Mask, Children, Categories) = (row.ReadLong(Shared), row.ReadLong(Shared + 1), row.ReadLong(Shared + 2));
}

/// Where a garden lies, and what grows there. The name in the content's own language is the climate's key.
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
