using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A category of items, such as trees or seats.
public sealed class CategoryData : CMSData, IAudioData
{
    public static readonly List<string> Columns =
    [
        .. sharedColumns, "mask", "children", "bubbleSize", "iconSize", "borderWidth", "required", "organic", "selected", "unselected", "disabled", "color",
        "climateicons", "spawn_audio_ids", "loop_audio_ids",
    ];

    string color = "#FFFFFF", climateIcons = "", spawnAudio = "", loopAudio = "";

    public long Mask { get; private set; }
    public long Children { get; private set; }
    public long FilterMask => Mask | Children;
    public float BubbleSize { get; private set; }
    public float IconSize { get; private set; }
    public float BorderWidth { get; private set; }

    /// Whether every slot for this category has to be filled before the design can be submitted.
    public bool Required { get; private set; }

    /// Whether the items are plants.
    public bool Organic { get; private set; }

    public string Selected { get; private set; } = "";
    public string Unselected { get; private set; } = "";
    public string Disabled { get; private set; } = "";

    public Color Color => SqliteReaderExtensions.ToColor(color);
    public List<IconData> ClimateIcons => field ??= JSONUtils.ToSmallObjectList<IconData>(climateIcons);
    public List<int> AudioSpawnIds => field ??= JSONUtils.ToSmallIntList(spawnAudio);
    public List<int> AudioLoopIds => field ??= JSONUtils.ToSmallIntList(loopAudio);

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row)
    {
        (Mask, Children) = (row.ReadLong(6), row.ReadLong(7));
        (BubbleSize, IconSize, BorderWidth) = (row.ReadNumber(8), row.ReadNumber(9), row.ReadNumber(10));
        Required = !row.IsDBNull(11) ? row.GetBool(11) : throw new InvalidDataException("\"required\" is empty.");
        Organic = row.GetBool(12);
        (Selected, Unselected, Disabled) = (row.GetText(13), row.GetText(14), row.GetText(15));
        (color, climateIcons) = (row.GetText(16), row.GetText(17));
        (spawnAudio, loopAudio) = (row.GetText(18), row.GetText(19));
    }

    /// The icons of a category in one climate.
    public sealed class IconData
    {
        public int Id { get; set; }
        public string? Selected { get; set; }
        public string? Deselected { get; set; }
        public string? Disabled { get; set; }
    }
}
