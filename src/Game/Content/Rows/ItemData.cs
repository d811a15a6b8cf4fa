using System.Numerics;
using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// An item that can be placed in a garden, such as a plant or a seat.
public sealed class ItemData : CMSData
{
    public static readonly List<string> Columns =
    [
        .. sharedColumns, "category", "climate", "color", "type", "material", "style", "trait", "pattern", "thumbnail_id", "prefab_id", "externalData", "costs",
        "radius", "progressionLevel", "reReleaseStart", "reReleaseEnd", "nurtureId", "tags", "dimensionX", "dimensionY", "dimensionZ", "item_sets",
    ];

    string costs = "", tags = "", itemSets = "";

    // All but the type are masks.
    public long Category { get; private set; }
    public long Climate { get; private set; }
    public long Color { get; private set; }
    public long Type { get; private set; }
    public long Material { get; private set; }
    public long Style { get; private set; }
    public long Trait { get; private set; }
    public long Pattern { get; private set; }

    public int ThumbnailId { get; private set; }
    public int PrefabId { get; private set; }

    /// Id of the row with facts about the real plant, or 0.
    public int PlantDataId { get; private set; }

    /// Radius that the item covers on the ground.
    public float Radius { get; private set; }
    public Vector3 Size { get; private set; }
    public int RequiredLevel { get; private set; }
    public long ReReleaseStart { get; private set; }
    public long ReReleaseEnd { get; private set; }

    /// Id of the nursery plant that grows into this item, or 0.
    public int NurtureId { get; internal set; }

    public List<LineItem> Costs => field ??= JSONUtils.ToSmallObjectList<LineItem>(costs);
    public List<string> Tags => field ??= JSONUtils.ToSmallObjectList<string>(tags);
    public List<int> ItemSets => field ??= JSONUtils.ToSmallIntList(itemSets);

    public string? Thumbnail => AssetManager.GetPath(ThumbnailId);

    /// Path of the model. Setting it overrides the one from the content.
    public string? Prefab { get => field ?? AssetManager.GetPath(PrefabId); set; }

    public bool IsNurturable => NurtureId != 0;

    protected override void Read(SqliteDataReader row)
    {
        Category = row.ReadLong(6);
        Climate = row.GetLong(7);
        Color = row.ReadLong(8);
        Type = row.GetLong(9);
        (Material, Style, Trait, Pattern) = (row.ReadLong(10), row.ReadLong(11), row.ReadLong(12), row.ReadLong(13));
        (ThumbnailId, PrefabId) = (row.ReadInt(14), row.ReadInt(15));
        PlantDataId = row.GetInt(16);
        Radius = row.ReadNumber(18);
        RequiredLevel = row.GetInt(19);
        (ReReleaseStart, ReReleaseEnd) = (row.GetLong(20), row.GetLong(21));
        NurtureId = row.GetInt(22);
        (costs, tags, itemSets) = (row.GetText(17), row.GetText(23), row.GetText(27));
        Size = new(row.ReadNumber(24), row.ReadNumber(25), row.ReadNumber(26));
    }
}
