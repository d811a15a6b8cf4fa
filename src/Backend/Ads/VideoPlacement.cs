using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.Ads;
using Verrow.Common.Configuration;

namespace Hollyrest.Backend.Ads;

/// A place in the game where watching a video is rewarded: its daily limit, lowest level and reward. The game gets its settings from the same values.
sealed record VideoPlacement(string Name, int DailyLimit, int MinLevel, LineItemAdjustmentDto Reward)
{
    public const int DefaultMinLevel = 5;

    /// Interstitials, which the player hasn't asked for: days after the installation without any, and number of submitted gardens between two.
    const int MinDaysSinceInstall = 21, GardensBetweenAds = 5;

    /// Reward for the first video of the day, if it differs.
    public LineItemAdjustmentDto? FirstReward { get; private init; }

    /// Cooldown before the game offers another video here, after the player has watched or declined one.
    TimeSpan Pause { get; init; }

    /// The game offers the video after these gardens of a day, counted from 1, until it was watched.
    int[]? GardenCounts { get; init; }

    public static readonly VideoPlacement[] All =
    [
        new(ConstAdsPlacements.StoreVideo, 3, 1, Prices.StoreVideoReward) { FirstReward = Prices.FirstStoreVideoReward },
        new(ConstAdsPlacements.ChallengeBonus, 1, DefaultMinLevel, Prices.GardenVideoReward) { GardenCounts = [1, 2, 3, 4, 5] },
        new(ConstAdsPlacements.DailyBonus, 1, DefaultMinLevel, Prices.GiftVideoReward),
        new(ConstAdsPlacements.InboxRV, 1, DefaultMinLevel, Prices.LetterVideoReward) { Pause = TimeSpan.FromHours(12) },
    ];

    public static VideoPlacement? Find(string? name) => Array.Find(All, placement => placement.Name == name);

    // ---- settings for the game ----

    /// Setting that maps each place to the name of its own setting, and the setting for places without one.
    const string Mapping = "rv_placements_mapping", Shared = "default_rv_config";

    string Setting => $"rv_{Name}";

    /// Current terms of this place. A developer may have changed them in the settings.
    public AdsPlacementConfigData GetConfig(Call call)
    {
        string own = ConfigurationRoutes.Read<Dictionary<string, string>>(call.Data, Mapping).GetValueOrDefault(Name, Shared);
        return ConfigurationRoutes.Read<AdsPlacementConfigData>(call.Data, string.IsNullOrEmpty(ConfigurationRoutes.Find(call, own)) ? Shared : own);
    }

    public static IEnumerable<KeyValuePair<string, object>> Settings =>
    [
        new(Mapping, All.ToDictionary(static placement => placement.Name, static placement => placement.Setting)),
        .. All.Select(static placement => new KeyValuePair<string, object>(placement.Setting, placement.Announce())),
        new("rv_post_gifting_tree_claim", true),
        new("rv_post_challenge_submit", new { min_level = DefaultMinLevel }),
        new("ads_placement_post_challenge_submit", new { Enabled = true, MinDaySinceInstall = MinDaysSinceInstall, Frequency = GardensBetweenAds }),
        new("ads_can_be_turned_off", true),
    ];

    object Announce() => new
    {
        Enabled = true, DailyCap = DailyLimit, MinLevel = MinLevel, Cooldown = (long)Pause.TotalSeconds,
        Frequency = new { ChallengeCounts = GardenCounts ?? [] },
        Rewards = new[] { new { Reward.CommodityKey, Reward.Quantity, Weight = 1 } },
    };

    public VerrowRewardedAdsPlacementDto ToDto() => new()
    {
        PlacementName = Name, DailyWatchLimit = DailyLimit, Rewards = Wrap(Reward),
        FirstDailyRewards = FirstReward is { } first ? Wrap(first) : null, FirstDailyMinLevel = MinLevel,
    };

    static InventoryAdjustmentDto Wrap(LineItemAdjustmentDto reward) => new() { Adjustments = [reward] };
}
