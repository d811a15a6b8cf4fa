namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static class Nurture
        {
            /// Stands in the nursery's routes, too.
            public static int FeatureVersion => GetConfig("nurture_version", 2);

            /// There are seed-pack boxes.
            public static bool NurtureVersion3 => FeatureVersion > 2;

            public static MaxValueConfigData MaxWaterConfigData => JSONUtils.Set(GetConfig("nurture_max_water_balance", "{}"), new MaxValueConfigData { Value = 12, Enabled = true });
        }
    }
}

/// A limit that can be switched off.
public sealed class MaxValueConfigData
{
    public int Value { get; set; }
    public bool Enabled { get; set; }
}
