using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// A plant that grows in the nursery and ends as an item.
public sealed class NurtureCMSData : CMSData
{
    public static readonly List<string> Columns =
    [
        .. sharedColumns, "itemId", "stageIds", "rarityId", "asset_id", "thumbnail_id", "collectionId",
        "sproutImage_id", "nurtureVideo_id", "nurtureLoopVideo_id",
    ];

    public int ItemId { get; private set; }
    public List<int> StageIds { get; private set; } = [];
    public int RarityId { get; private set; }
    public int AssetId { get; private set; }
    public int ThumbnailId { get; private set; }
    public int CollectionId { get; private set; }
    public int SproutImageId { get; private set; }
    public int NurtureVideoId { get; private set; }
    public int NurtureLoopVideoId { get; private set; }

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row)
    {
        (ItemId, StageIds, RarityId) = (row.GetInt(6), JSONUtils.ToSmallIntList(row.GetText(7)), row.GetInt(8));
        (AssetId, ThumbnailId, CollectionId) = (row.GetInt(9), row.GetInt(10), row.GetInt(11));
        (SproutImageId, NurtureVideoId, NurtureLoopVideoId) = (row.GetInt(12), row.GetInt(13), row.GetInt(14));
    }
}

/// A stage of a plant's growth, with its costs.
public sealed class NurtureStageCMSData : CMSData
{
    public List<LineItem> Costs { get; private set; } = [];
    public int TransitionVideoId { get; private set; }
    public int StageVideoId { get; private set; }
    public int ImageId { get; private set; }

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row)
    {
        Costs = JSONUtils.ToSmallObjectList<LineItem>(row.GetText("costs"));
        (TransitionVideoId, StageVideoId, ImageId) = (row.GetInt("transitionVideo_id"), row.GetInt("stageVideo_id"), row.GetInt("image_id"));
    }
}

/// A rarity of plants: how likely they are found, and how their seed packs look.
public sealed class NurtureRarityCMSData : CMSData
{
    public float Weight { get; private set; }
    public string? Color { get; private set; }
    public int SeedpackBackground { get; private set; }
    public int SeedpackTint { get; private set; }
    public int SeedpackPattern { get; private set; }

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row)
    {
        (Weight, Color) = (row.GetNumber("weight"), row.GetOptionalText("color"));
        (SeedpackBackground, SeedpackTint, SeedpackPattern) = (row.GetInt("background_id"), row.GetInt("seedpackTint_id"), row.GetInt("seedpackPattern_id"));
    }
}

/// The plants of a region, with rewards for the player who has grown them all.
public sealed class NurtureCollectionCMSData : CMSData
{
    public int ImageId { get; private set; }
    public int PinBackgroundId { get; private set; }
    public int SeedPackImageId { get; private set; }
    public List<int> NurtureIds { get; internal set; } = [];
    public string? Region { get; private set; }
    public List<LineItem> Rewards { get; internal set; } = [];

    /// Unlock condition: the progress that the player has to make in another collection.
    public int TargetProgress { get; internal set; }
    public int TargetCollectionId { get; private set; }
    public int Priority { get; private set; }
    public bool ComingSoon { get; private set; }
    public string? Color { get; private set; }

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row)
    {
        (ImageId, PinBackgroundId, SeedPackImageId) = (row.GetInt("image_id"), row.GetInt("pinBackground_id"), row.GetInt("seedPack_id"));
        NurtureIds = JSONUtils.ToSmallIntList(row.GetString(row.GetOrdinal("nurtureIds")));
        Region = row.GetOptionalText("region");
        Rewards = JSONUtils.ToSmallObjectList<LineItem>(row.GetText("rewards"));
        (TargetProgress, TargetCollectionId, Priority) = (row.GetInt("targetProgress"), row.GetInt("targetCollectionId"), row.GetInt("priority"));
        (ComingSoon, Color) = (row.GetBool("comingSoon"), row.GetOptionalText("color"));
    }
}

/// A box of seed packs, with its guaranteed contents.
public sealed class SeedPackBoxCMSData : CMSData
{
    public string DisplayName => Name;
    public string ShortenedName { get; private set; } = "";
    public string Env => Environment.ToString(System.Globalization.CultureInfo.InvariantCulture);
    public int BoxImageId { get; private set; }
    public int BoxImageEmptyId { get; private set; }
    public List<int> NurtureIds { get; private set; } = [];
    public int SeedPackQty { get; internal set; }
    public int GuaranteedRarityId { get; private set; }
    public int GuaranteedCount { get; private set; }
    public bool GuaranteedNew { get; private set; }
    public int CollectionId { get; private set; }
    public string? SpriteIcon { get; private set; }

    protected override void Read(SqliteDataReader row)
    {
        ShortenedName = row.GetText("shortenedName");
        (BoxImageId, BoxImageEmptyId) = (row.GetInt("box_image_id"), row.GetInt("box_image_empty_id"));
        (NurtureIds, SeedPackQty) = (JSONUtils.ToSmallIntList(row.GetText("nurtureIds")), row.GetInt("seedPackQty"));
        (GuaranteedRarityId, GuaranteedCount, GuaranteedNew) =
            (row.GetInt("guaranteed_rarity_id"), row.GetInt("guaranteed_count"), row.GetBool("guarantee_new"));
        (CollectionId, SpriteIcon) = (row.GetInt("collection_id"), row.GetOptionalText("spriteIcon"));
    }
}
