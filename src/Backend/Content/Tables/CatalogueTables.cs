namespace Hollyrest.Backend.Content;

/// Writes the tables of items, and of the properties by which players filter them.
static class CatalogueTables
{
    public static void WriteCatalogue(this Tables tables)
    {
        tables.Write("categories", EnumRow<Category>.All.Where(static word => word.Categories != 0), static word => new
        {
            mask = word.Value, children = 0L,
            bubbleSize = 72f, iconSize = 40f, borderWidth = 7f,
            required = IsRequired(word), organic = (word.Value & Categories.Growing) != 0,
            selected = Icon(word, "selected"), unselected = Icon(word, "unselected"), disabled = Icon(word, "disabled"), color = "#4E9F3D",
            climateicons = EnumRow<Climate>.All.Select(climate => new
            {
                climate.Id,
                Selected = Icon(word, "selected", climate.Value),
                Deselected = Icon(word, "unselected", climate.Value),
                Disabled = Icon(word, "disabled", climate.Value),
            }),
            spawn_audio_ids = Array.Empty<int>(), loop_audio_ids = Array.Empty<int>(),
        });
        tables.Write("climates", EnumRow<Climate>.All, static word => new
        {
            mask = word.Value, children = 0L, categories = word.Categories,
            spawn_audio_ids = SoundSelector.Entering(word.Value), loop_audio_ids = SoundSelector.In(word.Value),
        });
        WriteWords<Hue>("colors");
        WriteWords<ItemMaterial>("materials");
        WriteWords<GardenStyle>("styles");
        WriteWords<Trait>("traits");
        WriteWords<Motif>("patterns");
        tables.Write("item_types", EnumRow<Family>.All, static word => new { categories = word.Categories });

        void WriteWords<T>(string table) where T : struct, Enum =>
            tables.Write(table, EnumRow<T>.All, static word => new { mask = word.Value, children = 0L, categories = word.Categories });
    }

    static bool IsRequired(EnumRow<Category> word) => (word.Value & Categories.Required) != 0;

    static string Icon(EnumRow<Category> word, string state, Climate climate = Climate.Any) =>
        Assets.Path($"icons/{Assets.Slug(CategoryIcons.Find(word.Value, climate))}-{state}");

    public static void WriteItems(this Tables tables, DateTime month)
    {
        var items = Arrivals.Of(month);
        var sizes = items.AsParallel().Select(static item => (item, Size: item.Measure())).ToDictionary(static one => one.item, static one => one.Size);
        tables.Write("items", items, item => new
        {
            category = item.Category | item.Also, climate = item.Climates, color = item.Hues, type = item.Family,
            material = item.Materials, style = item.Styles, trait = item.Traits, pattern = item.Motif,
            thumbnail_id = Assets.Number($"things/{item.Slug}"), prefab_id = Assets.Number($"models/{item.Slug}"),
            externalData = item.Species is null ? 0 : item.Id,
            costs = new[] { item.Price }, radius = sizes[item].X / 2, progressionLevel = item.Level,
            reReleaseStart = Tables.ToSeconds(item.Returns), reReleaseEnd = Tables.ToSeconds(item.Returns?.AddMonths(1)),
            nurtureId = Seed.Of(item)?.Id ?? 0,
            tags = item.Tag is { } tag ? new[] { tag } : [], dimensionX = sizes[item].X, dimensionY = sizes[item].Y,
            dimensionZ = sizes[item].Z, item_sets = ItemSet.Of(item),
            cultivar = Species.CultivarOf(item), latinName = item.Species?.Latin ?? "", blurb = item.Blurb,
            height = item.Species is { } tall ? Measures.FormatImperial(tall.Tall) : null,
            spread = item.Species is { } wide ? Measures.FormatImperial(wide.Wide) : null,
            spawn_audio_ids = SoundSelector.Of(item), loop_audio_ids = SoundSelector.From(item),
        });
        tables.Write("external_plant_data", PlantGuide.All, static guide => new
        {
            description = "", matureSize = guide.Plant.Size, hardinessZone = guide.Plant.Hardiness, bloomTime = guide.Plant.BloomTime,
            nativeArea = guide.Plant.Origin, sunExposure = guide.Plant.Exposure, assetId = Assets.Number(guide.Picture), url = (string?)null,
        });
        tables.Write("collections", ItemCollection.All, static collection => new { items = collection.Items });
        tables.Write(
            "category_collections", CategoryGroup.All, static group => new { categories = Numbers.OfFlags(group.Categories), filters = group.Filters });
        tables.Write("item_sets", ItemSet.All, static set => new { items = set.Items });
    }
}
