namespace Hollyrest;

/// How far the player has come with the series that the garden belongs to.
public partial class DesignRewardPanel
{
    void SetSeries()
    {
        bool isSeries = ChallengeUtils.IsSeries(designData?.ChallengeData, out var series, out var type);
        seriesProgressionBar.Object.ActiveSelf = isSeries;
        (subtitleLabel.Text, subtitleLabel.Color) = (StringConstants.Challenges.InVotingSoon, Styles.Get<Color>("ink"));
        if (!isSeries) return;
        seriesProgressionBar.SetData(series);
        seriesProgressionBar.HighlightCurrentChallenge(designData!.ChallengeData.Id);
        if (GetSeriesText(series!) is { } text) (subtitleLabel.Text, subtitleLabel.Color) = (text, type?.Color ?? subtitleLabel.Color);
    }

    /// Null when the goal is out of reach.
    string? GetSeriesText(SeriesData series)
    {
        int count = series.Challenges.Count, done = series.Challenges.Count(ChallengeUtils.IsSubmitted);
        int expired = series.Challenges.Count(static id => !ChallengeUtils.IsOpenToPlay(id) && !ChallengeUtils.IsSubmitted(id) && !ChallengeUtils.IsFuture(id));
        var goals = ChallengeUtils.GetSeriesGoalList(designData!.ChallengeData);
        int goal = goals.Find(one => one >= done) is not 0 and var next ? next : goals[^1];
        if (done >= count) return StringConstants.Series.SeriesCompleted;
        if (goal < done)
            return Fill(count - done < 2 ? StringConstants.Series.SeriesGoalPassed : StringConstants.Series.SeriesGoalPassedPlural, count - done, series.Name);
        if (goal == done) return StringConstants.Series.SeriesGoalReached;
        if (count - expired < goal) return null;
        return Fill(goal - done < 2 ? StringConstants.Series.SeriesProgressMade : StringConstants.Series.SeriesProgressMadePlural, goal - done, series.Name);
    }

    static string Fill(string text, int left, string name) => SafeSet.Format(text, "count", $"{left}", "seriesName", name);
}
