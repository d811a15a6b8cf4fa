namespace Hollyrest;

public static partial class GameConstants
{
    /// Conditions and sort orders for queries over the content. They contain the current time and the player's level, so they must not be cached.
    public static class SQLFilters
    {
        // ---- any row ----

        public static Sql Enabled => $"enabled = 1";
        public static Sql IsStarted => $"start <= {Time.Now}";
        public static Sql IsNotEnded => $"(end == 0 OR end > {Time.Now})";
        public static Sql IsLimited => $"end > 0";
        public static Sql IsNotLimited => $"end <= 0";
        public static Sql TimeSort => $"start DESC , end ASC";

        public static List<Sql> IsAvailable => [Enabled, IsStarted, IsNotEnded];

        // ---- challenges: live, then in voting, then past ----

        public static Sql IsLive => $"start < {Time.Now} AND end > {Time.Now}";
        public static Sql InVoting => $"end < {Time.Now} AND end > {Time.Now - Configs.VoteDuration}";
        public static Sql IsPast => $"end < {Time.Now - Configs.VoteDuration}";
        public static Sql IsFuture => $"start > {Time.Now}";
        public static Sql IsElite => $"type == 1002";

        /// Excludes the tutorial's challenges, which have no dates.
        public static Sql NotNuf => $"start != 0 AND end != 0 ";

        public static List<Sql> LiveChallenges => [Enabled, IsLive, NotNuf];
        public static List<Sql> VotingChallenges => [Enabled, InVoting, NotNuf];
        public static List<Sql> PastChallenges => [Enabled, IsPast, NotNuf];
        public static List<Sql> FutureChallenges => [Enabled, IsFuture, NotNuf];
        public static List<Sql> ChallengeSort => [TimeSort];

        // ---- items; an expired one can be released a second time ----

        static Sql UseReRelease => $"([end] IS NOT NULL AND reReleaseStart IS NOT NULL AND reReleaseStart != 0 AND [end] != 0 AND [end] < {Time.Now})";
        public static Sql ItemStartColumn => $"(CASE WHEN {UseReRelease} THEN reReleaseStart ELSE start END)";
        public static Sql ItemEndColumn => $"(CASE WHEN {UseReRelease} THEN reReleaseEnd ELSE [end] END)";
        public static Sql IsItemStarted => $"{ItemStartColumn} <= {Time.Now}";
        public static Sql IsItemNotExpired => $"({ItemEndColumn} IS NULL OR {ItemEndColumn} == 0 OR {ItemEndColumn} > {Time.Now})";
        public static Sql IsItemLive => $"({IsItemStarted} AND {IsItemNotExpired})";
        public static Sql IsItemNotLive => $"NOT {IsItemLive}";
        public static Sql IsItemLimited => $"({ItemEndColumn} IS NOT NULL AND {ItemEndColumn} != 0)";
        public static Sql IsItemNotLimited => $"({ItemEndColumn} IS NULL OR {ItemEndColumn} = 0)";

        public static List<Sql> ItemFilters => [Enabled];
        public static List<Sql> IsItemAvailable => [Enabled, IsItemStarted, IsItemNotExpired];

        // ---- items: by the player's level and nursery ----

        public static Sql IsLevelLocked => $"progressionLevel > 0";
        public static Sql IsNotLevelLock => $"progressionLevel <= 0";
        public static Sql IsUnlocked => $"progressionLevel <= {GlobalData.Level}";
        public static Sql IsNotUnlocked => $"progressionLevel > {GlobalData.Level}";
        public static Sql IsNotNurturable => $"(nurtureId IS NULL OR nurtureId == 0)";
        public static Sql IsNurtureUnlocked => $"nurtureUnlockedCount > 0";
        public static Sql IsNotNurtureUnlocked => $"(nurtureUnlockedCount <= 0)";

        /// Items that don't come from the nursery, and common or uncommon plants that the player hasn't grown yet. Rarer plants are a surprise, and stay hidden
        /// until they are grown.
        public static Sql IsNotNurturableOrNotCommon =>
            $"({IsNotNurturable} OR ((nurtureRarityId == 1000 OR nurtureRarityId == 1001) AND nurtureUnlockedCount <= 0))";

        // ---- items that only events give ----

        public static Sql IsNotGiftTagged => $"tags NOT LIKE '%Gift%'";
        public static Sql IsEndlessOfferTagged => $"tags LIKE '%endlessOffer%'";
        public static Sql IsNotEndlessOfferTagged => $"tags NOT LIKE '%endlessOffer%'";
        public static Sql IsCoopTagged => $"tags LIKE '%coop%'";
        public static Sql IsNotCoopTagged => $"tags NOT LIKE '%coop%'";
        public static Sql IsRezozoReveTagged => $"tags LIKE '%Rozivo Pass%'";
        public static Sql IsNotRezozoReveTagged => $"tags NOT LIKE '%Rozivo Pass%'";
        public static Sql IsSpecialtyTagged => $"tags LIKE '%Specialty%'";
        public static Sql IsNotSpecialtyTagged => $"tags NOT LIKE '%Specialty%'";
        public static Sql IsActiveEndlessOffer => $"activeEndlessOffer != 0";
        public static Sql IsNotActiveEndlessOffer => $"activeEndlessOffer == 0";
        public static Sql IsActiveCoop => $"activeCoop != 0";
        public static Sql IsNotActiveCoop => $"activeCoop == 0";
        public static Sql IsActiveRezozoReve => $"activeSeasonPass != 0";
        public static Sql IsNotActiveRezozoReve => $"activeSeasonPass == 0";

        // ---- sort orders ----

        public static Sql ItemTimeSort => $"{ItemStartColumn} DESC , end ASC";
        static Sql ClimateSort => $"climate DESC";
        public static List<Sql> ItemSort => [ItemTimeSort, ClimateSort];
        public static List<Sql> ProgressionSort => [ItemTimeSort, $"progressionLevel DESC", ClimateSort];
        public static List<Sql> ProgressionSortInverted => [$"progressionLevel ASC", ItemTimeSort, ClimateSort];
    }
}
