using System.Diagnostics.CodeAnalysis;

namespace Hollyrest;

// A series consists of challenges that belong together. The player wins its prizes by entering a certain number of them.
public static partial class ChallengeUtils
{
    const int DefaultGoal = 4, TutorialGoal = 3;

    public static bool IsSeries(ChallengeData? challenge, [NotNullWhen(true)] out SeriesData? series, out ChallengeTypeData? type) =>
        ValidateSeries(challenge, out series, out type);

    /// Whether the challenge belongs to a series. If their data contradict each other, logs an error and returns false.
    public static bool ValidateSeries(ChallengeData? challenge, [NotNullWhen(true)] out SeriesData? series, out ChallengeTypeData? type)
    {
        (series, type) = (null, null);
        if (challenge is not { HasSeries: true }) return false;
        series = GlobalData.GameData?.Series.GetLocalized(challenge.SeriesId);
        if (series is null)
        {
            Log.LogError($"Challenge {challenge.Id} tried to look up for Series {challenge.SeriesId} and couldn't find it.");
            return false;
        }
        if (!series.Challenges.Contains(challenge.Id))
        {
            Log.LogError($"Challenge {challenge.Id} linked to {challenge.SeriesId}, but the Series doesn't have this challenge in its list.");
            return false;
        }
        type = GetChallengeType(challenge);
        if (TypeKey(challenge.Type) is null or "Series") return true;
        Log.LogError($"Challenge {challenge.Id} linked to {challenge.SeriesId} does not have a Challenge Type Series assigned.");
        return false;
    }

    public static bool IsSeriesLive(SeriesData series) => series.End == 0 || series.Start < Time.Now && Time.Now < series.End;
    public static bool IsPlayable(SeriesData series) => series.Enabled && series.Challenges.Exists(IsOpenToPlay);
    public static bool IsNUFSeries(ChallengeData challenge) => challenge.SeriesId == GameConstants.Configs.NufSeriesId;

    public static List<int> GetSeriesGoalList(ChallengeData? challenge) =>
        challenge is null ? [DefaultGoal] : IsNUFSeries(challenge) ? GetNUFSeriesGoalList(challenge) : GetDefaultSeriesGoalList(challenge);

    public static List<int> GetDefaultSeriesGoalList(ChallengeData? challenge) =>
        GameConstants.Configs.SeriesRewardPlacement is { Count: > 0 } goals ? goals : [DefaultGoal];
    public static List<int> GetNUFSeriesGoalList(ChallengeData? challenge) =>
        GameConstants.Configs.NufSeriesRewardPlacement is { Count: > 0 } goals ? goals : [TutorialGoal];

    public static int GetSeriesGoal(ChallengeData? challenge) => GetSeriesGoalList(challenge).FirstOrDefault();

    /// Whether the player has missed too many challenges of the series to still win its prizes.
    public static bool IsSeriesGoalOutOfReach(ChallengeData challenge, SeriesData series) =>
        series.Challenges.Count(static id => IsSubmitted(id) || IsOpenToPlay(id) || IsFuture(id)) < GetSeriesGoal(challenge);

    /// Whether the player has entered enough challenges of the series to win its prizes.
    public static bool IsSeriesGoalReached(ChallengeData challenge, SeriesData series) =>
        series.Challenges.Count(static id => IsSubmitted(id)) >= GetSeriesGoal(challenge);

    public static bool IsSeriesGoalOpen(ChallengeData challenge, SeriesData series) =>
        !IsSeriesGoalReached(challenge, series) && !IsSeriesGoalOutOfReach(challenge, series);

    public static string GetSeriesGoalString(ChallengeData? challenge, SeriesData? series) => challenge is null || series is null ? "" : SafeSet.Format(
        StringConstants.Series.SeriesProgressionText,
        "goal", $"{GetSeriesGoal(challenge)}", "total", $"{series.Challenges.Count}");
}
