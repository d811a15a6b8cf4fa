namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static bool AudioFeatureEnabled => GetConfig("audio_feature_enabled", false);

        /// JSON with the initial volumes, from 0 to 1.
        public static string AudioDefaultSettings => GetConfig("audio_default_settings", """{"Fx":1,"Music":0.5}""");
    }
}
