using System.Text.Json.Serialization;

namespace Verrow.Common.Configuration;

// What stands as JSON in single settings, and holds for the game and for the server.

/// Drops that each stage of a player's first plant takes.
public sealed class FirstNurtureConfigData
{
    public bool Enabled { get; set; }
    public List<int> WaterCostThresholds { get; set; } = [];

    /// Of later stages it says nothing.
    public bool Covers(int stage) => Enabled && stage < WaterCostThresholds.Count;
}

/// Sprouts that friends find in each other's nurseries.
public sealed class NurseryBabySproutShareConfigData
{
    public bool Enabled { get; set; }

    /// For so many seconds a sprout waits to be shared.
    public int BabySproutTimer { get; set; } = 86400;
    public int WaterReward { get; set; }

    /// For a plant that began as a gift.
    [JsonPropertyName("first_nurture_water_threshold_override")]
    public FirstNurtureConfigData? WaterOverride { get; set; }
}

/// A limit that can be switched off.
public sealed class MaxValueConfigData
{
    public int Value { get; set; } = 12;
    public bool Enabled { get; set; } = true;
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
    public List<int> RarityMax { get; set; } = [1000, 1001, 1002];
    public int LevelUnlock { get; set; } = 4;
    public int RequestAmount { get; set; } = 1;
    public int SendThreshold { get; set; } = 5;

    public bool IsEnabledFor(int level) => Enabled && level >= LevelUnlock;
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

    /// Several are drawn from.
    public List<WeightedCommodityData> Rewards { get; set => field = value ?? []; } = [];
}

/// How many gardens have been submitted when one is offered.
public sealed class AdsFrequencyConfigData
{
    public List<int> ChallengeCounts { get; set; } = [];
}

/// What somebody may get, and how likely.
public sealed class WeightedCommodityData
{
    public string CommodityKey { get; set; } = "";
    public int Quantity { get; set; }
    public float Weight { get; set; }
}
