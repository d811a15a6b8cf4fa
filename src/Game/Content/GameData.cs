namespace Hollyrest;

/// The content that the game plays with. A newer one takes its place as a whole.
public sealed class GameData
{
    // ---- large tables, read row by row when they are asked ----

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

    /// That of the texts.
    public string Language { get; internal set; } = "enUS";

    /// What the player has grown, beside the items.
    public InMemoryDatabase<InMemoryItemData> InMemoryItemData { get; internal set; } = new();

    // ---- ways through the tables, made once they are read ----

    /// By the name in the player's language.
    public Dictionary<string, CategoryData> CategoryNameMap { get; } = [];
    public Dictionary<int, CategoryData> CategoryIdMap { get; } = [];
    public Dictionary<int, CollectionData> CollectionIdMap { get; internal set; } = [];

    /// Addresses of pictures of which there is one for each language.
    public HashSet<string> LocalizedPictures { get; internal set; } = [];

    public Dictionary<FilterType, List<FilterData>> FilterGroups { get; } = [];

    /// By type and id, such as Color12.
    public Dictionary<string, FilterData> FilterDict { get; } = [];

    /// The collections that an item, or an achievement, belongs to.
    public Dictionary<Type, Dictionary<int, List<CollectionData>>> CollectionsItemDict { get; } = [];

    /// Which step of which achievements gives a title.
    public Dictionary<int, int> TitleRankMap { get; } = [];
    public Dictionary<int, int> TitleToCollectionsMap { get; } = [];

    // Keys are names that no language changes.
    public Dictionary<string, int> ClimateKeyToIdMap { get; internal set; } = [];
    public Dictionary<int, string> ClimateIdToKeyMap { get; internal set; } = [];
    public Dictionary<int, string> ChallengeTypeIdToKeyMap { get; internal set; } = [];

    /// Of the categories without which no design is complete, and of those that grow.
    public long RequiredCategoryMask { get; internal set; }
    public long OrganicCategoryMask { get; internal set; }

    /// What went wrong while it was loaded. Content with errors is never used.
    public List<Exception> Exceptions { get; } = [];
    public bool Error => Exceptions.Count > 0;

    /// Each table has its own connection.
    internal List<Action> Closings { get; } = [];

    public void Close()
    {
        foreach (var close in Closings) close();
        Closings.Clear();
        InMemoryItemData.Table?.Close();
    }
}
