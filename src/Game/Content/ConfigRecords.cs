using System.Globalization;
using Tollmere.Transactions;

namespace Hollyrest;

// What stands as JSON in single settings.

/// What somebody may get, and how likely.
public sealed class WeightedCommodityData
{
    public string CommodityKey { get; set; } = "";
    public int Quantity { get; set; }
    public float Weight { get; set; }

    public LineItem ToLineItem() => new(CommodityKey, Quantity);
}

public sealed class AchievementToastConfigData
{
    /// How many may stand on the screen at once, and for how many seconds.
    public long Max { get; set; }
    public long Duration { get; set; }
}

/// Drops that each stage of a player's first plant takes.
public sealed class FirstNurtureConfigData
{
    public bool Enabled { get; set; }
    public List<int> WaterCostThresholds { get; set; } = [];
}

/// Sprouts that friends find in each other's nurseries.
public sealed class NurseryBabySproutShareConfigData
{
    public bool Enabled { get; set; }
    public int WaterReward { get; set; }

    /// For a plant that began as a gift.
    [System.Text.Json.Serialization.JsonPropertyName("first_nurture_water_threshold_override")]
    public FirstNurtureConfigData? WaterOverride { get; set; }
}

/// What friends and members of a club may use of each other.
public sealed class BorrowingConfigData
{
    /// Experience for the lender.
    public long BorrowingReward { get; set; }

    /// In one garden.
    public long BorrowingAmountPerDay { get; set; }

    /// The hour of the day at which one can borrow again.
    public long BorrowingResetTimeHour { get; set; }
}

/// Seed packs that friends ask each other for.
public sealed class SendSeedPackConfig
{
    public bool Enabled { get; set; }

    /// The rarities that one can ask for.
    public List<int> RarityMax { get; set; } = [];
    public int LevelUnlock { get; set; }
    public int RequestAmount { get; set; }
    public int SendThreshold { get; set; }

    public bool IsEnabledFor(int level) => Enabled && level >= LevelUnlock;
}

public sealed class ShowGiftingTreeFirstSessionOfDayConfigData
{
    public int MinLevel { get; set; }
    public bool Enabled { get; set; }
}

public sealed class InviteAchievementInStoreConfigData
{
    public bool Enabled { get; set; }
    public int LevelThreshold { get; set; }
}

public sealed class LimitedItemShowExpiryTimeData
{
    public bool Enabled { get; set; }
    public int MinDaysToShow { get; set; }
}

/// The levels at which the game asks how it is liked.
public sealed class RateAppConfigData
{
    public List<string> PlayerLevels { get; set; } = [];

    public List<int> UserLevels =>
        [.. PlayerLevels.Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out int level) ? level : 0).Where(static level => level > 0)];
}

/// Hours of the day in which nobody wants to hear from a game.
public sealed class NotificationBlackoutConfigData
{
    public int Start { get; set; }
    public int End { get; set; }

    /// Past midnight when it ends earlier than it starts.
    public bool IsQuiet(int hour) => Start <= End ? Start <= hour && hour < End : hour >= Start || hour < End;

    public override string ToString() => $"start:{Start}  end:{End}";
}

/// From when until when something holds, in unix seconds; an end of 0 is none.
public readonly record struct TimeFrame(long Start, long End)
{
    public bool IsActive(long now) => Start < now && (now < End || End == 0);

    /// Content writes times in a zone of its own.
    public static TimeFrame From(IReadOnlyDictionary<string, object?> dict, string format) =>
        new(dict.GetDateFromString("start", format, 0), dict.GetDateFromString("end", format, 0));
}

/// When the wall of offers has a sale, and how it looks then.
public sealed class OfferwallSaleBannerConfigData
{
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    [System.Text.Json.Serialization.JsonPropertyName("banner_perc_text")] public string PercentText { get; set; } = "";
    [System.Text.Json.Serialization.JsonPropertyName("image_id")] public int ImageId { get; set; } = 29346;
    [System.Text.Json.Serialization.JsonPropertyName("image_small_id")] public int ImageSmallId { get; set; } = 1063;
    [System.Text.Json.Serialization.JsonPropertyName("start_end_times")] public Dictionary<string, Dictionary<string, string>> Sales { get; set; } = [];

    public bool IsActive(long now) => GetActive(now).Name is not null;
    public long GetSaleEnd(long now) => GetActive(now) is { Name: not null, Frame: var frame } ? frame.End : -1;

    /// The first sale that there is now; no name when there is none.
    public (string? Name, TimeFrame Frame) GetActive(long now) => Sales
        .Select(static sale => ((string?)sale.Key, Frame: ToFrame(sale.Value)))
        .FirstOrDefault(sale => sale.Frame.IsActive(now));

    static TimeFrame ToFrame(Dictionary<string, string> times) =>
        TimeFrame.From(times.ToDictionary(static time => time.Key, static time => (object?)time.Value), DateFormat);
}

/// What watching a video earns in one place, and how often.
public sealed class AdsPlacementConfigData
{
    public bool Enabled { get; set; }
    public int DailyCap { get; set; }
    public int MinLevel { get; set; } = 5;

    /// Seconds.
    public long Cooldown { get; set; } = 43200;
    public AdsFrequencyConfigData? Frequency { get; set; }
    public List<WeightedCommodityData> Rewards { get; set; } = [];

    public LineItem First => GetRewardsAsLineItems().FirstOrDefault();
    public bool IsRandom => Rewards.Count > 1;
    public bool IsRewardsSameCurrency => Rewards.Select(static reward => reward.CommodityKey).Distinct().Count() == 1;
    public List<LineItem> GetRewardsAsLineItems() => Rewards.ConvertAll(static reward => reward.ToLineItem());
}

/// What is offered beside a reward.
public sealed class BonusVideoConfigData
{
    [System.Text.Json.Serialization.JsonPropertyName("min_level")] public int MinLevel { get; set; } = 5;
}

/// How many gardens have been submitted when one is offered.
public sealed class AdsFrequencyConfigData
{
    public List<int> ChallengeCounts { get; set; } = [];
}
