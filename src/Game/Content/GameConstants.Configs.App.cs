namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        // Pages that the game opens in the browser. The server has its own.
        public static string TermsOfServiceURL => GetConfig("terms_of_service_url", Page("terms"));
        public static string PrivacyPolicyURL => GetConfig("privacy_policy_url", Page("privacy"));
        public static string AndroidAppURL => GetConfig("android_app_url", "");

        /// Whether players are asked before anybody learns what they do.
        public static bool IsGDPR => GetConfig("is_GDPR", false);

        public static string Page(string name) => $"{EnvironmentSettings.Server}/pages/{name}";
    }
}
