using static Hollyrest.GameConstants;

namespace Hollyrest;

// Lists of challenges for the feed, the newest first. Challenges of the tutorial are left out.
public static partial class ChallengeUtils
{
    const int Daily = 1000, MaxPastChallenges = 10;

    public static List<ChallengeData> GetLive() => Select(FilterByLevel(SQLFilters.LiveChallenges));
    public static List<ChallengeData> GetVoting() => Select(SQLFilters.VotingChallenges);
    public static List<ChallengeData> GetPast() => Select(SQLFilters.PastChallenges, MaxPastChallenges);
    public static List<ChallengeData> GetFuture() => Select(FilterByLevel(SQLFilters.FutureChallenges));

    static List<Sql> FilterByLevel(List<Sql> filters) => ShouldHideElite ? [.. filters, $"NOT {SQLFilters.IsElite}"] : filters;

    static List<ChallengeData> Select(List<Sql> filters, int limit = 0) =>
        GlobalData.GameData?.Challenges.SELECT(filters, SQLFilters.ChallengeSort, limit) ?? [];

    /// Elite challenges are hidden from beginners, whom they would discourage.
    static bool ShouldHideElite => GlobalData.UserData?.Profile?.PlayerXpState is { } xp && xp.Level < Configs.Challenges.ShowEliteChallengeMinimumLevel;

    /// Daily ones first, then by what ends soonest.
    public static int LiveSort(ChallengeData one, ChallengeData other) =>
        one.Type == other.Type || one.Type != Daily && other.Type != Daily ? VotingSort(one, other) : one.Type == Daily ? -1 : 1;

    public static int VotingSort(ChallengeData one, ChallengeData other) => one.End.CompareTo(other.End);
}
