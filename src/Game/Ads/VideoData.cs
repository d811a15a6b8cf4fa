using Hollyrest;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Ads;
using Verrow.Common.Configuration;

namespace Tollmere.Ads;

/// A place in the game where watching a video is rewarded, and what the player has watched there today.
public class VideoData(string placementName)
{
    AdsPlacementConfigData? known;

    public string PlacementName => placementName;

    /// The server has said that it pays here, and how often the player was there today.
    public bool IsPaid { get; private set; }
    public bool Enabled { get; set; }
    public int MinLevel { get; set; }

    /// Seconds from one to the next.
    public long Cooldown { get; set; }

    /// Several are drawn from.
    public List<LineItem> Rewards { get; set; } = [];

    public LineItem RewardLineItem { get; set; }

    /// For the day's first video, from a certain level on.
    public LineItem FirstWatchRewardLineItem { get; set; }
    public int FirstDailyMinLevel { get; set; }

    /// The server still pays more for the first one.
    public bool FirstWatch { get; set; }

    public int WatchCount { get; set; }
    public int DailyWatchLimit { get; set; }

    /// After how many of the day's gardens there is one.
    public AdsFrequencyConfigData? Frequency { get; set; }

    /// There is none left today.
    public bool IsUsedUp => WatchCount >= DailyWatchLimit;

    public bool IsFirstWatch => FirstWatch && WatchCount == 0 && GlobalData.Level >= FirstDailyMinLevel;

    /// What the next one brings.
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

    /// Has the last word on all that both speak of.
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
