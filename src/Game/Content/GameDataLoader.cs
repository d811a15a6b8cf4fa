using Tollmere.SQL;

namespace Hollyrest;

/// Downloads the files of the content and reads their tables. Exceptions are collected in the result instead of thrown.
public static class GameDataLoader
{
    const string DefaultLanguage = "enUS", Import = "GameDataImport";

    public static async Task<GameData> Load(EconData econData)
    {
        var data = new GameData { EconData = econData };
        try
        {
            if (econData.EconFiles.Count == 0) throw new InvalidDataException("No econ files");
            await Task.WhenAll(econData.EconFiles.Where(static file => file.Import == Import).Select(file => GameDataImport(data, file)));
            if (!data.Error) PostProcessGameData(data);
        }
        catch (Exception exception) { HandleException(data, exception); }
        return data;
    }

    static async Task GameDataImport(GameData data, EconData.FileData file)
    {
        try
        {
            data.Language = Engine.Get<LocManager>()?.LanguageSettings.UserCurrentLanguageFullCode ?? DefaultLanguage;
            var game = Download(file, "GameData", file.Path);
            var texts = Download(file, "LocData", file.Path.Replace("_lite", "_" + data.Language));
            file.LocalPath = texts.Local ?? "";
            await Task.WhenAll(AssetManager.CheckLoadTimeOut(game), AssetManager.CheckLoadTimeOut(texts));
            // Error handling: a failed download of the texts is ignored here, since English needs none. In other languages the tables then fail to open.
            if (game.Exception is { } failure) throw failure;
            LoadLargeTables(data, game.Local!);
            LoadSmallTables(data, game.Local!);
            game.Size = new FileInfo(game.Local!).Length;
            EventManager.Invoke(AnalyticsEvent.OnGameDataLoadingComplete, game);
        }
        catch (Exception exception) { HandleException(data, exception); }
    }

    static Package Download(EconData.FileData file, string name, string path)
    {
        var package = PackageCreator.CreateCDNPackage(path);
        // Cache: the files of a version never change, so a downloaded one is never fetched again.
        (package.Name, package.Remote, package.CanTimeOut) = (name, $"{file.BasePath}/{path}", true);
        return package;
    }

    static void HandleException(GameData data, Exception exception)
    {
        Output.Exception(exception, "The game's content can't be loaded");
        data.Exceptions.Add(exception);
    }

    // ---- tables ----

    static void LoadLargeTables(GameData data, string path)
    {
        data.Items = Open<ItemData>("items", ItemData.Columns, "name");
        data.ItemDetails = Open<ItemDetailsData>("items", ItemDetailsData.Columns, "name", "blurb");
        data.Challenges = Open<ChallengeData>("challenges", ChallengeData.Columns, "name", "sceneType", "location", "description", "descriptionShort");
        data.Plants = Open<PlantData>("external_plant_data", PlantData.Columns, "name", "description",
            "matureSize", "hardinessZone", "bloomTime", "nativeArea", "sunExposure");
        data.Restrictions = Open<RuleData>("restrictions", null, "name");
        data.InboxMessages = Open<InboxTemplateData>("inbox_messages", InboxTemplateData.Columns, "name", "headline", "title", "body", "linkText");
        data.Achievements = Open<AchievementCMSData>("achievements", null, "playerDescription", "subText");
        data.Assets = Open<AssetData>("assets", AssetData.Columns);
        data.UserTitles = Open<UserTitleData>("user_titles", null, "name", "description");
        data.Series = Open<SeriesData>("series", null, "name");
        data.SeasonPasses = Open<SeasonPassCMSData>("season_pass", null, "name");
        data.RewardTracks = Open<RewardTrackCMSData>("rewards_track", null);
        data.Nurtures = Open<NurtureCMSData>("nurtures", NurtureCMSData.Columns, "name");
        data.NurtureStages = Open<NurtureStageCMSData>("nurture_stages", null, "name");
        data.NurtureCollections = Open<NurtureCollectionCMSData>("nurture_collections", null, "name");
        data.NurtureRarities = Open<NurtureRarityCMSData>("nurture_rarities", null, "name");
        data.EndlessOffers = Open<EndlessOfferCMSData>("endless_offer", null, "name");
        data.StoreListings = Open<StoreListingsCMSData>("store_listings", null);
        data.CoopDatas = Open<CoopCMSData>("coop", null, "name", "currency_name", "currency_name_plural", "goal_name", "goal_name_plural");
        data.SeedPackBoxes = Open<SeedPackBoxCMSData>("seed_pack_boxes", null, "name", "shortenedName");
        data.AudioCollectionDatas = Open<AudioCollectionData>("audio_collections", null);
        data.ItemSets = Open<ItemSetCMSData>("item_sets", null);
        data.Sponsors = Open<SponsorData>("sponsors", null);
        data.RestrictionsUnlocalized = Open<RuleData>("restrictions", null);

        SqlTable<T> Open<T>(string table, List<string>? columns, params List<string> localized) where T : class, IFromSql, new()
        {
            var opened = new SqlTable<T>(path, table, columns, localized, localized.Count > 0 ? data.Language : null);
            data.CloseActions.Add(opened.Close);
            return opened;
        }
    }

