namespace Hollyrest.Backend.Content;

static class NurseryTables
{
    public static void WriteNursery(this Tables tables)
    {
        tables.Write("nurture_rarities", Rarity.All, static rarity => new { weight = rarity.Weight, color = rarity.Color, background_id = 0, seedpackTint_id = 0, seedpackPattern_id = 0 });
        tables.Write("nurtures", Array.Empty<Fact>(), static _ => new
        {
            itemId = 0, stageIds = Array.Empty<int>(), rarityId = 0, asset_id = 0, thumbnail_id = 0, collectionId = 0, sproutImage_id = 0, nurtureVideo_id = 0, nurtureLoopVideo_id = 0,
        });
        tables.Write("nurture_stages", Array.Empty<Fact>(), static _ => new { costs = Array.Empty<LineItemAdjustmentDto>(), transitionVideo_id = 0, stageVideo_id = 0, image_id = 0 });
        tables.Write("nurture_collections", Array.Empty<Fact>(), static _ => new
        {
            image_id = 0, pinBackground_id = 0, seedPack_id = 0, nurtureIds = Array.Empty<int>(), region = "", rewards = Array.Empty<LineItemAdjustmentDto>(),
            targetProgress = 0, targetCollectionId = 0, priority = 0, comingSoon = false, color = "",
        });
        tables.Write("seed_pack_boxes", Array.Empty<Fact>(), static _ => new
        {
            shortenedName = (Words)"", box_image_id = 0, box_image_empty_id = 0, nurtureIds = Array.Empty<int>(), seedPackQty = 0, guaranteed_rarity_id = 0, guaranteed_count = 0,
            guarantee_new = false, collection_id = 0, spriteIcon = "",
        });
    }
}
