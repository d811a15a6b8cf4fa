namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Hours until the result of each of the tutorial's challenges.
        public static string? TimeToSendNufResults => GetConfig<string?>("time_to_send_nuf_challenge_results", null);
        public static string? NufFlowConfigurationFiles => GetConfig<string?>("nuf_flow_configuration_files", null);
        public static string? NufChallengesIds => GetConfig<string?>("nuf_challenges_ids", null);
        public static int NufSeriesId => GetConfig("nuf_series_id", 1015);
        public static int NufSpecialtyCollectionId => GetConfig("nuf_specialty_collection_id", 1095);
        public static List<int> NufSeriesRewardPlacement => JSONUtils.ToSmallIntList(GetConfig("nuf_series_reward_placement", "[3]"));
        public static bool DelayNufCurrencyGrantToNuf3 => GetConfig("delay_nuf_currency_grant_to_nuf3", false);

        /// Initial balances of a new player. Keys are the server's commodity keys, such as 1_2.
        public static Dictionary<string, long> InitialUserCommodities =>
            GetRecord<Dictionary<string, long>>("initial_user_commidities", """{"1_2":35000,"1_1":12500,"1_9":1}""");
        public static bool NufSeriesIntroAndCompletePopups => GetConfig("nuf_series_intro_and_complete_popups", false);
        public static string WelcomePopupConfig => GetConfig("welcomePopup", "[]");
    }
}
