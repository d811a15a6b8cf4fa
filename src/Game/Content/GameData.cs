namespace Hollyrest;

/// One version of the game's content: its tables, and lookups that are built from them. New content replaces the whole object.
public sealed class GameData
{
    // ---- large tables, whose rows are read on demand ----

    public SqlTable<ItemData> Items { get; internal set; } = null!;
    public SqlTable<ItemDetailsData> ItemDetails { get; internal set; } = null!;
    public SqlTable<ChallengeData> Challenges { get; internal set; } = null!;
    public SqlTable<PlantData> Plants { get; internal set; } = null!;
    public SqlTable<RuleData> Restrictions { get; internal set; } = null!;
    public SqlTable<InboxTemplateData> InboxMessages { get; internal set; } = null!;
    public SqlTable<AchievementCMSData> Achievements { get; internal set; } = null!;
    public SqlTable<AssetData> Assets { get; internal set; } = null!;
    public SqlTable<UserTitleData> UserTitles { get; internal set; } = null!;
    public SqlTable<SeriesData> Series { get; internal set; } = null!;
    public SqlTable<SeasonPassCMSData> SeasonPasses { get; internal set; } = null!;
    public SqlTable<RewardTrackCMSData> RewardTracks { get; internal set; } = null!;
    public SqlTable<NurtureCMSData> Nurtures { get; internal set; } = null!;
    public SqlTable<NurtureStageCMSData> NurtureStages { get; internal set; } = null!;
    public SqlTable<NurtureCollectionCMSData> NurtureCollections { get; internal set; } = null!;
    public SqlTable<NurtureRarityCMSData> NurtureRarities { get; internal set; } = null!;
    public SqlTable<EndlessOfferCMSData> EndlessOffers { get; internal set; } = null!;
    public SqlTable<StoreListingsCMSData> StoreListings { get; internal set; } = null!;
    public SqlTable<CoopCMSData> CoopDatas { get; internal set; } = null!;
    public SqlTable<SeedPackBoxCMSData> SeedPackBoxes { get; internal set; } = null!;
    public SqlTable<AudioCollectionData> AudioCollectionDatas { get; internal set; } = null!;
    public SqlTable<ItemSetCMSData> ItemSets { get; internal set; } = null!;
    public SqlTable<SponsorData> Sponsors { get; internal set; } = null!;
    public SqlTable<RuleData> RestrictionsUnlocalized { get; internal set; } = null!;

    // ---- small tables, read whole ----

    public List<CurrencyData> Currency { get; internal set; } = [];
    public List<CategoryData> Categories { get; internal set; } = [];
    public List<ItemTypeData> ItemTypes { get; internal set; } = [];
    public List<ChallengeTypeData> ChallengeTypes { get; internal set; } = [];
    public List<ClimateData> Climates { get; internal set; } = [];
    public List<MaskData> Colors { get; internal set; } = [];
    public List<MaskData> Materials { get; internal set; } = [];
    public List<MaskData> Styles { get; internal set; } = [];
    public List<MaskData> Traits { get; internal set; } = [];
    public List<MaskData> Patterns { get; internal set; } = [];
    public List<CollectionData> Collections { get; internal set; } = [];
    public List<CollectionData> AchievementCollections { get; internal set; } = [];
    public List<CategoriesCollectionData> CategoriesCollections { get; internal set; } = [];
    public List<LoadingScreenData> LoadingScreens { get; internal set; } = [];

    public EconData EconData { get; internal set; } = new();

    /// Language of the texts, such as enUS.
    public string Language { get; internal set; } = "enUS";

    /// In-memory table of what the player has grown. The items are attached to it, so that one query can join both.
    public InMemoryDatabase<InMemoryItemData> InMemoryItemData { get; internal set; } = new();

    // ---- lookups, built after the tables are loaded ----

    /// Keys are the categories' translated names.
    public Dictionary<string, CategoryData> CategoryNameMap { get; } = [];
    public Dictionary<int, CategoryData> CategoryIdMap { get; } = [];
    public Dictionary<int, CollectionData> CollectionIdMap { get; internal set; } = [];

    /// Addresses of images that exist in a separate version for each language.
    public HashSet<string> LocalizedPictures { get; internal set; } = [];

    public Dictionary<FilterType, List<FilterData>> FilterGroups { get; } = [];

    /// Keys are a filter's type and id, such as Color12.
    public Dictionary<string, FilterData> FilterDict { get; } = [];

    /// Maps the type and id of a row, an item or an achievement, to the collections that contain it.
    public Dictionary<Type, Dictionary<int, List<CollectionData>>> CollectionsItemDict { get; } = [];

    /// Map a title's id to the achievement that awards it: its rank in its collection, and the collection's id.
    public Dictionary<int, int> TitleRankMap { get; } = [];
    public Dictionary<int, int> TitleToCollectionsMap { get; } = [];

    // Keys of climates and challenge types are their English names, which are never translated.
    public Dictionary<string, int> ClimateKeyToIdMap { get; internal set; } = [];
    public Dictionary<int, string> ClimateIdToKeyMap { get; internal set; } = [];
    public Dictionary<int, string> ChallengeTypeIdToKeyMap { get; internal set; } = [];

    /// Masks of the categories whose slots have to be filled in every design, and of those that are plants.
    public long RequiredCategoryMask { get; internal set; }
    public long OrganicCategoryMask { get; internal set; }

    /// Exceptions from loading. Content with any of them is never used.
    public List<Exception> Exceptions { get; } = [];
    public bool Error => Exceptions.Count > 0;

    /// Callbacks that close the tables, since each has its own connection.
    internal List<Action> CloseActions { get; } = [];

    public void Close()
    {
        foreach (var close in CloseActions) close();
        CloseActions.Clear();
        InMemoryItemData.Table?.Close();
    }
}
