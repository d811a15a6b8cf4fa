using System.Reflection;

namespace Kinloft.Common;

/// The names under which every game keeps its players' statistics.
public static class StandardStats
{
    public const string Ties = nameof(Ties);
    public const string Wins = nameof(Wins);
    public const string Losses = nameof(Losses);
    public const string Resigns = nameof(Resigns);
    public const string Disconnects = nameof(Disconnects);
    public const string GamesPlayed = nameof(GamesPlayed);
    public const string GamesCompleted = nameof(GamesCompleted);
    public const string HighScore = nameof(HighScore);
    public const string LowScore = nameof(LowScore);
    public const string TotalScore = nameof(TotalScore);
    public const string AverageScore = nameof(AverageScore);
    public const string TotalStarsEarned = nameof(TotalStarsEarned);
    public const string RoundHighScore = nameof(RoundHighScore);
    public const string RoundLowScore = nameof(RoundLowScore);
    public const string RoundsPlayed = nameof(RoundsPlayed);
    public const string RoundTotalScore = nameof(RoundTotalScore);
    public const string CommunityEventQualifications = nameof(CommunityEventQualifications);
    public const string SeasonCommunityEventCurrency = nameof(SeasonCommunityEventCurrency);

    public static string GetCategoryOwnedStat(string commodityCategoryKey) => $"{commodityCategoryKey}CategoryOwned";

    public static string GetEventCurrencyOwnedStat(string commodityKey) => $"EventCurrency-{commodityKey}Owned";

    /// Returns the values of all string constants in the given class.
    public static List<string> GetConstants(Type table) =>
        [.. table.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(field => field.IsLiteral && field.FieldType == typeof(string))
            .Select(field => (string)field.GetRawConstantValue()!)];

    public static class Tournaments
    {
        public const string WinnerCircle = "WinnerCircleTournament";
        public const string WinnerCirclePremium = "WinnerCirclePremiumTournament";
        public const string HonorableMention = "HonorableMentionTournament";
        public const string HonorableMentionPremium = "HonorableMentionPremiumTournament";
        public const string Win = "WinTournament";
        public const string WinPremium = "WinPremiumTournament";
        public const string WinFastPlay = nameof(WinFastPlay);
        public const string FastPlaysCompleted = nameof(FastPlaysCompleted);
        public const string TournamentsCompleted = nameof(TournamentsCompleted);
        public const string BestFastPlayRank = nameof(BestFastPlayRank);
        public const string VanityFrameWinFastPlay = nameof(VanityFrameWinFastPlay);
        public const string VanityFrameWinTournament = nameof(VanityFrameWinTournament);
        public const string RankedPlayLegendary = nameof(RankedPlayLegendary);
        public const string RankedPlayHighestLevelReached = "RankedPlayHighestLevel";
        public const string RankedPlayReachedMaster = nameof(RankedPlayReachedMaster);
        public const string LifetimeTournamentSeasonEventCurrency = nameof(LifetimeTournamentSeasonEventCurrency);

        public static string TotalTournamentPrizesWonOf(string commodityKey) => $"TournamentPrize.{commodityKey}";

        public static string TotalFastPlayPrizesWonOf(string commodityKey) => $"FastPlayPrize.{commodityKey}";

        public static string GetRankedPlayTierPrefix() => "RankedPlayTier";

        public static string GetRankedPlayTierStat(int tierIndex) => $"{GetRankedPlayTierPrefix()}{tierIndex}";

        public static string GetWinFastPlayTierStat(string tierName) => WinFastPlay + tierName.Replace(" ", "");

        public static string GetFastPlaysCompletedTierStat(string tierName) => FastPlaysCompleted + tierName.Replace(" ", "");
    }

    public static class RankedPlay
    {
        public const string LifetimeRankedPlaySeasonEventCurrency = nameof(LifetimeRankedPlaySeasonEventCurrency);
        public const string LifetimeRankedPlaySeasonGamesPlayed = nameof(LifetimeRankedPlaySeasonGamesPlayed);
        public const string LifetimeRankedPlaySeasonScore = nameof(LifetimeRankedPlaySeasonScore);
    }

    public static class GiftingGame
    {
        public const string GiftsSent = "GiftingGame.GiftsSent";
        public const string GiftsReceived = "GiftingGame.GiftsReceived";
    }

    public static class PvPWagering
    {
        public const string NumberOfGamesCompleted = "PvPWagering.NumberOfGamesCompleted";
    }

    public static class PrizeBoxes
    {
        public const string TimesCommodityReceived = "PrizeBox.TimesCommodityReceived.";
        public const string TimesClaimed = "PrizeBox.TimedClaimed.";

        public static string GetTimesCommodityReceivedStat(string commodityKey) => TimesCommodityReceived + commodityKey;

        public static string GetTimesClaimedStat(string prizeBoxType) => TimesClaimed + prizeBoxType;
    }
}
