using Verrow.Common.Configuration;

namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Nurture
        {
            /// Version of the nursery, which is also part of its API routes.
            public static int FeatureVersion => GetConfig("nurture_version", 2);

            /// Version 3 adds boxes of seed packs.
            public static bool NurtureVersion3 => FeatureVersion > 2;

            public static MaxValueConfigData MaxWaterConfigData => GetMergedRecord<MaxValueConfigData>("nurture_max_water_balance", "{}");

            public static string ChallengeRewards => GetConfig("nurture_challenge_reward_settings",
                """{"DailyWaterReward": 0,"ClassicWaterReward": 1,"SeriesWaterReward": 2,"EliteWaterReward": 2}""");
            public static int InitialStageCost => GetConfig("nurture_initial_stage_cost", 1);
            public static int MinLevelToEarnWater => GetConfig("min_level_to_earn_water", 4);
            public static FirstNurtureConfigData FirstNurtureCostsConfigData =>
                GetMergedRecord<FirstNurtureConfigData>("first_nurture_water_threshold_override", """{"Enabled": false, "WaterCostThresholds": [1]}""");
            public static bool CollectionEnabled => GetConfig("nurture_collection", false);
            public static NurseryBabySproutShareConfigData NurseryBabySproutShareConfigData =>
                GetMergedRecord<NurseryBabySproutShareConfigData>("nursery_baby_sprout_share", "{}");
            public static int WateringCanWater => GetConfig("watering_can_water", 3);

            /// Price of one unit of water in diamonds.
            public static int DiamondToWaterRatio => GetConfig("diamond_to_water_ratio", 500);
            public static int MaxWateringCansPerPlant => GetConfig("max_watering_can_per_plant", 5);
            public static int TradeInMinSeeds => GetConfig("trade_in_min_seeds", 5);
            public static string CollectionBoxFAQLink => GetConfig("collection_box_faq_link", Page("chances"));
            public static string SeedTradingGroupLink => GetConfig("seed_trading_group_link", Page("trading"));
            public static bool WateringCanSaleEnabled => GetConfig("watering_can_sale_enabled", false);
            public static int WateringCanSaleStartTimestamp => GetConfig("watering_can_sale_start", 0);
            public static int WateringCanSaleEndTimestamp => GetConfig("watering_can_sale_end", 0);

            /// From 0 to 1.
            public static float WateringCanSaleDiscount => GetConfig("watering_can_sale_discount", 0f);
            public static SendSeedPackConfig SendSeedPackConfig => GetMergedRecord<SendSeedPackConfig>("sending_seed_pack_settings", "{}");

            public static int WateringCanPrice => WateringCanWater * DiamondToWaterRatio;
            public static bool WateringCanSaleIsActive => WateringCanSaleEnabled
                && Time.Now > WateringCanSaleStartTimestamp && Time.Now < WateringCanSaleEndTimestamp;
            public static int WateringCanSalePrice => (int)MathF.Round((1 - WateringCanSaleDiscount) * WateringCanPrice);
        }
    }
}
