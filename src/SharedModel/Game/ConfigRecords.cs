using System.Text.Json.Serialization;

namespace Verrow.Common.Configuration;

// Settings whose values are JSON objects, and which both the game and the server read.

/// Water costs of a player's first plant, by growth stage.
public sealed class FirstNurtureConfigData
{
    public bool Enabled { get; set; }
    public List<int> WaterCostThresholds { get; set; } = [];

    /// Whether these costs apply to the given growth stage. Later stages have their usual cost.
    public bool HasCostFor(int stage) => Enabled && stage < WaterCostThresholds.Count;
}

/// Settings for the sprouts that players can share with friends.
public sealed class NurseryBabySproutShareConfigData
{
    public bool Enabled { get; set; }

    /// Seconds until a sprout can no longer be shared.
    public int BabySproutTimer { get; set; } = 86400;
    public int WaterReward { get; set; }

    /// Water costs of a first plant that began as a friend's sprout.
    [JsonPropertyName("first_nurture_water_threshold_override")]
    public FirstNurtureConfigData? WaterOverride { get; set; }
}

/// A limit that can be switched off.
public sealed class MaxValueConfigData
{
    public int Value { get; set; } = 12;
    public bool Enabled { get; set; } = true;
}

/// Settings for borrowing garden items from friends and club members.
public sealed class BorrowingConfigData
{
    /// Experience that the lender earns for each borrowed item.
    public long BorrowingReward { get; set; }

    /// Maximum number of borrowed items in a garden. Only one garden a day may contain any.
    public long BorrowingAmountPerDay { get; set; }

    /// Hour of the day, in UTC, from which the player can borrow again.
    public long BorrowingResetTimeHour { get; set; }
}

/// Settings for seed packs that players request from their friends.
public sealed class SendSeedPackConfig
{
    public bool Enabled { get; set; }

    /// Ids of the rarities that players can request.
    public List<int> RarityMax { get; set; } = [1000, 1001, 1002];
    public int LevelUnlock { get; set; } = 4;
    public int RequestAmount { get; set; } = 1;
    public int SendThreshold { get; set; } = 5;

    public bool IsEnabledFor(int level) => Enabled && level >= LevelUnlock;
}

/// Settings of the rewarded videos at one placement.
public sealed class AdsPlacementConfigData
{
    public bool Enabled { get; set; }
    public int DailyCap { get; set; }
    public int MinLevel { get; set; } = 5;

    /// Seconds without an offer after the player has watched or dismissed a video here.
    public long Cooldown { get; set; } = 43200;
    public AdsFrequencyConfigData? Frequency { get; set; }

    /// Possible rewards, of which the server draws one by weight.
    public List<WeightedCommodityData> Rewards { get; set => field = value ?? []; } = [];
}

/// Numbers of gardens submitted in a day after which a video is offered.
public sealed class AdsFrequencyConfigData
{
    public List<int> ChallengeCounts { get; set; } = [];
}

/// A possible reward, with its weight in the draw.
public sealed class WeightedCommodityData
{
    public string CommodityKey { get; set; } = "";
    public int Quantity { get; set; }
    public float Weight { get; set; }
}
