using Hollyrest;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Ads;
using Verrow.Common.Configuration;

namespace Tollmere.Ads;

/// Placement of rewarded videos: its rewards and limits, and how many videos the player has watched there today.
public class VideoData(string placementName)
{
    AdsPlacementConfigData? known;

    public string PlacementName => placementName;

    /// Whether the server has sent the rewards of this placement and today's watch count.
    public bool IsPaid { get; private set; }
    public bool Enabled { get; set; }
    public int MinLevel { get; set; }

    /// Minimum number of seconds between two videos.
    public long Cooldown { get; set; }

    /// Possible rewards. If there are several, the server draws one of them.
    public List<LineItem> Rewards { get; set; } = [];

    public LineItem RewardLineItem { get; set; }

    /// Reward of the day's first video, for players who have reached FirstDailyMinLevel.
    public LineItem FirstWatchRewardLineItem { get; set; }
    public int FirstDailyMinLevel { get; set; }

    /// Whether the server still has the higher reward for the day's first video.
    public bool FirstWatch { get; set; }

    public int WatchCount { get; set; }
    public int DailyWatchLimit { get; set; }

    /// Lists the day's submissions after which a video is offered.
    public AdsFrequencyConfigData? Frequency { get; set; }

    public bool IsUsedUp => WatchCount >= DailyWatchLimit;

    public bool IsFirstWatch => FirstWatch && WatchCount == 0 && GlobalData.Level >= FirstDailyMinLevel;

    public LineItem NextReward => IsFirstWatch && !FirstWatchRewardLineItem.IsDefault ? FirstWatchRewardLineItem : RewardLineItem;

    public bool IsRandomReward => Rewards.Count > 1;
    public bool IsRewardsSameCurrency => Rewards.Count > 0 && Rewards.TrueForAll(one => one.Key == Rewards[0].Key);

    public VideoData Set(VerrowRewardedAdsPlacementDto dto)
    {
        RewardLineItem = First(dto.Rewards);
        FirstWatchRewardLineItem = First(dto.FirstDailyRewards);
        (IsPaid, DailyWatchLimit, FirstDailyMinLevel, known) = (true, dto.DailyWatchLimit, dto.FirstDailyMinLevel, null);
        return this;
    }

    static LineItem First(InventoryAdjustmentDto? reward) => StoreUtilities.ToLineItems(reward?.Adjustments).FirstOrDefault();

    /// Applies the settings of the placement. They take precedence over the values from the server's response.
    public VideoData Set(AdsPlacementConfigData config)
    {
        if (known == config) return this;
        known = config;
        Rewards = config.Rewards.ConvertAll(static reward => new LineItem(reward.CommodityKey, reward.Quantity));
        RewardLineItem = Rewards.FirstOrDefault();
        (Enabled, DailyWatchLimit, MinLevel, Cooldown, Frequency) = (config.Enabled, config.DailyCap, config.MinLevel, config.Cooldown, config.Frequency);
        return this;
    }
}