    static void LoadSmallTables(GameData data, string path)
    {
        data.Currency = Read<CurrencyData>("currencies", null, "name", "namePlural");
        data.Categories = Read<CategoryData>("categories", CategoryData.Columns, "name");
        data.ItemTypes = Read<ItemTypeData>("item_types", null, "name");
        data.ChallengeTypes = Read<ChallengeTypeData>("challenge_types", null, "name");
        data.Climates = Read<ClimateData>("climates", null, "name");
        data.Colors = Read<MaskData>("colors", null, "name");
        data.Materials = Read<MaskData>("materials", null, "name");
        data.Styles = Read<MaskData>("styles", null, "name");
        data.Traits = Read<MaskData>("traits", null, "name");
        data.Patterns = Read<MaskData>("patterns", null, "name");
        data.Collections = Read<CollectionData>("collections", null, "name");
        data.AchievementCollections = Read<CollectionData>("achievement_collections", null);
        data.CategoriesCollections = Read<CategoriesCollectionData>("category_collections", null);
        data.LoadingScreens = Read<LoadingScreenData>("loading_screens", null);

        data.LocalizedPictures = [.. data.Assets.SELECT((Sql)$"A.localized = 1").Select(static asset => asset.Path)];
        data.ClimateIdToKeyMap = Read<ClimateData>("climates", null).ToDictionary(static climate => climate.Id, static climate => climate.Name);
        data.ClimateKeyToIdMap = data.ClimateIdToKeyMap.ToDictionary(static climate => climate.Value, static climate => climate.Key);
        data.ChallengeTypeIdToKeyMap = Read<ChallengeTypeData>("challenge_types", null).ToDictionary(static type => type.Id, static type => type.Name);

        List<T> Read<T>(string table, List<string>? columns, params List<string> localized) where T : class, IFromSql, new() =>
            LoadAllFromTable<T>(path, table, columns, localized, localized.Count > 0 ? data.Language : null);
    }

    public static List<T> LoadAllFromTable<T>(string path, string table, List<string>? columns = null,
        List<string>? localized = null, string? language = null) where T : class, IFromSql, new()
    {
        var opened = new SqlTable<T>(path, table, columns, localized, language);
        try { return opened.ReadAll(); }
        finally { opened.Close(); }
    }

    // ---- lookups ----

    internal static void PostProcessGameData(GameData data)
    {
        if (data.Categories.Count == 0) throw new InvalidDataException("unable to read categories from db");
        foreach (var category in data.Categories) data.CategoryNameMap[category.Name] = data.CategoryIdMap[category.Id] = category;
        data.RequiredCategoryMask = GetCategoryMask(data, static category => category.Required);
        data.OrganicCategoryMask = GetCategoryMask(data, static category => category.Organic);
        CreateFilters(data);
        data.CollectionIdMap = data.Collections.ToDictionary(static collection => collection.Id);
        data.CollectionsItemDict[typeof(ItemData)] = GroupByMember(data.Collections);
        data.CollectionsItemDict[typeof(AchievementCMSData)] = GroupByMember(data.AchievementCollections);
        BuildTitlesMap(data);
    }

    static long GetCategoryMask(GameData data, Predicate<CategoryData> isMeant) =>
        data.Categories.FindAll(isMeant).Aggregate(0L, static (mask, category) => mask | category.Mask);

    static void CreateFilters(GameData data)
    {
        AddMaskFilters(FilterType.Color, data.Colors);
        AddMaskFilters(FilterType.Climate, data.Climates);
        AddMaskFilters(FilterType.Material, data.Materials);
        AddMaskFilters(FilterType.Style, data.Styles);
        AddMaskFilters(FilterType.Trait, data.Traits);
        AddMaskFilters(FilterType.Pattern, data.Patterns);
        data.FilterGroups[FilterType.Type] = data.ItemTypes.ConvertAll(static type => FilterCreator.ToFilter(type, FilterType.Type));
        data.FilterGroups[FilterType.Category] = data.Categories.ConvertAll(FilterCreator.ToFilter);
        foreach (var filter in data.FilterGroups.Values.SelectMany(static group => group)) data.FilterDict[filter.Key] = filter;

        void AddMaskFilters<T>(FilterType type, List<T> rows) where T : MaskData =>
            data.FilterGroups[type] = rows.ConvertAll(row => FilterCreator.ToFilter(row, type));
    }

    static Dictionary<int, List<CollectionData>> GroupByMember(List<CollectionData> collections) =>
        collections.SelectMany(static collection => collection.Items.Select(item => (item, collection)))
            .GroupBy(static one => one.item, static one => one.collection).ToDictionary(static group => group.Key, static group => group.ToList());

    static void BuildTitlesMap(GameData data)
    {
        foreach (var collection in data.AchievementCollections)
            for (int rank = 0; rank < collection.Count; rank++)
                if (data.Achievements[collection.Items[rank]] is { RewardTitle: > 0 and var title })
                    (data.TitleRankMap[title], data.TitleToCollectionsMap[title]) = (rank, collection.Id);
    }
}
