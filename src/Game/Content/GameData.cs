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
}
