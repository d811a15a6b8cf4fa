using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Writes the tables of the nursery: plants, their regions, and boxes of seed packs.
static class NurseryTables
{
    public static void WriteNursery(this Tables tables)
    {
        tables.Write("nurture_rarities", Rarity.All, static rarity => new
        {
            weight = rarity.Weight,
            color = rarity.Color,
            background_id = Assets.Number($"nursery/paper-{Assets.Slug(rarity.Text)}"),
            seedpackTint_id = Assets.Number("nursery/land"),
            seedpackPattern_id = Assets.Number($"nursery/print-{Assets.Slug(rarity.Text)}"),
        });
        tables.Write("nurtures", Seed.All, static seed => new
        {
            itemId = seed.Item.Id,
            stageIds = seed.Stages.Select(static stage => stage.Id),
            rarityId = seed.Rarity.Id,
            asset_id = Assets.Number(seed.Card),
            thumbnail_id = Assets.Number($"things/{seed.Item.Slug}"),
            collectionId = seed.Region.Id,
            sproutImage_id = Assets.Number($"{Sprout(seed).Address}-picture"),
            nurtureVideo_id = Assets.Number($"{Sprout(seed).Address}-growing"),
            nurtureLoopVideo_id = Assets.Number(Sprout(seed).Address),
        });
        tables.Write("nurture_stages", Seed.All.SelectMany(static seed => seed.Stages), static stage => new
        {
            costs = new[] { Goods.Water(stage.Water) },
            transitionVideo_id = Assets.Number($"{stage.Address}-growing"),
            stageVideo_id = Assets.Number(stage.Address),
            image_id = Assets.Number($"{stage.Address}-picture"),
        });
        tables.Write("nurture_collections", Region.All.Append(Region.Next), static region => new
        {
            image_id = Assets.Number($"nursery/{region.Slug}"), pinBackground_id = region == Region.Next ? 0 : Assets.Number($"nursery/{region.Slug}-backdrop"),
            seedPack_id = region == Region.Next ? 0 : Assets.Number($"nursery/{region.Slug}-pack"),
            nurtureIds = region.Seeds.Select(static seed => seed.Id), region = region.Name, rewards = region == Region.Next ? [] : region.Prize,
            targetProgress = 0, targetCollectionId = 0, priority = Region.All.Count - region.Id,
            comingSoon = region == Region.Next, color = region.Color,
        });
        tables.Write("seed_pack_boxes", SeedBox.All, static box => new
        {
            shortenedName = box.Name,
            box_image_id = Assets.Number(box.Picture),
            box_image_empty_id = Assets.Number($"{box.Picture}-empty"),
            nurtureIds = box.Seeds.Select(static seed => seed.Id),
            seedPackQty = box.Packs, guaranteed_rarity_id = box.GuaranteedRarity?.Id ?? 0, guaranteed_count = box.GuaranteedPacks,
            guarantee_new = box.HasNewPlant, collection_id = box.Region?.Id ?? 0, spriteIcon = "9",
        });
    }

    static Seed.Stage Sprout(Seed seed) => seed.Stages[(int)Growth.Sprout];
}
